using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410.ColorSolving;

/// <summary>A wheel of six fields, and a woodpecker that lights the one before its beak. A knock on a lit field puts all of them out.</summary>
public sealed class SL_L15_ColorSolving : PuzzleFamily
{
    const int Positions = 6;
    const float Step = 60, TurnSeconds = 0.5f, KnockSeconds = 1.2f;

    float rest;
    Tween? turning;
    Routine? knock;

    public required SceneObject MainCircle;
    public required Button WheelButton, HitButton;

    /// <summary>What lights the fields, in the order in which the wheel brings them before the beak.</summary>
    public required List<SceneObject> Glow;

    /// <summary>Knocks at the trigger "0".</summary>
    public required Animator animator;

    /// <summary>How many steps the wheel stands from its rest, or will when it has turned: the field before the beak.</summary>
    public int CircleIndex { get; private set; }

    private protected override (string, string) Effects => ("wheel_ticks", "candle_lit");

    protected override bool IsSolved => Glow.TrueForAll(light => light.Shown);

    protected override void SetUp()
    {
        rest = MainCircle.Turn;
        Bind(WheelButton, MainCircleRotation);
        Bind(HitButton, HitClick);
    }

    protected override void SetBack()
    {
        turning?.Kill();
        knock?.Stop();
        (CircleIndex, MainCircle.Turn) = (0, rest);
        Glow.ForEach(light => light.Hide());
    }

    protected override void LayOutSolved() => Glow.ForEach(light => light.Show());

    void MainCircleRotation()
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        CircleIndex = (CircleIndex + 1) % Positions;
        Play(turning = MainCircle.TurnBy(-Step, TurnSeconds));
    }

    void HitClick()
    {
        if (knock is { Done: false } || !MayAct()) return;
        animator.Trigger("0");
        knock = StartRoutine(Controller());
    }

    // The wheel may be turned while the bird draws back: what counts is the field that is there when the beak lands.
    IEnumerator Controller()
    {
        yield return Wait.Seconds(KnockSeconds);
        if (IsWin) yield break;
        if (Glow[CircleIndex].Shown)
        {
            SetBack();
            Refuse(MainCircle);
        }
        else
        {
            Glow[CircleIndex].Show();
            Sound(PuzzleSound.Move);
            Settle();
        }
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Glow.Count != Positions) yield return $"there are {Glow.Count} lights for {Positions} fields";
    }
}
