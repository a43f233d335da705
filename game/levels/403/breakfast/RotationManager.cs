/*
 * Hands the dials their step and one target angle each, then leaves turning and judging to the
 * inherited code.
 */
namespace Zeza_Common.Zeza_Level_403;

/// <summary>The four pointers of the gramophone, which turn in small steps.</summary>
public sealed class RotationManager : TurnToTarget
{
    const float Step = 20;

    static readonly float[] Answer = [85, 85, 180, 180];

    protected override bool BeginsAnew => true;
    protected override bool StaysWhenSkipped => true;
    protected override float EndSeconds => 0.5f;

    protected override void SetUp()
    {
        // Paired by position; Zip stops at the shorter list, so a fifth dial would get nothing
        // here.
        foreach (var (dial, target) in Dials.Zip(Answer))
        {
            dial.Step = Step;
            dial.Targets = [target];
        }
        base.SetUp();
    }
}
