/*
 * Runs the puzzle level by level. Enter loads a level and SetBack puts it in its starting state;
 * Play then checks each move, starts Tumble for it and takes it off CurrentMove. Pay follows when
 * the fruit is gone, and checkMoves shows the out-of-moves panel when the moves are. canPlay,
 * isMoving and CurrentMove together decide whether a move is taken.
 */
using System.Collections;
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.ExtraPuzzle_2;

/// <summary>"Stolen Plums": the levels, their moves and their pay.</summary>
public sealed partial class Manager : Component
{
    public const string TurnLeft = "left", TurnRight = "right", Flip = "flip";

    public required EarnedCoinsPuzzleManager earnedCoinsManager;
    public required Board board;
    public required Walkthrough walkThrough;
    public required List<TurnButton> Buttons;
    public required Label levelNumber, movesLeft, movesLeft2;
    public required LocalizeText Rule;

    /// <summary>The sign with the moves, and the glow in it for the last one.</summary>
    public required SceneObject HighLetMoveCount, LastMove;

    /// <summary>The folder of the levels' templates, which are numbered from 1.</summary>
    public required string Levels;
    public int LevelCount;

    /// <summary>
    /// SetBack sets canPlay; Enter, Pay and skipGame clear it. isWon is cleared in Enter alone, so
    /// a paid level can't be restarted.
    /// </summary>
    bool canPlay, isWon;
    int resetCount;

    public LevelParent? Level { get; private set; }
    public int levelIndex { get; private set; }
    public int CurrentMove { get; private set; }
    public bool TakesMove => canPlay && !isMoving && CurrentMove > 0;

    // A crate that is solved has been paid for.
    bool CanBeginAgain => Level is not null && !isWon;

    protected override void OnStarted()
    {
        // Set before Enter, which begins the walkthrough. Start and end are the same point: a tap
        // on the button.
        walkThrough.Gesture = move =>
        {
            var at = Buttons.First(button => button.Move == move).Object.WorldAt;
            return (at, at);
        };
        Enter(earnedCoinsManager.GetCurrentEarnedCoinsPuzzleState());
        After(3, () => earnedCoinsManager.ShowBannerAds(MiniGameBannerPos.Top));
    }

    /// <summary>Makes a move, if one can be made now.</summary>
    public bool Play(string move)
    {
        if (Stage.Pointer.Touches.Count > 1) return false;
        if (canPlay && CurrentMove < 1) HighLetMoveCount.Refuse();
        if (!TakesMove) return false;
        walkThrough.Made(move);
        StartRoutine(Tumble(move));
        addMove(-1);
        // Starts while the last Tumble may still run; checkMoves waits for its outcome.
        if (CurrentMove < 1) StartRoutine(checkMoves());
        return true;
    }

    public void addMove(int moveCount)
    {
        // Tests the count before the change: moves added at 0 undo the Lift(true) of checkMoves,
        // while Play comes here with at least 1 and skips this.
        if (CurrentMove < 1) board.Lift(false);
        CurrentMove += moveCount;
        updateText();
        movesLeft.Object.Scale = Vec.One * 1.3f;
        movesLeft.Object.ScaleTo(1, 0.25f).With(Ease.OutBack);
    }

    public void nextLevel()
    {
        Enter(levelIndex + 1);
        // Saved after Enter, which sets levelIndex to the level that Reach gave, not simply to the
        // one asked for.
        earnedCoinsManager.SaveCurrentEarnedCoinsPuzzleState(levelIndex);
    }

    public void resetGame()
    {
        if (!CanBeginAgain) return;
        resetCount++;
        walkThrough.Stop();
        SetBack();
    }

    public void showWalk()
    {
        // Hands over SetBack, not resetGame, so resetCount and with it the pay stay as they are.
        if (CanBeginAgain) walkThrough.Ask(SetBack);
    }

    public void skipGame()
    {
        StopRoutines();
        foreach (var fruit in Fruits.ToList()) fruit.Object.Hide();
        canPlay = false;
    }

    void Enter(int index)
    {
        (canPlay, isWon) = (false, false);
        Level?.Object.DestroyNow();
        Level = null;
        // If Reach gives nothing, Level stays null and canPlay false, so moves and restarts are
        // refused.
        if (LevelList.Reach(index, LevelCount, Read) is not var (reached, level)) return;
        levelIndex = reached;
        Level = level;
        resetCount = 0;
        Level.Build(board);
        SetBack();
        Rule.LocalizationKey = Level.HasPotatoes ? "Plums_Potatoes" : "Plums_Rule";
        HighLetMoveCount.Show();
        walkThrough.Begin(levelIndex, Level.Steps, Level.Link);
    }

    LevelParent Read(int index) => LevelList.Copy<LevelParent>($"{Levels}/{index + 1}", board.Turning);

    /// <summary>
    /// Needs a Level. A Tumble stopped midway never reaches the line that clears isMoving, so that
    /// is done here; a waiting checkMoves is stopped too and can't bring up its panel on the fresh
    /// board.
    /// </summary>
    void SetBack()
    {
        StopRoutines();
        board.resetBoard();
        foreach (var piece in Level!.Pieces) piece.resetColors();
        canPlay = true;
        isMoving = false;
        CurrentMove = Level.Moves;
        audioManager.StartPlayingAudio(LandingClip);
        updateText();
    }

    void updateText()
    {
        levelNumber.Text = $"{levelIndex + 1}";
        movesLeft.Text = movesLeft2.Text = $"{CurrentMove}";
        LastMove.Shown = CurrentMove == 1;
    }

    IEnumerator checkMoves()
    {
        yield return Wait.Seconds(2);
        yield return Wait.Until(() => !isMoving);
        // A win has cleared canPlay, and moves added during the wait make CurrentMove positive;
        // neither gets the panel.
        if (!canPlay || CurrentMove > 0) yield break;
        foreach (var fruit in Fruits) fruit.Wobble();
        board.Lift(true);
        earnedCoinsManager.ShowCurrentPuzzleOutOfMovesPanel();
    }

    IEnumerator Pay()
    {
        (canPlay, isWon) = (false, true);
        // No restart pays 3, one pays 2, two or more pay 1.
        earnedCoinsManager.Win(Math.Max(1, 3 - resetCount));
        yield return Wait.Seconds(1);
        HighLetMoveCount.Hide();
        board.Rejoice();
        earnedCoinsManager.ShowWin();
    }
}
