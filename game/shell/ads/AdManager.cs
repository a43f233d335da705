using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Loads, holds and shows the full-screen ads of one slot. A network's manager adds only what differs.</summary>
public abstract class AdManager<T>(AdKind kind) : Lasting<T> where T : AdManager<T>
{
    /// <summary>How long a wish waits for its ad, in seconds. One that comes later is held for the next wish.</summary>
    const float Patience = 5;
    const float FirstPause = 2, LongestPause = 300;

    /// <param name="ByPlayer">He pressed a button, and must be told when nothing comes.</param>
    /// <param name="IsWanted">Tells whether anybody still waits for what the ad pays.</param>
    /// <param name="Pays">The number of the reward, whatever is asked for meanwhile.</param>
    /// <param name="ShownBefore">Callers ask all networks at once; a count that has grown tells that another one was quicker.</param>
    sealed record Wish(Action? Reward, bool ByPlayer, Scene? Scene, Func<bool>? IsWanted, int Pays, int ShownBefore, double Until);

    Ad? held;
    Wish? wish;
    bool onScreen;
    float pause = FirstPause;

    public abstract string AdUnitId { get; }

    public bool IsLoadingAd { get; private set; }

    /// <summary>From the wish until the ad has closed or can't be had.</summary>
    public bool IsShowingAd => onScreen || IsWaiting;

    protected bool IsWaiting => wish is not null;
    protected bool HoldsAd => held is not null;
    protected bool IsReady => held is { CanShow: true } && !Off;

    /// <summary>Whether this slot may neither load nor show.</summary>
    protected virtual bool Off => false;

    /// <summary>Whether the next ad is loaded as soon as one is used up.</summary>
    protected virtual bool Reloads => true;

    /// <summary>Whether a failed load is tried again without anybody asking.</summary>
    protected virtual bool Retries => false;

    protected static DataManager Data => DataManager.Instance;

    protected virtual void OnLoaded() { }
    protected virtual void OnLoadFailed(AdError error) { }
    protected virtual void OnOpened() { }
    protected virtual void OnClosed() { }

    /// <summary>A wish has ended without an ad of this slot.</summary>
    protected virtual void OnFailedToShow(AdError error) { }

    public void DestroyAd()
    {
        held?.Destroy();
        held = null;
    }

    protected void Load()
    {
        if (Off || IsLoadingAd || IsReady || Billboard.Instance is not { } billboard) return;
        DestroyAd();
        IsLoadingAd = true;
        billboard.Load(kind, AdUnitId, Loaded, LoadFailed);
    }

    protected void LoadIfConnected()
    {
        if (UtilityClass.IsConnectedToInternet()) Load();
    }

    /// <summary>Whether an ad is ready; if none is, one is loaded for the next time.</summary>
    protected bool IsReadyOrLoads()
    {
        Load();
        return IsReady;
    }

    /// <summary>Shows the held ad, or the next one that comes in time. One that pays nothing is no player's wish.</summary>
    protected void Show(Action? reward = null, bool byPlayer = true)
    {
        if (Off || IsShowingAd || Billboard.Instance is not { } billboard) return;
        var pays = Data.gameData.RewardedAdID;
        wish = new Wish(reward, byPlayer && reward is not null, Stage.Scenes.Main, PosterOrder.IsWanted, pays,
            billboard.ShownCount, Stage.Time.RealNow + (IsHelpInLevel(pays) ? 0 : Patience));
        Load();
        if (billboard.IsShowing) Fail(AdError.Busy);
        else if (IsReady) Present();
    }

    /// <summary>For ads that nobody waits for: without one at hand, it is only loaded.</summary>
    protected void ShowIfReady()
    {
        if (IsReadyOrLoads()) Show();
    }

    protected override void OnFrame() => DropStaleWish();

    // The window's loss of focus has put a pause panel under the ad, and stopped the music.
    protected override void OnFocus(bool focused)
    {
        if (focused && onScreen) Data.ClosePausePanels();
    }

    protected void Hold(Ad ad)
    {
        (held, pause) = (ad, FirstPause);
        OnLoaded();
        DropStaleWish();
        if (IsWaiting) Present();
    }

    void Loaded(Ad ad)
    {
        IsLoadingAd = false;
        Hold(ad);
    }

    void LoadFailed(AdError error)
    {
        IsLoadingAd = false;
        Log.Warn($"{typeof(T).Name} has no ad. {error}");
        OnLoadFailed(error);
        DropStaleWish();
        if (IsWaiting) Fail(error);
        if (Retries) StartRoutine(LoadAfterPause());
    }

    IEnumerator LoadAfterPause()
    {
        var seconds = pause;
        pause = Math.Min(pause * 2, LongestPause);
        yield return Wait.RealSeconds(seconds);
        Load();
    }

    void DropStaleWish()
    {
        if (wish is null) return;
        if (wish.ShownBefore != Billboard.Instance?.ShownCount) Fail(AdError.Busy);
        else if (wish.Scene != Stage.Scenes.Main || Off || wish.IsWanted?.Invoke() == false) Fail(AdError.Unwanted);
        else if (Stage.Time.RealNow + Clock.Frame >= wish.Until) Fail(AdError.Late);
    }

    // No page waits for it there: what came late would fall over the play.
    static bool IsHelpInLevel(int reward) => (PosterReward)reward is >= PosterReward.PuzzleMoves and <= PosterReward.HiddenGameSkip;

    void Present()
    {
        var due = wish!;
        Data.gameData.RewardedAdID = due.Pays;
        if (held!.Show(() => Pay(due), Closed) is { } error)
        {
            Fail(error);
            if (Reloads) Load();
            return;
        }
        (wish, onScreen) = (null, true);
        OnOpened();
    }

    // Something else may have been asked for under it.
    static void Pay(Wish due)
    {
        Data.gameData.RewardedAdID = due.Pays;
        due.Reward?.Invoke();
    }

    void Closed()
    {
        onScreen = false;
        DestroyAd();
        Data.ClosePausePanels();
        if (Reloads) Load();
        OnClosed();
    }

    void Fail(AdError error)
    {
        var tell = wish!.ByPlayer && error != AdError.Busy && error != AdError.Unwanted;
        wish = null;
        OnFailedToShow(error);
        if (tell) Data.NoAdsAvailable.Raise();
    }
}
