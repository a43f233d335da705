/*
 * Draws a level's button from the run stored in it: no run means locked, a run without stars open,
 * a run with stars completed. setMiniGameData only stores the run, so updateMinigameLevelButton
 * has to follow before the button looks any different.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One level in the grid of a mini game: locked, open, or completed with its stars.</summary>
public sealed class MiniGameLevel : Component
{
    public int level;
    public required Label Number;
    public required Picture TvImage;
    public required SceneObject StarParent, LockImage;
    public List<SceneObject> stars = [];

    public MiniGamesData? miniGamesData { get; private set; }

    protected override void OnCreated() => Number.Text = $"{level}";

    public void setMiniGameData(MiniGamesData? data) => miniGamesData = data;
    public void offStars() => stars.ForEach(star => star.Hide());

    public void updateMinigameLevelButton()
    {
        // Both TV pictures belong to the page, so the button must lie somewhere beneath it.
        var page = Object.GetInParents<MinigameLevelSelectionPage>()!;
        int earned = miniGamesData?.star ?? 0;
        (LockImage.Shown, StarParent.Shown) = (miniGamesData is null, miniGamesData is not null);
        TvImage.Image = earned > 0 ? page.GreenTv : page.RedTv;
        stars.ShowFirst(earned);
    }
}
