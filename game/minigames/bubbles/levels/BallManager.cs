using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>The board of a level: so many shots in a fixed order of colours, to clear it with.</summary>
public sealed partial class BallManager : BallBoard
{
    const float ReloadSeconds = 0.7f, FallsAfter = 0.2f, PanelAfter = 0.7f;
    const int Few = 3;

    public required LevelManager levelManager;
    public required Label ballLeftNumtext;

    /// <summary>Stands beside the number of shots when few are left.</summary>
    public required SceneObject FewLeft;

    BubbleLevel level = null!;
    int ballIndex;
    bool resolving;

    /// <summary>The shots that are left, without the spare ball's.</summary>
    public int ballCount { get; private set; }

    /// <param name="goOn">Goes on where the player left it, if he has begun it.</param>
    public void LayOut(BubbleLevel next, bool goOn = false)
    {
        Clear();
        level = next;
        TakeUp(goOn ? levelManager.earnedPuzzleManager.KeptRound<Round>(CanGoOn) ?? Begun : Begun);
    }

    public void RestartBalls() => LayOut(level);

    /// <summary>Leaves nothing to shoot, and nothing to shoot at.</summary>
    public void GiveUp()
    {
        Clear();
        (ballCount, cannonController.isPlayable) = (0, false);
        ShowShots();
    }

    internal override void Fired(BallColors colour, HexCell target)
    {
        (ballCount, resolving) = (ballCount - 1, true);
        if (Field.IsClearedBy(colour, target)) levelManager.Win();
        if (ballCount > 0 || exchangeBall.Ball is not null) StartRoutine(MoveNextBall());
    }

    IEnumerator MoveNextBall()
    {
        yield return Wait.Seconds(ReloadSeconds);
        if (resolving) yield return Wait.Until(() => !resolving);
        if (!cannonController.isPlayable) yield break;
        Reload();
        ShowNext();
    }

    void Reload()
    {
        if (ballCount > 0)
        {
            ballHolder.SpawnBall(level.ballTransformList[ballIndex]);
            (ballHolder.isballSpawned, ballIndex) = (true, (ballIndex + 1) % level.ballTransformList.Count);
            return;
        }
        exchangeBall.MoveUp(); // The last shot of all.
        ballCount = 1;
        ShowShots();
    }

    void ShowNext()
    {
        if (ballCount > 1) ShowNext(level.ballTransformList[ballIndex]);
        else Next.Object.Hide();
    }

    protected override void Resolve(HexCell landed) => StartRoutine(Resolving(landed));

    // A ball on the line loses even if it pops, but an empty board wins whatever else happened.
    IEnumerator Resolving(HexCell landed)
    {
        bool lost = ballCount < 1 && exchangeBall.Ball is null || Field.ReachesLine;
        ShowShots();
        Line.Watch(Field);
        yield return Wait.Seconds(PopWait);
        if (RemoveClosestBall(landed).Count > 0) DetectDetachedBalls(FallsAfter);
        bool won = Field.Taken.Count == 0;
        resolving = false;
        if (won || !lost)
        {
            KeepRound();
            Line.Watch(Field);
        }
        else levelManager.earnedPuzzleManager.EndRound();
        if (!won && !lost) yield break;

        cannonController.isPlayable = false;
        if (!won)
        {
            levelManager.earnedPuzzleManager.LossKey = Field.ReachesLine ? "Bubbles_Lost_Line" : "Bubbles_Lost_Shots";
            Lose();
        }
        if (!won && ballCount < 1) ballLeftNumtext.Object.Parent!.Shake(new Vec(8, 0), PanelAfter, swings: 6);
        yield return Wait.Seconds(PanelAfter);
        levelManager.End(won);
    }

    void ShowShots()
    {
        int shots = ballCount + (exchangeBall.Ball is null ? 0 : 1);
        ballLeftNumtext.Text = $"{shots}";
        FewLeft.Shown = shots is > 0 and <= Few;
        if (!Stage.Tweens.IsMoving(ballLeftNumtext.Object)) ballLeftNumtext.Object.Punch(shots <= Few ? 0.6f : 0.2f, 0.3f);
    }
}
