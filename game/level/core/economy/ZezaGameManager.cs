/*
 * Stands between a level and two partners: the shell, which may be absent, and the wallet in
 * ZezaDataManager. InitiateGameManager looks up the shell and passes the wallet's events on as
 * this manager's own. OnStarted then subscribes to the answers of the shell's pages, which arrive
 * as events of the player's BaseDataManager, and OnDestroyed takes the same handlers off again. At
 * the end of the level, control goes to the shell, or to the main menu scene without one.
 */
using Orun_Plix;
using Zeza.Engine;
using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

/// <summary>Sells everything that a level offers for coins, opens its pages, and hands it over at its end.</summary>
public partial class ZezaGameManager : Component
{
    /// <summary>
    /// Must be set before InitiateGameManager runs, which uses it without a null check.
    /// </summary>
    public ZezaDataManager ZezaDataManager = null!;

    /// <summary>The shell's pages and rewards; without them the level's own are used.</summary>
    public BaseGameManager? BaseGameManager;

    public ZezaSettingsPage ZezaSettingsPage = null!;
    public ZezaStorePage ZezaStorePage = null!;
    public ZezaPopUpPage PopUpPage = null!;

    // What the last click of each kind was about.
    public int _playingPuzzleID;
    public int _playingSolvingID;
    public int _playingMiniGameID;
    public int _playingHiddenGameID;
    public Image? _playingMiniGameBuyObjectSprite;

    /// <summary>
    /// Looked up at each use, so it follows the wallet if that gets another data object.
    /// </summary>
    ZezaGameData Data => ZezaDataManager.ZezaGameData;

    /// <summary>Links the shell and the wallet; called when the level makes this manager.</summary>
    public void InitiateGameManager()
    {
        // Null when the scene has no shell; later calls test for that and fall back to the level's
        // own means.
        BaseGameManager = Stage.Find.First<BaseGameManager>();
        ZezaDataManager.OnUIUpdate.Add(UpdateUI);
        ZezaDataManager.OnHintCountUsed.Add(OnHintCountUsed.Raise);
        ZezaDataManager.OnVideoCountUsed.Add(OnVideoCountUsed.Raise);
        ZezaDataManager.OnSkipCountUsed.Add(OnSkipCountUsed.Raise);
        // Comes after the links above, so an event raised during it already reaches the level.
        ZezaDataManager.UpdateSaveData();
    }

    protected override void OnStarted()
    {
        OnUIUpdate.Raise();
        if (ZezaDataManager.BaseDataManager is not { } player) return;
        foreach (var (raised, handler) in HandlersOf(player)) raised.Add(handler);
        // Takes a bool, so it can't stand in the table of plain Actions; OnDestroyed must name it
        // separately too.
        player.OnToggleNeedHint.Add(SetNeedHintConfirmation);
        player.OnNeedSkipAdWatched.Add(OnNeedSkipAdWatched);
    }

    protected override void OnDestroyed()
    {
        if (ZezaDataManager.BaseDataManager is not { } player) return;
        // HandlersOf builds new delegates here, but delegates of the same method and object
        // compare equal, so they match those added in OnStarted.
        foreach (var (raised, handler) in HandlersOf(player)) raised.Remove(handler);
        player.OnToggleNeedHint.Remove(SetNeedHintConfirmation);
        player.OnNeedSkipAdWatched.Remove(OnNeedSkipAdWatched);
    }

    // The shell's pages answer through the player's wallet.
    (SceneEvent, Action)[] HandlersOf(BaseDataManager player) =>
    [
        (player.OpenStorePage, OpenStorePage),
        (player.OnSettingsPageClosed, CloseSettingsPage),
        (player.OnStorePageClosed, CloseStorePage),
        (player.OnPopUpPageClosed, ClosePopUpPage),
        (player.OnHint, OnHint),
        (player.ShowLevelWalkthrough, ShowLevelWalkthrough),
        (player.OnWalkthrough, OnWalkthrough),
        (player.ShowLevelSkip, ShowLevelSkip),
        (player.OnPuzzleSkipYes, OnPuzzleSkipYes),
        (player.OnPuzzlePaidHintYes, OnPuzzlePaidHintYes),
        (player.ShowPuzzleVideo, ShowPuzzleVideo),
        (player.OnPuzzleVideoPayYes, OnPuzzleVideoPayYes),
        (player.OnPuzzleEasyYes, OnPuzzleEasyYes),
        (player.OnPuzzleMediumYes, OnPuzzleMediumYes),
        (player.OnSolvingSkipYes, OnSolvingSkipYes),
        (player.OnMiniGamePaidHintYes, OnMiniGamePaidHintYes),
        (player.OnMiniGameSkipYes, OnMiniGameSkipYes),
        (player.OnMiniGameBuyYes, OnMiniGameBuyYes),
        (player.OnHiddenGameSkipYes, OnHiddenGameSkipYes),
        (player.OnHiddenGameHintYes, OnHiddenGameHintYes),
        (player.OnPuzzleOutOfMovesWatchAds, ShowPuzzleOutOfMovesWatchAds),
        (player.OnMiniGameOutOfMovesWatchAds, ShowMiniGameOutOfMovesWatchAds),
    ];

    public void UpdateUI() => OnUIUpdate.Raise();
    public void SetNeedHintConfirmation(bool Value) => ZezaDataManager.SetNeedHintConfirmation(Value);
    public void SetCurrentLevel(int levelID) => ZezaDataManager.SetCurrentLevel(levelID);
    /// <summary>
    /// Answers true while no wallet is linked; the null test must come first, because Data would
    /// fail.
    /// </summary>
    public bool GetIsVoiceOverOn() => ZezaDataManager == null || Data.IsVoiceOverOn;

    /// <summary>Ends the level.</summary>
    /// <param name="id">0 completed, 1 skipped.</param>
    /// <param name="time">The seconds played.</param>
    public void LoadCongratulationsPage(int id, int time)
    {
        // Moves on before anyone takes over, and for a skip as well: ending level 7 sets 8 whether
        // id is 0 or 1.
        SetCurrentLevel(Data.CurrentLevel + 1);
        if (BaseGameManager is { } shell) shell.LoadCongratulationsPage(id, time);
        else Stage.Scenes.Load(ZezaMainMenuSceneName);
    }

    /// <summary>
    /// Only announces the reset; the work is left to whoever listens.
    /// </summary>
    public void ResetCurrentLevel() => OnLevelReset.Raise();
    public void GoHome() => OnHome.Raise();
}
