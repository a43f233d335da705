using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>Mrs. Pell's quilt from level to level: the clock, the moves, the hints and the pay.</summary>
public sealed class MainController : Component
{
    const int State = 10;

    public required EarnedCoinsPuzzleManager earnedCoinsPuzzleManager;
    public required TileRegion tileRegion;
    public required Label levelText, HintText, moveText, timerText;
    public required Sound Sound;
    public required Hand Hand;

    /// <summary>For each world: its room, and the time of which a quarter pays best.</summary>
    public List<SceneObject> Rooms = [];
    public List<int> seconds = [];

    int index, moveCount;

    public bool canPlay { get; private set; }
    public float currentTime { get; private set; }

    int world => GameState.WorldOf(index);

    /// <summary>The number that the player reads.</summary>
    int v => GameState.LevelOf(index) + GameState.MAX_LEVEL * (world - 1);

    public override IEnumerable<string> Check() =>
        Rooms.Count == GameState.MAX_WORLD && seconds.Count == GameState.MAX_WORLD ? [] : ["expected a room and a time for each world"];

    protected override void OnStarted()
    {
        GameState.WelcomeNewPlayer();
        startCalls();
        After(3, () => earnedCoinsPuzzleManager.ShowBannerAds(MiniGameBannerPos.Top));
        if (tileRegion.pieces is not [var first, ..]) return;
        var from = first.Object.WorldAt;
        // Only on the first quilt does the hand give a place away.
        Hand.Drag(from, index == 0 ? tileRegion.WorldOf(first.Patch.Cells[0]) - first.GripAt(from) : tileRegion.Object.Parent!.WorldAt);
    }

    protected override void OnFrame()
    {
        if (canPlay) currentTime += Stage.Time.Delta;
        timerText.Text = $"{(int)currentTime / 60:00}:{(int)currentTime % 60:00}";
    }

    /// <summary>Brings the quilt that is stored as the next.</summary>
    public void startCalls()
    {
        var reached = LevelList.Reach(GameState.Index, GameState.Levels, number => Stage.Content.Data<GameLevel>(GameState.FileOf(number)));
        if (reached is not var (number, level)) return;
        GameState.Index = index = number;
        Rooms.ShowOnly(world - 1);
        tileRegion.Load(level);
        (canPlay, levelText.Text) = (true, $" {v}");
        resetTime();
        resetMove();
        addCoin(0);
    }

    /// <summary>A piece was put on the quilt. Once all is covered it is won, though the last piece is still on its way.</summary>
    internal void OnPlaced()
    {
        updateMove(1);
        if (canPlay && tileRegion.IsCovered) Win();
    }

    /// <summary>After a win the next quilt comes by this.</summary>
    public void OnNextClick() => startCalls();

    public void updateMove(int moves) => moveText.Text = $"{moveCount += moves}";
    public void resetMove() => updateMove(-moveCount);
    public void resetTime() => currentTime = 0;

    /// <summary>Gives hints.</summary>
    public void addCoin(int hints) => HintText.Text = $"x{GameState.HintCount += hints}";

    public void ShowHint()
    {
        if (!canPlay) return;
        if (GameState.HintCount < 1) earnedCoinsPuzzleManager.OpenStorePanel(State);
        else if (tileRegion.ShowHint())
        {
            addCoin(-1);
            Sound.Play(Sound.Others.Hint);
        }
        else HintText.Object.Refuse();
    }

    public void Replay()
    {
        if (!canPlay) return;
        foreach (var piece in tileRegion.pieces) piece.MoveToBottom();
        resetMove();
        Sound.Play(Sound.Others.Replay);
    }

    internal void OnComplete(int numTile)
    {
        if (canPlay) Win();
        Sound.Play(Sound.Others.Complete);
        earnedCoinsPuzzleManager.ShowWin();
        After(numTile * TileRegion.FadeStep + 1, OnNextClick);
    }

    /// <summary>By the share of a time in whole percent; where none is set, any pays best.</summary>
    public static int CoinCalculationBasedOnTime(float taken, int allowed) =>
        allowed == 0 ? 3 : (int)(taken * 100 / allowed) switch { > 50 => 1, < 26 => 3, _ => 2 };

    // The next quilt is stored at once: the player may leave before it comes.
    void Win()
    {
        canPlay = false;
        earnedCoinsPuzzleManager.Win(CoinCalculationBasedOnTime(currentTime, seconds[world - 1]));
        bool last = index == GameState.Levels - 1;
        earnedCoinsPuzzleManager.SaveCurrentEarnedCoinsPuzzleState(last ? 0 : v);
        if (last) earnedCoinsPuzzleManager.MiniGameLevelCompleted(GameState.LevelsInWorld, State);
        GameState.Index = last ? 0 : index + 1;
    }
}
