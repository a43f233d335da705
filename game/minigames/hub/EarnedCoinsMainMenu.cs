using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The mini game whose card was tapped: it stands on the menu's desk in the chapter's place, and is started from there.</summary>
public sealed class EarnedCoinsMainMenu : ListeningComponent
{
    public required LoadingPage loadingPage;
    public required MainMenuUpdated mainMenuUpdated;
    public required MiniGameCards Cards;
    public required EarnedCoins Arcade;

    /// <summary>What the desk has for a chapter only.</summary>
    public List<SceneObject> ObjectsToHide = [];

    /// <summary>What it has for a game only.</summary>
    public required SceneObject Stand;

    /// <summary>The tube for progress; a game without levels has none.</summary>
    public required SceneObject Progress;
    public required Picture GameBanner;
    public required Button MiniGameContinueButton;

    protected override void OnCreated()
    {
        Cards.OnChosen.Add(MiniGameClicked);
        MiniGameContinueButton.OnClick.Add(MiniGameContinue);
    }

    protected override void OnStarted() => Arcade.WelcomeBack();

    protected override void OnShown() => Follow(SetDesk);

    // Choosing a chapter takes the game off the desk without a word.
    protected override void OnLateFrame()
    {
        if (Manager != null && Stand.Shown != (Game.MiniGameIndex != -1)) SetDesk();
    }

    void SetDesk()
    {
        var card = Cards.Cards.Find(card => card.Game.MiniGameID == Game.MiniGameIndex)?.Game;
        if (card is null && (Stand.Shown || Game.MiniGameIndex != -1)) ObjectsToHide.ForEach(thing => thing.Show());
        if (card is null && Game.MiniGameIndex != -1)
        {
            Game.MiniGameIndex = -1; // that game isn't out: the desk would stay empty
            mainMenuUpdated.SetCategory();
        }
        Stand.Shown = card is not null;
        mainMenuUpdated.CurrentChapterImg.Object.Shown = card is null;
        Progress.Shown = card is not { Levels.Total: 0 };
        if (card is null) return;
        foreach (var thing in ObjectsToHide) thing.Hide();
        GameBanner.Image = Stage.Images.Load(card.Picture);
        mainMenuUpdated.CurrentChapterTitle.LocalizationKey = card.TitleKey;
        var (completed, total) = card.Levels;
        (mainMenuUpdated.progressText.Text, mainMenuUpdated.progressImg.Fill) =
            total > 0 ? ($"{completed}/{total}", (float)completed / total) : ("", 0);
    }

    public void MiniGameClicked(int card)
    {
        Game.MiniGameIndex = card;
        Manager.SaveGameData();
        mainMenuUpdated.MoveToTopValue();
        mainMenuUpdated.SetCategory();
        SetDesk();
        if (!Stage.Tweens.IsMoving(GameBanner.Object.Parent!)) GameBanner.Object.Parent!.Squash(0.1f);
    }

    public void MiniGameContinue()
    {
        if (MiniGame.OfCard(Game.MiniGameIndex) is not { CardName: { } name } game) return;
        if (game.HasBanner) UtilityData.InMinigame = true;
        game.Start(loadingPage, name);
    }

    public void OnSceneLoaded() => Manager.DisbleMiniGameLoading();
}
