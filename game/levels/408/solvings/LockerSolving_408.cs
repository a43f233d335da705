/*
 * Runs a lock of number wheels. A press shows the wheel's next number, judges the whole lock and
 * then jiggles the locker; the jiggle changes no wheel. Each wheel keeps its own place in
 * currentId, which the solved test compares with winId, and both layouts write it through Show.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The false teeth of the rude locker: each press brings the next number, and they slip at it.</summary>
public sealed class LockerSolving_408 : PuzzleFamily
{
    const float Tilt = -30, TiltSeconds = 0.15f, BackSeconds = 0.1f;

    public List<LockerNumber> lockerInformation = [];
    public required SceneObject locker;

    private protected override (string, string) Effects => ("button", "lock_wheel");

    protected override bool BeginsAnew => true;

    protected override float EndSeconds => 0.7f;

    protected override bool IsSolved => lockerInformation.TrueForAll(wheel => wheel.currentId == wheel.winId);

    protected override void SetUp()
    {
        foreach (var wheel in lockerInformation) Bind(wheel.Button, () => ClickNumber(wheel));
    }

    protected override void SetBack() => lockerInformation.ForEach(wheel => wheel.Show(0));
    protected override void LayOutSolved() => lockerInformation.ForEach(wheel => wheel.Show(wheel.winId));

    void ClickNumber(LockerNumber wheel)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Move);
        // Wraps at the end: on a wheel of ten, 9 + 1 shows place 0, so each number can be reached
        // by pressing on.
        wheel.Show(wheel.currentId + 1);
        CheckWin(); // The press counts, even if the view is closed while they slip.
        Play(Jiggle());
    }

    IEnumerator Jiggle()
    {
        yield return locker.TurnTo(Tilt, TiltSeconds);
        yield return locker.TurnTo(0, BackSeconds);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        // A winId outside the list can't be matched by pressing, because Show keeps only a
        // remainder.
        foreach (var (place, wheel) in lockerInformation.Index())
            if (wheel.winId < 0 || wheel.winId >= wheel.Numbers.Count) yield return $"wheel {place} has no number {wheel.winId}";
    }
}
