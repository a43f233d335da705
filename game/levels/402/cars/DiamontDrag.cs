/*
 * Lets a key be dragged over parked cars and fires the animator trigger that bears the number of
 * the car it is let go on. Carry keeps the car under the pointer in car, and Release reads it
 * before PutKeyBack clears it. SetBack and LayOutSolved go through PutKeyBack too, so the key ends
 * at its starting place whether it hit, missed or was reset.
 */
using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_402;

/// <summary>The key with the glass stone: let go over a car, it makes that car answer, and one of them is its own.</summary>
public sealed class DiamontDrag : PuzzleFamily
{
    readonly Spotlight spotlight = new();
    Vec startingPosition;
    CarInformation? car;
    Grip grip = null!;

    public required SceneObject Key;
    public List<CarInformation> Cars = [];

    /// <summary>Has a trigger for each car's number, and "reset".</summary>
    public required Animator animator;

    protected override float EndSeconds => 2;

    private protected override (string, string) Effects => ("key", "glass");

    protected override void SetUp()
    {
        startingPosition = Key.At;
        grip = Grip.Of(Key, _ => MayAct(), Carry, Release, Drag);
    }

    protected override void SetBack()
    {
        PutKeyBack();
        animator.Trigger("reset");
    }

    protected override void LayOutSolved()
    {
        PutKeyBack();
        animator.Trigger(TriggerOf(Cars.First(parked => parked.winPiece)));
    }

    static string TriggerOf(CarInformation parked) => parked.carId.ToString(CultureInfo.InvariantCulture);

    void Drag(PointerEvent e)
    {
        if (CanPlay) SoundDrag(PuzzleSound.Press);
    }

    void Carry(PointerEvent e)
    {
        if (!CanPlay) return;
        Key.WorldAt = e.World;
        var under = Cars.Find(parked => parked.Object.Holds(e.World));
        // Dragging on over the same car, or over none, ends here, so sound and glow change only
        // when the key enters or leaves a car.
        if (under == car) return;
        car = under;
        SoundDrag(PuzzleSound.Move);
        if (car is null) spotlight.Off();
        else spotlight.Glow(Key);
    }

    void Release(PointerEvent e)
    {
        Carry(e);
        // Must be read before PutKeyBack, which sets car to null.
        var chosen = CanPlay ? car : null;
        PutKeyBack();
        if (chosen is null) return;
        animator.Trigger(TriggerOf(chosen));
        if (chosen.winPiece) Solve();
    }

    void PutKeyBack()
    {
        grip.Drop();
        spotlight.Off();
        if (car is not null) SoundDrag(PuzzleSound.Move);
        (Key.At, car) = (startingPosition, null);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        // LayOutSolved takes the first winner and would throw if there were none.
        if (Cars.Count(parked => parked.winPiece) != 1) yield return "exactly one car must win";
        // Cars numbered 1 and 2 need clips for "1", "2" and "reset".
        foreach (string trigger in Cars.Select(TriggerOf).Append("reset").Except(animator.Clips.Select(clip => clip.TriggerName)))
            yield return $"the animator has no clip for '{trigger}'";
    }
}
