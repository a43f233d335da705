namespace Zeza.Engine;

/// <summary>A switch, a tick box or a tab.</summary>
public class Toggle : Widget, IClickable
{
    bool ticked;
    Vec? knobDrawnAt;
    Tween? sliding;

    /// <summary>Whether it is ticked; setting it from code raises nothing.</summary>
    public bool Ticked
    {
        get => ticked;
        set
        {
            ticked = value;
            sliding?.Kill();
            Refresh();
        }
    }

    public SceneEvent<bool> OnChanged { get; set; } = new();

    /// <summary>Shown on top while it is ticked.</summary>
    public SceneObject? Mark { get; set; }

    /// <summary>Shown in place of its own picture while it isn't ticked.</summary>
    public SceneObject? Unticked { get; set; }

    /// <summary>Lies where it was drawn while the toggle is ticked, and on the other side while it isn't.</summary>
    public SceneObject? Knob { get; set; }

    /// <summary>Of the toggles of a scene with the same group only one is ticked, and a tap doesn't untick it.</summary>
    public string Group { get; set; } = "";

    private protected override IEnumerable<SceneObject?> Parts => base.Parts.Append(Unticked).Append(Mark).Append(Knob);

    private protected override SceneObject? Look => Ticked ? base.Look : Unticked ?? base.Look;

    /// <summary>Ticks it as the player does: what listens for changes is told.</summary>
    public void Change(bool ticked)
    {
        if (Ticked == ticked) return;
        this.ticked = ticked;
        sliding?.Kill();
        if (Active && Knob.Alive() is { } knob) sliding = knob.MoveLocalTo(KnobAt, 0.15f).InRealTime();
        Refresh();
        if (ticked && Group != "")
            foreach (var other in Object.Scene.Objects().SelectMany(o => o.GetAll<Toggle>()).Where(t => t != this && t.Group == Group)) other.Change(false);
        OnChanged.Raise(ticked);
    }

    Vec KnobAt
    {
        get
        {
            var at = knobDrawnAt ?? Vec.Zero;
            return ticked ? at : new Vec((1 - 2 * Object.Pivot.X) * Object.Size.X - at.X, at.Y);
        }
    }

    internal override void Assemble()
    {
        base.Assemble();
        knobDrawnAt ??= Knob.Alive()?.At;
    }

    internal override void Refresh()
    {
        base.Refresh();
        if (Mark.Alive() is { } mark) mark.Shown = Ticked;
        if (Unticked.Alive() is { } unticked) unticked.Shown = !Ticked;
        if (Active && Knob.Alive() is { } knob && sliding is not { Done: false }) knob.At = KnobAt;
    }

    void IClickable.OnClick(PointerEvent e)
    {
        if (!Usable || Ticked && Group != "") return;
        TellUsed();
        Change(!Ticked);
    }
}
