namespace Zeza.Engine;

/// <summary>The mouse or the fingers: hosts and tests move it, components are told, scripts may ask.</summary>
public sealed class Pointer
{
    const int Mouse = 0;

    // A second press so soon and so near belongs to the first.
    const double DoubleSeconds = 0.4;
    const float DoubleReach = 30;

    // In frames.
    const int LooksUpEvery = 15;

    enum Doing { Move, Press, Release, Cancel, Turn }

    readonly record struct Input(Doing Doing, Vec At, int Touch, float Wheel);

    readonly List<Input> waiting = [];
    readonly List<Touch> touches = [], holding = [];
    int dozed;
    (Vec At, double Time) lastPress = (default, double.NegativeInfinity);
    PageKeys? lastPage;

    internal Pointer(Stage stage) => (Stage, Search) = (stage, new HitSearch(stage));

    /// <summary>A pointer went down, on this object or on nothing: whoever is open may close.</summary>
    internal event Action<SceneObject?>? Landed;

    internal Stage Stage { get; }
    internal HitSearch Search { get; }

    /// <summary>Where the pointer is on the screen, in canvas units, (0, 0) in the middle.</summary>
    public Vec At { get; private set; }

    /// <summary>The same point in the world, as the scene's own view shows it.</summary>
    public Vec World => Stage.Sight.Main.ToWorld(At);

    /// <summary>Went down in this frame, and no blocker swallowed it.</summary>
    public bool WentDown { get; private set; }

    /// <summary>Went down in this frame, whoever took the press.</summary>
    public bool Touched { get; private set; }

    /// <summary>The last press was the second one of a double tap.</summary>
    public bool IsDoublePress { get; private set; }

    /// <summary>Whether a press there would now be the second one of a double tap. A third one begins anew.</summary>
    public bool WouldBeDouble(Vec at) => !IsDoublePress && Stage.Time.RealNow - lastPress.Time < DoubleSeconds && Vec.Distance(at, lastPress.At) < DoubleReach;

    /// <summary>Is down, and no blocker swallowed the press.</summary>
    public bool Held { get; private set; }

    /// <summary>Drags something, and no blocker swallowed the press.</summary>
    public bool Drags => touches.Exists(t => t.Drags);

    /// <summary>Was lifted in this frame, and no blocker had swallowed the press.</summary>
    public bool WentUp { get; private set; }

    /// <summary>Where the fingers are that touch the screen now; a pressed mouse counts as one.</summary>
    public IReadOnlyList<Vec> Touches => [.. touches.Where(t => t.Down).Select(t => t.At)];

    /// <summary>How far the wheel was turned in this frame; up is positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>Whether the mouse rests on something that asks to be pressed.</summary>
    public bool ShowsHand => touches.Find(t => t.Id == Mouse) is { ShowsHand: true };

    /// <summary>What a press on a point of the screen would meet; none where there is nothing, or a blocker.</summary>
    /// <param name="without">Are looked through, with all below them.</param>
    public SceneObject? Under(Vec at, params ReadOnlySpan<SceneObject?> without) => Search.At(at, without) is { Blocked: false } hit ? hit.Object : null;

    /// <summary>The same for several points at once.</summary>
    public SceneObject?[] Under(ReadOnlySpan<Vec> places) => Array.ConvertAll(Search.At(places), hit => hit is { Blocked: false } met ? met.Object : null);

    /// <summary>Set by a host while the mouse rests: what comes to lie under it is noticed ten times a second.</summary>
    internal bool Dozes { get; set; }

    /// <summary>The host's side: what happens here is told to components in the next frame. The mouse is touch 0, fingers have other numbers.</summary>
    public void Move(Vec at, int touch = Mouse)
    {
        // A quick mouse reports many places a frame; only the last one matters.
        if (waiting is [.., { Doing: Doing.Move } last] && last.Touch == touch) waiting.RemoveAt(waiting.Count - 1);
        waiting.Add(new Input(Doing.Move, at, touch, 0));
    }

    public void Press(Vec at, int touch = Mouse) => waiting.Add(new Input(Doing.Press, at, touch, 0));
    public void Release(Vec at, int touch = Mouse) => waiting.Add(new Input(Doing.Release, at, touch, 0));

    /// <summary>The system took the touch for a gesture of its own: it ends, but it was no tap and nothing is dropped.</summary>
    public void Cancel(Vec at, int touch = Mouse) => waiting.Add(new Input(Doing.Cancel, at, touch, 0));

    public void Turn(Vec at, float wheel) => waiting.Add(new Input(Doing.Turn, at, Mouse, wheel));

    internal void Step()
    {
        WentDown = WentUp = Touched = false;
        Wheel = 0;
        holding.Clear();
        foreach (var touch in touches)
            if (touch.Down) holding.Add(touch);
        var inputs = waiting.ToArray();
        waiting.Clear();
        foreach (var input in inputs) Take(input);
        foreach (var touch in holding)
            if (touch.Down) touch.Hold();
        if (inputs.Length == 0 && (!Dozes || ++dozed % LooksUpEvery == 0)) touches.Find(t => t.Id == Mouse)?.Hover();
    }

    internal void Land(SceneObject? on) => Landed?.Invoke(on);

    /// <summary>Notes which page a press has met. The second half of a double press is too late for another one than the first has met.</summary>
    internal bool ComesLate(PageKeys? page)
    {
        bool isOther = !ReferenceEquals(page, lastPage); // one that is destroyed would equal none
        lastPage = page;
        return IsDoublePress && isOther;
    }

    void Take(Input input)
    {
        var touch = touches.Find(t => t.Id == input.Touch);
        if (touch is null) touches.Add(touch = new Touch(this, input.Touch));
        At = input.At;
        touch.Move(input.At);
        switch (input.Doing)
        {
            case Doing.Press:
                NoteDouble();
                touch.Press();
                Touched = true;
                WentDown |= !touch.Swallowed;
                break;
            case Doing.Release or Doing.Cancel when touch.Down:
                WentUp |= !touch.Swallowed;
                touch.Release(counts: input.Doing == Doing.Release);
                break;
            case Doing.Turn:
                Wheel += input.Wheel;
                touch.Turn(input.Wheel);
                break;
        }
        if (input.Doing is Doing.Release or Doing.Cancel && touch.Id != Mouse)
        {
            touch.Leave();
            touches.Remove(touch);
        }
        Held = touches.Exists(t => t.Down && !t.Swallowed);
    }

    void NoteDouble()
    {
        IsDoublePress = WouldBeDouble(At);
        lastPress = (At, Stage.Time.RealNow);
    }
}
