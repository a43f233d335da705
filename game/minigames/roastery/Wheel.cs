/*
 * Lets the player choose a cup and drop what lies in it through one of its gates. A press goes to
 * the Manager found among the parents, which lights this wheel and puts out the last one. Open is
 * called from there too, once a side is picked and no gate is moving.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>A cup with two gates; the player chooses it, and then one of them.</summary>
public sealed class Wheel : Component, IPressable, IHoverable
{
    /// <summary>
    /// Holds looks for a bean within 14 units of this point. It compares local places, so bean and
    /// wheel need the same parent.
    /// </summary>
    static readonly Vec lowest = Vec.Down * 14;
    static readonly Colour Chosen = new(1, 0.86f, 0.45f);

    public required Gate Leftgate, Rightgate;
    public required Picture Disc;

    public bool ShowsHand => manager.canPlay;
    public bool IsMoving => Leftgate.IsMoving || Rightgate.IsMoving;
    Manager manager => Object.GetInParents<Manager>()!;

    public Gate Gate(bool left) => left ? Leftgate : Rightgate;

    /// <summary>Whether a bean lies in it and waits.</summary>
    public bool Holds(Ball bean) => bean.Object.Shown && Vec.Distance(bean.Object.At, Object.At + lowest) < 14;

    public void OnPress(PointerEvent e) => manager.SelectWheel(this);
    public void OnEnter(PointerEvent e) => Disc.Object.ScaleTo(1.07f, 0.1f);
    public void OnLeave(PointerEvent e) => Disc.Object.ScaleTo(1, 0.1f);

    public void onGlow() => Disc.Glow = Chosen;
    public void offGlow() => Disc.Glow = null;

    public void Open(bool left)
    {
        // A gate isn't in its own list of links and is put in front. Each decides for itself: a
        // locked one refuses while the others still open.
        foreach (var gate in Gate(left).linkedGates.Prepend(Gate(left))) gate.open();
        Disc.Object.TurnBy(left ? 60 : -60, 0.6f).With(Ease.OutBack);
    }

    public void resetWheel()
    {
        Leftgate.resetGate();
        Rightgate.resetGate();
        // A turn or a hover still under way would otherwise overwrite the values set below.
        Stage.Tweens.KillOf(Disc.Object);
        Disc.Object.Turn = 0;
        Disc.Object.Scale = Vec.One;
    }
}
