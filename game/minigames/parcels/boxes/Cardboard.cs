/*
 * Runs its collapse as one routine, started by Carry, which empties the cell only after the wait
 * and once manager.HoldsBack no longer delays it.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Wet cardboard: gives way a second after something came to rest on it.</summary>
public sealed class Cardboard : Box
{
    const float Holds = 1;

    public bool isAnimating { get; private set; }
    public override bool IsBusy => isAnimating;

    private protected override void Halt()
    {
        base.Halt();
        // The base call stops Delay before it can clear this flag; left set, it would keep IsBusy
        // true and make Carry ignore later landings.
        isAnimating = false;
    }

    internal override void Carry(LooseBox box)
    {
        if (!isAnimating) StartRoutine(Delay());
    }

    IEnumerator Delay()
    {
        isAnimating = true;
        BlastAnimation?.Trigger("play");
        BlastSound?.StartPlayingAudio(0);
        yield return Wait.Seconds(Holds);
        while (manager.HoldsBack(this)) yield return Wait.Frame;
        manager.removeValuesFromMatrix(this);
        isAnimating = false;
        if (BlastEffect is { } scraps) manager.addToTempBoxes(scraps, Object.WorldAt);
        if (manager.getBox(i - 1, j) is not null) manager.ApplyGravity();
        Object.Hide();
    }
}
