using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;

namespace Zeza.Engine;

/// <summary>Moves the bodies of a stage, and keeps solid things apart. Without a body nothing is done.</summary>
internal sealed class Forces
{
    readonly record struct Knock(Collider A, Collider B, Contact? Meeting);

    readonly World world = new(new Vector2());
    readonly Dictionary<SceneObject, Mover> movers = [];
    readonly List<Knock> knocks = [];

    public List<Body> Bodies { get; } = [];

    /// <summary>World units a second, each second.</summary>
    public Vec Gravity { get; set; } = new(0, -9.81f);

    /// <summary>Whether there is a body, or one that has to be cleared away.</summary>
    public bool AreNeeded => Bodies.Count > 0 || movers.Count > 0;

    public void Step(float seconds, List<Collider> present)
    {
        Gather(Bodies.Count == 0 ? [] : present);
        foreach (var mover in movers.Values) mover.Prepare(seconds, Gravity);
        world.Step(seconds);
        foreach (var mover in movers.Values) mover.Finish();
        Tell();
    }

    /// <summary>Brings the solid things in line with what is there now.</summary>
    void Gather(List<Collider> present)
    {
        foreach (var mover in movers.Values) mover.Parts.Clear();
        foreach (var body in Bodies) MoverOf(body.Object, body);
        foreach (var collider in present)
        {
            if (collider.Trigger) continue;
            var body = Body.Of(collider);
            MoverOf(body?.Object ?? collider.Object, body).Parts.Add(collider);
        }
        foreach (var (thing, mover) in movers)
        {
            if (mover.Body is { Active: true } || mover.Body is null && mover.Parts.Count > 0) mover.Reshape();
            else
            {
                world.Remove(mover.Rigid);
                movers.Remove(thing);
            }
        }
    }

    Mover MoverOf(SceneObject thing, Body? body)
    {
        if (movers.TryGetValue(thing, out var known) && ReferenceEquals(known.Body, body)) return known;
        if (known is not null) world.Remove(known.Rigid);
        var rigid = world.CreateBody(new(), 0, BodyType.Static);
        rigid.OnCollision += NoteMeeting;
        rigid.OnSeparation += NoteParting;
        return movers[thing] = new Mover(thing, body, rigid);
    }

    // Both bodies report each meeting; the one of the first fixture counts.
    bool NoteMeeting(Fixture mine, Fixture other, SolverContact contact)
    {
        if (mine != contact.FixtureA) return true;
        contact.GetWorldManifold(out var normal, out var points);
        var speed = Mover.ToVec(mine.Body.LinearVelocity - other.Body.LinearVelocity);
        var (a, b) = ((Collider)mine.Tag, (Collider)other.Tag);
        // The solver's normal runs from the first to the second; a contact's points towards whoever is told.
        knocks.Add(new Knock(a, b, new Contact(a, b, Mover.ToVec(points[0]), -Mover.ToVec(normal), speed)));
        return true;
    }

    void NoteParting(Fixture mine, Fixture other, SolverContact contact)
    {
        if (mine == contact.FixtureA) knocks.Add(new Knock((Collider)mine.Tag, (Collider)other.Tag, null));
    }

    /// <summary>Scripts hear of it after the step: they may move, hide and destroy what they like.</summary>
    void Tell()
    {
        var told = knocks.ToArray();
        knocks.Clear();
        foreach (var (a, b, meeting) in told)
        {
            Tell(a, b, meeting);
            Tell(b, a, meeting is { } m ? new Contact(b, a, m.At, -m.Normal, -m.Speed) : null);
        }
    }

    static void Tell(Collider mine, Collider other, Contact? meeting)
    {
        foreach (var listener in Triggers.Listeners<IKnocked>(mine).ToArray())
            Guard.Run(listener, () =>
            {
                if (meeting is { } contact) listener.OnContact(contact);
                else listener.OnContactEnd(other);
            });
    }
}
