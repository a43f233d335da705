using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>The contact in its maze: it picks up signs, each opens the next lock, and the last way leads out. Sits on the ball.</summary>
public sealed class BallMagnet : PuzzleFamily, IKnocked, ITriggered
{
    /// <summary>A ball that lies at a lock bounces on, but is refused once.</summary>
    const double Bounce = 0.6;

    Vec startPos;
    double touched;

    public required Body rb;

    /// <summary>One that is shown still blocks.</summary>
    public List<SceneObject> locksOpen = [];

    /// <summary>For each lock the sign that lies in the maze, and its look on the ball.</summary>
    [AsLongAs(nameof(locksOpen))] public List<SceneObject> colliderSymbols = [];
    [AsLongAs(nameof(locksOpen))] public List<SceneObject> magnetSymbols = [];

    public required Collider Exit;

    public SceneEvent OnPickedUp = new(), OnLockOpened = new(), OnLockRefused = new();

    /// <summary>Signs that were picked up and not delivered yet.</summary>
    public int winCount { get; private set; }

    protected override void SetUp() => startPos = Object.At;

    protected override void SetBack()
    {
        foreach (var thing in locksOpen.Concat(colliderSymbols)) thing.Show();
        magnetSymbols.ForEach(sign => sign.Hide());
        winCount = 0;
        Object.At = startPos;
        rb.Kind = BodyKind.Dynamic;
        rb.Velocity = Vec.Zero;
    }

    protected override void LayOutSolved()
    {
        foreach (var thing in locksOpen.Concat(colliderSymbols).Concat(magnetSymbols)) thing.Hide();
        (rb.Velocity, rb.Kind) = (Vec.Zero, BodyKind.Static);
        Object.WorldAt = Exit.Object.WorldAt;
    }

    /// <summary>Gives the ball a push, if it may move.</summary>
    internal void Push(Vec force)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        rb.Push(force);
    }

    // It rolls on while a page lies over the maze, and what it meets then counts.
    void ITriggered.OnTriggerEnter(Collider other)
    {
        if (!IsWin && other == Exit) Solve();
    }

    void IKnocked.OnContact(Contact contact)
    {
        if (IsWin) return;
        var thing = contact.Other.Object;
        if (colliderSymbols.IndexOf(thing) is not -1 and var sign) PickUp(sign);
        else if (locksOpen.Contains(thing)) Try(thing);
    }

    void PickUp(int sign)
    {
        colliderSymbols[sign].Hide();
        magnetSymbols[sign].Show();
        winCount++;
        OnPickedUp.Raise();
    }

    void Try(SceneObject touchedLock)
    {
        if (winCount != 1)
        {
            bool bounces = Stage.Time.Now - touched < Bounce;
            touched = Stage.Time.Now;
            if (bounces) return;
            Refuse(touchedLock);
            OnLockRefused.Raise();
            return;
        }
        locksOpen.Find(gate => gate.Shown)!.Hide();
        magnetSymbols.ForEach(sign => sign.Hide());
        winCount = 0;
        OnLockOpened.Raise();
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        LayOutSolved();
    }
}
