using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Leads through the levels of a bubble game, and remembers the one that is reached.</summary>
public sealed class LevelManager : Component
{
    const float SkipSeconds = 0.5f;
    const int MostStars = 25;

    public required EarnedCoinsPuzzleManager earnedPuzzleManager;
    public required BallManager Board;
    public required Label currentLevelNumText;
    public required Button restartButton, skipButton;

    /// <summary>The folder of the levels, whose files are numbered from 1, and how many they are.</summary>
    public required string Levels;
    public required int Count;

    /// <summary>The shot that empties the board is made; the level's index from 0 is handed on.</summary>
    public SceneEvent<int> OnWon = new();

    public int levelIndex { get; private set; }
    public BubbleLevel? Level { get; private set; }

    protected override void OnStarted()
    {
        restartButton.OnClick.Add(() => BetweenShots(restartButton, StageReset));
        skipButton.OnClick.Add(() => BetweenShots(skipButton, SkipBalls));
        Reach(earnedPuzzleManager.GetCurrentEarnedCoinsPuzzleState());
    }

    public void LoadNextLevel() => Reach(levelIndex + 1);

    public void StageReset()
    {
        Board.RestartBalls();
        Board.cannonController.CanPlay(true);
    }

    /// <summary>Pays a star for each shot that the level is made for.</summary>
    public void PayByShots() => earnedPuzzleManager.Win(Math.Min(Level!.maxBall, MostStars));

    internal void Win() => OnWon.Raise(levelIndex);

    /// <summary>The board is empty: behind the stars the level is laid out again, and can't be played.</summary>
    internal void End()
    {
        Board.cannonController.CanPlay(false);
        earnedPuzzleManager.ShowWin();
        Board.RestartBalls();
    }

    public void SkipBalls()
    {
        Board.GiveUp();
        After(SkipSeconds, LoadNextLevel);
    }

    void BetweenShots(Button button, Action act)
    {
        if (Board.cannonController.CanFire) act();
        else button.Object.Refuse();
    }

    void Reach(int wanted)
    {
        BubbleLevel Read(int place) => Stage.Content.NewestData<BubbleLevel>($"{Levels}/{place + 1}");
        if (LevelList.Reach(wanted, Count, Read) is not var (index, level)) return;
        levelIndex = index;
        Level = level;
        currentLevelNumText.Text = $"{index + 1}";
        // The pay goes by what is stored, so that must be the level that is played.
        if (earnedPuzzleManager.GetCurrentEarnedCoinsPuzzleState() != index) earnedPuzzleManager.SaveCurrentEarnedCoinsPuzzleState(index);
        Board.LayOut(level);
        Board.cannonController.CanPlay(true);
        Board.cannonController.Teach(level.Solution is [> 0 and var first, ..] ? first : 90);
    }
}
