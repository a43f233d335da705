namespace Zeza.Engine;

/// <summary>What buttons, switches and fields share: whether they can be used, and how they look meanwhile.</summary>
public abstract class Widget : Component, IPressable, IReleasable, IHoverable
{
    const float Depth = 4;

    static readonly PerRun<SceneEvent<Widget>> AnyUsed = new(() => new());

    bool over, pressed, down;
    Tween? sinking;

    /// <summary>Raised each time the player uses a widget, before its own event: for the sounds that all of a kind share.</summary>
    public static SceneEvent<Widget> Used => AnyUsed.Value;

    /// <summary>Whether the player may use it; switched off altogether (<see cref="Component.On"/>) it hears nothing at all.</summary>
    public bool Interactable { get; set { field = value; Refresh(); } } = true;

    /// <summary>The text on it. If none is named, the text that the drawing calls after it: t-play for play.</summary>
    public Label? Label { get; set; }

    /// <summary>Shown in place of its own picture while the pointer is over it, while it is pressed, and while it is switched off. Without them it glows, sinks and turns pale.</summary>
    public SceneObject? Over { get; set; }
    public SceneObject? Down { get; set; }
    public SceneObject? Off { get; set; }

    /// <summary>Whether it glows and sinks under the pointer. If nothing is said, what lies on a canvas does, while spots in a scene give nothing away.</summary>
    public bool? Lively { get; set; }

    /// <summary>It is to be found: it never glows, and the cursor stays an arrow over it.</summary>
    public bool Discreet { get; set; }

    bool IPointerHandler.ShowsHand => Usable && !Discreet;

    /// <summary>Can be used now, its groups asked too.</summary>
    public bool Usable => Active && Interactable && !InDisabledGroup;

    /// <summary>Drawn beside the widget, but parts of it: they go where it goes.</summary>
    private protected virtual IEnumerable<SceneObject?> Parts => [Over, Down, Off, Label.Alive()?.Object];

    /// <summary>What glows while the pointer is over it.</summary>
    private protected virtual SceneObject Lights => Object;

    private protected virtual bool Sinks => true;
    private protected virtual bool Pales => true;

    /// <summary>What is shown in place of its own picture at present, if anything is.</summary>
    private protected virtual SceneObject? Look => !Interactable ? Off : !Usable ? null : down ? Down : over ? Over : null;

    bool InDisabledGroup
    {
        get
        {
            for (var at = Object; at is not null; at = at.Parent)
                if (at.Get<Group>() is { Interactable: false, Active: true }) return true;
            return false;
        }
    }

    internal override void Assemble()
    {
        Label ??= Object.Id is { } id ? Object.Parent?.Find($"t-{id}")?.Get<Label>() : null;
        foreach (var part in Parts) Object.TakeIn(part);
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnDisabled()
    {
        over = pressed = down = false;
        sinking?.Kill();
        Sunk = 0;
        if (Lights.Get<Picture>() is { } picture) picture.Lit = false;
    }

    /// <summary>Brings the look in line with what may be done with the widget now.</summary>
    internal virtual void Refresh()
    {
        if (!Active) return;
        Assemble();
        bool usable = Usable, lively = Lively ?? !Discreet && Object.GetInParents<Canvas>() is not null;
        var look = Look.Alive();
        foreach (var other in new[] { Over, Down, Off })
            if (other.Alive() is { } shown) shown.Shown = ReferenceEquals(shown, look);
        if (Object.Get<Picture>() is { } own) own.Replaced = look is not null;
        if (Lights.Get<Picture>() is { } picture) picture.Lit = usable && lively && over && !down;
        Object.Pale = lively && Pales && !usable && Off is null;
        Sink(usable && lively && down && Sinks);
    }

    /// <summary>Tells everybody who listens to all widgets that the player used this one.</summary>
    private protected void TellUsed()
    {
        Object.GetInParents<PageKeys>()?.NoteUsed();
        Used.Raise(this);
    }

    void Sink(bool deep)
    {
        float depth = deep ? Depth : 0;
        if (Sunk == depth && sinking is null or { Done: true }) return;
        sinking?.Kill();
        sinking = Object.Tween(() => Sunk, v => Sunk = v, depth, deep ? 0.05f : 0.12f).With(deep ? Ease.OutQuad : Ease.OutBack).InRealTime();
    }

    // A pressed look of its own is drawn sunk already; only the text has to follow.
    float Sunk
    {
        get => (Down is null ? Object : Label.Alive()?.Object)?.Sunk ?? 0;
        set
        {
            if ((Down is null ? Object : Label.Alive()?.Object) is { } thing) thing.Sunk = value;
        }
    }

    private protected virtual void OnPressed(PointerEvent e) { }

    void IPressable.OnPress(PointerEvent e)
    {
        pressed = down = true;
        Refresh();
        if (Usable) OnPressed(e);
    }

    void IPressable.OnPressLost(PointerEvent e) => Let();
    void IReleasable.OnRelease(PointerEvent e) => Let();

    void IHoverable.OnEnter(PointerEvent e)
    {
        (over, down) = (true, pressed);
        Refresh();
    }

    void IHoverable.OnLeave(PointerEvent e)
    {
        over = down = false;
        Refresh();
    }

    void Let()
    {
        pressed = down = false;
        Refresh();
    }
}
