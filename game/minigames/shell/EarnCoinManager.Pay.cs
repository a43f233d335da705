using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What the games call coins are stars; gold is only spent here.
public sealed partial class EarnCoinManager
{
    const float NextAfter = 4, FirstStarLands = 1.5f;
    const int RoadLevels = 200;

    public required Furniture winPanel;
    public required Button collect;
    public required Label oldCoinText;

    /// <summary>The stars in the machine's tray, of which as many lie there as were won.</summary>
    public List<SceneObject> Tray = [];

    public required AudioManager audioManager;
    public CollectEffect? CoinCollectEffect;

    /// <summary>The flights during play: from the middle, and from where a star was earned.</summary>
    public required CollectEffect giveCoinsEffectRuntime, giveCostsEffectRuntimePosition;

    bool isInCoinEffect;

    /// <summary>The level that was just marked as won: a poster may come with its stars.</summary>
    int? marked;

    EarnedCoinsPuzzleManager? Host => Object.GetInParents<EarnedCoinsPuzzleManager>();

    /// <summary>What the win panel offers.</summary>
    public int collectValue { get; private set; }

    /// <summary>There are no levels: who has collected begins a new run.</summary>
    static bool IsEndless => State is 6 or 8 or 9;

    /// <summary>Is also told, a while after collecting, to bring the next level.</summary>
    static bool HearsNext => State is 11 or 12;

    /// <summary>The game's completed levels, if it keeps a record of them.</summary>
    static int[]? Marks => Game.miniLevelData.Of(State);

    public override void AddCoinAndAnimate(int PuzzleID, float delayTime)
    {
        Win(PuzzleID);
        ShowWin();
    }

    public override void AddCoinAndAnimate(int coinValue, int PuzzleID, float delayTime)
    {
        Win(coinValue, PuzzleID);
        ShowWin();
    }

    public override void Win(int progress) => Keep(PayTable.Pay(State, progress, Game) ?? collectValue);

    public override void Win(int stars, int progress)
    {
        if (MiniGame.Current is { IsDownloadable: false }) Mark(progress);
        Keep(stars);
    }

    void Keep(int stars)
    {
        collectValue = stars;
        Host?.KeepWin(stars);
        Data.SaveGameData(); // which levels are won, and which prizes are given once
        if (GoingHome) TakeWinAlong();
    }

    internal void Offer(int stars)
    {
        collectValue = stars;
        ShowWin();
    }

    public override void ShowWin()
    {
        if (GoingHome) return;
        if (marked is { } level) LoadIntertitialAds(level);
        marked = null;
        CloseLosses();
        FillTray(collectValue);
        winPanel.Open();
        audioManager.StartPlayingAudio(0);
        UiUpdate();
    }

    public void CollectValue()
    {
        collect.Interactable = false;
        FillTray(0);
        if (Host is { } host) PayTable.NoteTaken(State, host.GetCurrentEarnedCoinsPuzzleState(), collectValue, Game);
        Book(collectValue, CollectEffect.TagSeconds + FirstStarLands);
        Host?.KeepWin(0);
        if (IsEndless) OnPuzzleReset.Raise();
        if (HearsNext) After(NextAfter, calldelay);
        if (CoinCollectEffect is { } flight) flight.ScaleAndMove(OffPanel, collectValue);
        else OffPanel();
    }

    void FillTray(int stars)
    {
        foreach (var (number, star) in Tray.Index()) star.Shown = number < stars;
    }

    /// <summary>Ends a payout that has been collected.</summary>
    public void OffPanel()
    {
        if (collect.Interactable) return;
        winPanel.Close();
        collect.Interactable = true;
        Data.InvokeUIUpdate();
        PuzzleContinue();
    }

    /// <summary>A level's place among its ten, from 0.</summary>
    public int GetLastDigit(int number) => PayTable.GetLastDigit(number);

    public void calldelay() => OnPuzzleNext.Raise();

    public override void AddCoinAndAnimateRuntime(int coinValue) => PayNow(coinValue, giveCoinsEffectRuntime, null);
    public override void AddCoinAndAnimateRuntime(int coinValue, SceneObject from) => PayNow(coinValue, giveCostsEffectRuntimePosition, from);

    void PayNow(int stars, CollectEffect flight, SceneObject? from)
    {
        if (!UtilityClass.IsInGiveCoinsRuntime(State)) return;
        audioManager.StartPlayingAudio(0);
        Book(stars, FirstStarLands);
        if (isInCoinEffect) return;
        isInCoinEffect = true;
        if (from.Alive() is { } start) flight.Object.WorldAt = start.WorldAt;
        flight.ScaleAndMove(CompleteAnimation);
    }

    public void CompleteAnimation()
    {
        isInCoinEffect = false;
        Data.InvokeUIUpdate();
    }

    // The stars are his at once; the counter shows them when they land.
    void Book(int stars, float landing)
    {
        Data.AddStarEarnedCoinCount(stars, delayTime: -1);
        After(landing, () => StarText.Text = $"{Game.TotalStarCount}");
    }

    public override int GetStarCount() => Game.TotalStarCount;
    public override void AddStar(int star) => Data.AddStarEarnedCoinCount(star, delayTime: 0);

    public override bool CoinReduce(int coinValue, int PuzzleID) => throw new NotImplementedException("Gold is spent by reduceCoinCount.");

    public override bool reduceCoinCount(int coinValue, int PuzzleID)
    {
        if (coinValue < 0 || Game.GoldCoinCount < coinValue) return false;
        Data.AddGoldCoinCount(-coinValue, delayTime: -1); // Removed, it would count as spent in a level of the story.
        Data.InvokeUIUpdate();
        return true;
    }

    public override void SaveMiniGameCompletedNew(int levelIndex)
    {
        if (MiniGame.Current is { IsDownloadable: true }) Mark(levelIndex); // saved with the stars of that win
    }

    public override void MiniGameLevelCompleted(int level, int puzzleID)
    {
        if (level != RoadLevels || puzzleID != State) return;
        Game.earnedCoinsLevelCompleteCheck.earnedCoinsPuzzle11 = true;
        Data.SaveGameData();
    }

    void Mark(int level)
    {
        if (Marks is not { } marks) return;
        marked = level;
        if (level >= 0 && level < marks.Length) marks[level] = 1;
    }
}
