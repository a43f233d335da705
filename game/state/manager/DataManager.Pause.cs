using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The game stands still while the player looks elsewhere, until he closes the panel that tells him so.
public sealed partial class DataManager
{
    // The two panels: over the page that ends a level, and over everything else.
    public SceneObject? canvasObjCongartulation;
    public SceneObject? canvasObj;

    // Whoever has stopped the game. It goes on when the last of them lets it, so that pages may lie over each other.
    readonly HashSet<Component> stoppedBy = [];

    string? ActiveScene => Stage.Scenes.Main?.Name;

    protected override void OnFocus(bool focused)
    {
        if (!focused && ActiveScene != UtilityData.PlixAnimationPage && !IsSceneLoadedAdditively(UtilityData.popSceneName)) CallIfGamePaused();
    }

    protected override void OnFrame()
    {
        if (!Stage.Keys.Back || Stage.Screen.Portrait) return;
        if (ActiveScene == UtilityData.PlixAnimationPage || IsSceneLoaded(UtilityData.popSceneName)) return;
        if (IsEscapeTaken(IsInLevel)) PageKeys.NoteEscape();
        else if (!PageKeys.HasJustEscaped) AskToLeave();
    }

    bool IsInLevel => !LoadingPage.isLoading && gameData.isPlayerInLevel == 1;

    /// <summary>Asks whether to leave the level or the game; in an upright window nobody is asked.</summary>
    public void AskToLeave()
    {
        if (Stage.Screen.Portrait || IsSceneLoaded(UtilityData.popSceneName)) return;
        PageKeys.NoteAsked();
        LoadSceneAsync(UtilityData.popSceneName, IsInLevel ? 1 : 0);
    }

    // The player means what he saw just now, not the game.
    bool IsEscapeTaken(bool inLevel) =>
        PageKeys.HasJustGone && PageKeys.TakeEscape()
        || inLevel && Stage.Find.First<AlphaTextManager>()?.TakeEscape() == true
        || inLevel && Stage.Find.First<BaseHintManager>()?.TakeEscape() == true
        || PageKeys.TakeEscape();

    public void CallIfGamePaused()
    {
        PassGame();
        MusicOff();
        UnloadAdditiveScene(UtilityData.popSceneName);
        bool levelEnded = IsSceneLoaded(UtilityData.congratulationPage);
        if (canvasObjCongartulation != null) canvasObjCongartulation.Shown = levelEnded;
        if (canvasObj != null)
        {
            canvasObj.Shown = !levelEnded;
            canvasObj.Scale = Vec.One * ScaleOfSign;
        }
        if (!levelEnded) ShowPromotion();
    }

    // An upright game is drawn smaller: its sign is twice as large, if the window has room for 600 units of it.
    float ScaleOfSign => Stage.Screen.Portrait ? Math.Clamp(Stage.Screen.Shown.X / 600, 1, 2) : 1;

    public void CloseGamePause() => Resume(canvasObj);
    public void CloseGamePauseCongratulations() => Resume(canvasObjCongartulation);

    /// <summary>For what has taken the focus although the player never looked away.</summary>
    public void ClosePausePanels()
    {
        CloseGamePause();
        CloseGamePauseCongratulations();
    }

    void Resume(SceneObject? panel)
    {
        ResumeGame();
        MusicOn();
        panel.Alive()?.Hide();
    }

    public void PassGame() => PassGame(this);
    public void ResumeGame() => ResumeGame(this);

    /// <summary>Stops the game for a page, until that page lets it go on.</summary>
    public void PassGame(Component page)
    {
        stoppedBy.Add(page);
        Stage.Time.Scale = 0;
    }

    public void ResumeGame(Component page)
    {
        stoppedBy.Remove(page);
        if (stoppedBy.Count == 0) Stage.Time.Scale = 1;
    }

    public void MusicOn() => AudioMixer.Paused = false;
    public void MusicOff() => AudioMixer.Paused = true;

    /// <summary>Opens a page over the present scene, and tells it what for.</summary>
    /// <param name="id">0 to leave the game, 1 to leave the level, 2 to rate the game.</param>
    public SceneLoad LoadSceneAsync(string sceneName, int id) =>
        Stage.Scenes.LoadInBackground(sceneName, add: true, loaded: () => OnLoadComplete(id));

    void OnLoadComplete(int id)
    {
        SceneEvent? opened = id switch
        {
            0 => popUpAddtiveGameQuit,
            1 => popUpAddtiveLevelQuit,
            2 => popUpAdditiveRateUs,
            _ => null,
        };
        opened?.Raise();
    }

    public bool IsSceneLoadedAdditively(string sceneName) => Stage.Scenes.IsLoaded(sceneName);
    public bool IsSceneLoaded(string sceneName) => Stage.Scenes.IsOpen(sceneName);
    public static void UnloadAdditiveScene(string sceneName) => Stage.Current.Scenes.Unload(sceneName);
}
