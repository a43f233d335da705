/*
 * Plays one level with a limited number of shots. LayOut must come first, as it sets the level
 * that the rest reads. Fired then starts MoveNextBall, while Resolve starts Resolving once the
 * ball has landed; the two run side by side and meet at the resolving flag. The outcome goes to
 * levelManager, which also leads on to other levels.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>The board of a level: so many shots in a fixed order of colours, to clear it with.</summary>
public sealed class BallManager : BallBoard
{
    const float ReloadSeconds = 0.7f;
    const int Few = 3;

    public required LevelManager levelManager;
    public required Label ballLeftNumtext;

    /// <summary>Stands beside the number of shots when few are left.</summary>
    public required SceneObject FewLeft;

    BubbleLevel level = null!;
    /// <summary>
    /// The place in ballTransformList of the next colour to load, not of the loaded one.
    /// </summary>
    int ballIndex;
    bool resolving;

    /// <summary>The shots that are left.</summary>
    public int ballCount { get; private set; }

    internal override bool LetsAim => cannonController.CanFire;

    public void LayOut(BubbleLevel next)
    {
        Clear();
        (level, ballCount, ballIndex, resolving) = (next, next.maxBall, 0, false);
        var layout = level.Lay();
        foreach (var cell in layout.Taken) Blow(cell, layout[cell]!.Value);
        exchangeBall.SpawnBall(level.spareBall);
        ballHolder.SpawnBall(level.startingBall);
        (ballHolder.isballSpawned, cannonController.isPlayable) = (true, true);
        ShowShots();
        ShowNext();
        Line.Watch(Field);
    }

    public void RestartBalls() => LayOut(level);
    public void SkipBalls() => levelManager.SkipBalls();

    /// <summary>Leaves nothing to shoot, and nothing to shoot at.</summary>
    public void GiveUp()
    {
        Clear();
        (ballCount, cannonController.isPlayable) = (0, false);
        cannonController.Hand.Rest();
        Next.Object.Hide();
        ShowShots();
    }

    internal override void Fired(BallColors colour, HexCell target)
    {
        (ballCount, resolving) = (ballCount - 1, true);
        // Judged on the field before the ball is in it, so the win is told ahead of the pops; End
        // follows when the board is really empty.
        if (Field.IsClearedBy(colour, target)) levelManager.Win();
        StartRoutine(MoveNextBall());
    }

    IEnumerator MoveNextBall()
    {
        yield return Wait.Seconds(ReloadSeconds);
        // The next ball comes after 0.7 seconds at the earliest, and later if the pops take
        // longer. GiveUp clears isPlayable, so a routine still waiting then loads nothing.
        if (resolving) yield return Wait.Until(() => !resolving);
        if (!cannonController.isPlayable) yield break;
        ballHolder.SpawnBall(level.ballTransformList[ballIndex]);
        (ballHolder.isballSpawned, ballIndex) = (true, (ballIndex + 1) % level.ballTransformList.Count);
        ShowNext();
    }

    void ShowNext()
    {
        // The loaded ball is one of ballCount, so with 1 left none comes after it.
        if (ballCount > 1) ShowNext(level.ballTransformList[ballIndex]);
        else Next.Object.Hide();
    }

    protected override void Resolve(HexCell landed) => StartRoutine(Resolving(landed));

    // A ball on the line loses even if it pops, but an empty board wins whatever else happened.
    IEnumerator Resolving(HexCell landed)
    {
        // Read before anything pops, and Fired has already taken off this shot: 0 here means it
        // was the last.
        bool onLine = Field.ReachesLine, lost = onLine || ballCount < 1;
        ShowShots();
        Line.Watch(Field);
        yield return Wait.Seconds(PopWait);
        if (RemoveClosestBall(landed).Count > 0) DetectDetachedBalls();
        // Lets MoveNextBall go on, so it must come after the balls are removed.
        resolving = false;
        if (Field.Taken.Count == 0) levelManager.End();
        else if (lost) LoseLevel(onLine);
        else Line.Watch(Field);
    }

    void LoseLevel(bool onLine)
    {
        // If the last shot also ends on the line, the line is given as the reason, though the
        // number still shakes below.
        levelManager.earnedPuzzleManager.LossKey = onLine ? "Bubbles_Lost_Line" : "Bubbles_Lost_Shots";
        Lose();
        if (ballCount < 1) ballLeftNumtext.Object.Parent!.Shake(new Vec(8, 0), 0.7f, swings: 6);
        levelManager.earnedPuzzleManager.ShowCurrentPuzzleResetPanel();
    }

    void ShowShots()
    {
        ballLeftNumtext.Text = $"{ballCount}";
        FewLeft.Shown = ballCount is > 0 and <= Few;
        // A number already in motion is left alone, so punches don't pile up.
        if (!Stage.Tweens.IsMoving(ballLeftNumtext.Object)) ballLeftNumtext.Object.Punch(ballCount <= Few ? 0.6f : 0.2f, 0.3f);
    }
}
