/*
 * Presents the first game of the new releases and lets the player follow it or put it off. Both
 * choices close the panel, and its closing unloads the scene; only InstallNow records the
 * promotion as seen.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Shows the newest game of the house.</summary>
public sealed class NewReleasePage : ListeningComponent
{
    public required Furniture NewRelasePanel;
    public required Picture image;
    public required Label Title;
    public required LocalizeText Kind;

    /// <summary>
    /// Needs at least one new release in the list; an empty one throws.
    /// </summary>
    public static PromotedGame Newest => PromotedGames.Of(FullPromotionType.NewReleaseGame)[0];

    protected override void OnCreated() => NewRelasePanel.OnClosed.Add(() => Stage.Scenes.Unload(Object.Scene.Name));
    protected override void OnShown() => Follow(uiUpdate);

    public void uiUpdate()
    {
        image.Image = GamePoster.ImageOf(Newest);
        Title.Text = Newest.Title;
        // With a value other than "1" or "2" the label keeps the key it had.
        if (UtilityData.checkNewReleaseOrBetaRelease is "1") Kind.LocalizationKey = "Zeza_C_B401";
        if (UtilityData.checkNewReleaseOrBetaRelease is "2") Kind.LocalizationKey = "News_Beta";
    }

    /// <summary>The player has had a look: the game isn't shown again.</summary>
    public void InstallNow()
    {
        // Recorded and saved before the panel closes, since closing it unloads this scene.
        Game.newPromotionIndex = UtilityData.lastPromotionIndex;
        Manager.SaveGameData();
        NewRelasePanel.Close();
        PosterWay.FollowNewest();
    }

    public void RemindMeLater() => NewRelasePanel.Close();
}
