using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Hands, wheels or discs that the player turns, by taps or by dragging, until each stands at its target.</summary>
public class TurnToTarget : PuzzleFamily
{
    // So long a turn is seen that counts at once.
    const float SnapSeconds = 0.12f;

    readonly List<Grip> grips = [];

    public List<Dial> Dials = [];

    /// <summary>How long a turn by a tap keeps the player waiting; with 0 he may tap as fast as he likes.</summary>
    public float TurnSeconds;

    /// <summary>While one turns, the others can be turned; otherwise all wait.</summary>
    protected bool EachWaitsAlone { get; init; }

    /// <summary>How long what was turned rests before it is judged and the next turn may begin, in seconds.</summary>
    protected virtual float RestSeconds => 0;

    /// <summary>Shows what is held, or chosen.</summary>
    protected Spotlight Spotlight { get; } = new();

    private protected override (string, string) Effects => ("wood_knock", "piece_turns");

    protected override bool IsSolved => Dials.TrueForAll(dial => dial.IsRight);

    /// <summary>The player has tapped a dial's button while he may.</summary>
    protected virtual void Tapped(Dial dial) => Turn(dial.Onward, dial);

    /// <summary>A dial has come to rest, and the puzzle is about to be judged.</summary>
    protected virtual void Turned(Dial dial) { }

    protected override void SetUp()
    {
        foreach (var dial in Dials)
        {
            dial.Start = dial.Part.Turn;
            Bind(dial.Button, () =>
            {
                if (!dial.IsFixed) Tap(dial);
            });
            if (dial.Dragged) grips.Add(GripOf(dial));
        }
    }

    bool Tap(Dial dial)
    {
        if (!MayTurn(dial)) return false;
        Tapped(dial);
        return true;
    }

    /// <summary>Asked when the player touches a dial: whether it counts.</summary>
    protected bool MayTurn(Dial dial) => MayAct() || IsFree(dial);

    bool IsFree(Dial dial) => CanPlay || EachWaitsAlone && !IsLocked && !IsPaused && !IsWin && (TurnSeconds == 0 || dial.Turning is not { Done: false });

    protected override void SetBack()
    {
        LetGo();
        foreach (var dial in Dials)
        {
            (dial.Turns, dial.IsFixed) = (0, false);
            Put(dial, dial.Start);
        }
    }

    protected override void LayOutSolved()
    {
        LetGo();
        foreach (var dial in Dials) Put(dial, dial.Targets.FirstOrDefault(dial.Angle));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        LetGo();
        foreach (var dial in Dials) Put(dial, dial.Angle);
    }

    void LetGo()
    {
        grips.ForEach(grip => grip.Drop());
        Spotlight.Off();
    }

    /// <summary>Sets a dial at once on the rest that is nearest to an angle.</summary>
    protected static void Put(Dial dial, float angle)
    {
        dial.Turning?.Kill();
        dial.StandNear(angle);
        dial.Part.Turn = dial.Angle;
    }

    /// <summary>Turns dials together, each by so many of its own steps.</summary>
    protected void Turn(int steps, params Dial[] dials)
    {
        Sound(PuzzleSound.Move);
        foreach (var dial in dials)
        {
            dial.Turning?.Finish();
            dial.Turns++;
            dial.StandOn(dial.Steps + steps);
            dial.Turning = dial.Part.TurnBy(steps * dial.Step, MathF.Max(TurnSeconds, SnapSeconds)).Then(() => dial.Part.Turn = dial.Angle);
        }
        if (TurnSeconds > 0) Play(Arrive(dials));
        else
        {
            Array.ForEach(dials, Turned);
            Settle();
        }
    }

    IEnumerator Arrive(Dial[] dials)
    {
        foreach (var dial in dials.Where(dial => !dial.Turning!.Done)) yield return dial.Turning;
        if (RestSeconds > 0) yield return Wait.Seconds(RestSeconds);
        Array.ForEach(dials, Turned);
    }

    Grip GripOf(Dial dial)
    {
        float bearing = 0;
        double since = 0;
        return Grip.Of(dial.Part, Take, Follow, Release);

        // As the ground beneath it sees it: on one that is shown at an angle, the dial still follows the finger.
        float BearingOf(PointerEvent e)
        {
            if (dial.Part.Parent is not { } ground) return (e.World - dial.Part.WorldAt).Angle;
            return (ground.FromWorld(e.World) - dial.Part.At).Angle;
        }

        bool Take(PointerEvent e)
        {
            if (dial.IsFixed || !MayTurn(dial)) return false;
            Sound(PuzzleSound.Press);
            Spotlight.Glow(dial.Part);
            dial.Turning?.Finish();
            bearing = BearingOf(e);
            since = Stage.Time.Now;
            dial.Swept = 0;
            return true;
        }

        void Follow(PointerEvent e)
        {
            if (!IsFree(dial)) return;
            dial.Swept += MathF.IEEERemainder(BearingOf(e) - bearing, 360);
            bearing = BearingOf(e);
            dial.Part.Turn = dial.Angle + dial.Swept;
        }

        void Release(PointerEvent e)
        {
            Follow(e);
            Spotlight.Off();
            dial.HeldSeconds = (float)(Stage.Time.Now - since);
            bool isTap = dial.AlsoByTap && e.Dragged is null;
            if (!isTap || !Tap(dial)) Snap(dial);
        }
    }

    // What is let go while the puzzle takes no acts goes back to where it was taken. The puzzle is judged where it is seen to rest.
    void Snap(Dial dial)
    {
        bool counts = IsFree(dial);
        if (counts) dial.StandNear(dial.Angle + dial.Swept);
        dial.Turning = dial.Part.TurnTo(dial.Angle, SnapSeconds);
        if (!counts) return;
        dial.Turns++;
        Sound(PuzzleSound.Move);
        Play(Arrive([dial]));
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var (number, dial) in Dials.Index().Where(dial => dial.Item.Step != 0))
        {
            var rests = dial.Stops > 1 ? Enumerable.Range(-dial.FirstStop, dial.Stops) : Enumerable.Range(0, Math.Min(dial.Round, 360));
            if (!rests.Any(steps => dial.IsRightAt(dial.Part.Turn + steps * dial.Step))) yield return $"no step of dial {number} leads to its target";
        }
        if (Dials.Exists(dial => dial.Targets.Count > 0) && Dials.TrueForAll(dial => dial.IsRightAt(dial.Part.Turn)))
            yield return "it is solved from the start";
    }
}
