/*
 * Carries one object between the scene and the solver. In each step Forces fills Parts, then calls
 * Reshape, Prepare, the solver's own step and Finish, in this order. The fields at and turn keep
 * the place last agreed on: Prepare tells by them whether the object was moved since, and Finish
 * renews them with what the solver has made of it. The scene counts in degrees, the solver in
 * radians.
 */
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using CircleShape = nkast.Aether.Physics2D.Collision.Shapes.CircleShape;
using PolygonShape = nkast.Aether.Physics2D.Collision.Shapes.PolygonShape;
using Rigid = nkast.Aether.Physics2D.Dynamics.Body;
using SolidShape = nkast.Aether.Physics2D.Collision.Shapes.Shape;

namespace Zeza.Engine;

/// <summary>One solid thing in the solver: an object with a body and all its colliders, or a collider that scripts move.</summary>
internal sealed class Mover(SceneObject thing, Body? body, Rigid rigid)
{
    // What moves further than this within a step was put there, it didn't travel.
    const float Leap = 1;

    // Shapes with more corners are cut.
    const int MostCorners = 8;

    readonly List<(Collider Collider, Outline Shape)> shaped = [];
    readonly List<Outline> seen = [];
    Vec at;
    float turn;
    bool placed, travels;

    public Body? Body => body;
    public Rigid Rigid => rigid;
    public List<Collider> Parts { get; } = [];

    bool Falls => body is { Kind: BodyKind.Dynamic };

    public static Vec ToVec(Vector2 v) => new(v.X, v.Y);
    static Vector2 From(Vec v) => new(v.X, v.Y);

    /// <summary>Makes the solver's shapes anew if the colliders or their sizes have changed.</summary>
    public void Reshape()
    {
        // A collider hands out the same outline until its place or shape changes, so comparing
        // references is enough.
        if (Parts.Count == seen.Count && Parts.Zip(seen).All(p => ReferenceEquals(p.First.Outline, p.Second))) return;
        seen.Clear();
        seen.AddRange(Parts.Select(c => c.Outline));
        var wanted = Parts.ConvertAll(c => (c, c.Outline.From(thing.WorldAt, thing.WorldTurn)));
        // Movement alone makes new outlines, but seen from the object their shapes stay alike;
        // then the fixtures are kept.
        if (wanted.Count == shaped.Count && wanted.Zip(shaped).All(p => p.First.c == p.Second.Collider && p.First.Item2.IsLike(p.Second.Shape))) return;
        shaped.Clear();
        shaped.AddRange(wanted);
        while (rigid.FixtureList.Count > 0) rigid.Remove(rigid.FixtureList[0]);
        // Spreads the mass over the area: mass 2 on areas 1 and 3 gives density 0.5, thus 0.5 and
        // 1.5. The lower bound avoids dividing by zero.
        float density = (body?.Mass ?? 1) / MathF.Max(0.0001f, shaped.Sum(s => s.Shape.Area));
        foreach (var (collider, shape) in shaped)
            foreach (var part in Fixtures(shape, density))
            {
                var fixture = rigid.CreateFixture(part);
                // Forces reads the collider from here when the solver reports a meeting or
                // parting.
                fixture.Tag = collider;
            }
    }

    /// <summary>
    /// Cuts a part into a fan round its first corner, which takes convex parts. Of ten corners, the
    /// first shape gets 0 to 7, the second 0, 7, 8 and 9.
    /// </summary>
    static IEnumerable<SolidShape> Fixtures(Outline outline, float density)
    {
        if (outline.Round) yield return new CircleShape(outline.Radius, density) { Position = From(outline.Middle) };
        foreach (var part in outline.Parts)
            for (int i = 1; i < part.Length - 1; i += MostCorners - 2)
                yield return new PolygonShape(new Vertices(part[i..Math.Min(i + MostCorners - 1, part.Length)].Prepend(part[0]).Select(From)), density);
    }

    public void Prepare(float seconds, Vec gravity)
    {
        rigid.BodyType = body?.Kind switch
        {
            BodyKind.Dynamic => BodyType.Dynamic,
            BodyKind.Static => BodyType.Static,
            _ => BodyType.Kinematic,
        };
        Follow(seconds);
        if (body is not null) Take(body, seconds, gravity);
        foreach (var fixture in rigid.FixtureList) (fixture.Restitution, fixture.Friction) = (body?.Bounce ?? 0, body?.Friction ?? 0.4f);
    }

    /// <summary>Goes where scripts have put the object: what they move step by step pushes others along.</summary>
    void Follow(float seconds)
    {
        // The remainder gives the shorter way round: from 350 to 10 degrees it is 20, not -340.
        Vec wantedAt = thing.WorldAt, way = wantedAt - at;
        float wantedTurn = thing.WorldTurn, round = MathF.IEEERemainder(wantedTurn - turn, 360);
        bool moved = way.Length > 0.0001f || MathF.Abs(round) > 0.001f;
        travels = placed && moved && !Falls && way.Length < Leap;
        if (travels)
        {
            // A way of 0.1 in 0.02 seconds becomes a speed of 5, which the solver can pass on to
            // what is hit.
            rigid.LinearVelocity = From(way / seconds);
            rigid.AngularVelocity = round / seconds * MathF.PI / 180;
        }
        else if (moved || !placed)
        {
            // Sets it down at rest; for a body, Take then puts in the body's own speed.
            rigid.SetTransform(From(wantedAt), wantedTurn * MathF.PI / 180);
            (rigid.LinearVelocity, rigid.AngularVelocity) = (new(), 0);
        }
        else if (body is null) (rigid.LinearVelocity, rigid.AngularVelocity) = (new(), 0);
        (at, turn, placed) = (wantedAt, wantedTurn, true);
    }

    void Take(Body body, float seconds, Vec gravity)
    {
        rigid.FixedRotation = body.FreezeTurn;
        rigid.IgnoreGravity = true;
        rigid.LinearDamping = body.Drag;
        rigid.SleepingAllowed = false;
        // The speed from Follow has to stand, or the object wouldn't arrive where it was put.
        if (travels) return;
        if (Falls) body.Velocity += gravity * body.GravityScale * seconds;
        Hold(body);
        (rigid.LinearVelocity, rigid.AngularVelocity) = (From(body.Velocity), body.FreezeTurn ? 0 : body.Spin * MathF.PI / 180);
    }

    static void Hold(Body body) => body.Velocity = new Vec(body.FreezeX ? 0 : body.Velocity.X, body.FreezeY ? 0 : body.Velocity.Y);

    /// <summary>Puts the object where the solver has brought it.</summary>
    public void Finish()
    {
        if (travels || body is null || body.Kind == BodyKind.Static)
        {
            // Speeds bring it there only roughly, and a static body not at all, so the exact place
            // is set.
            if (travels) rigid.SetTransform(From(at), turn * MathF.PI / 180);
            return;
        }
        var now = ToVec(rigid.Position);
        now = new Vec(body.FreezeX ? at.X : now.X, body.FreezeY ? at.Y : now.Y);
        float turned = rigid.Rotation * 180 / MathF.PI;
        if (now != at) thing.WorldAt = now;
        if (MathF.Abs(MathF.IEEERemainder(turned - turn, 360)) > 0.0005f) thing.WorldTurn = turned;
        (at, turn) = (thing.WorldAt, thing.WorldTurn);
        // The solver may have moved it along a frozen axis, so it is put back.
        if (body.FreezeX || body.FreezeY) rigid.SetTransform(From(now), rigid.Rotation);
        (body.Velocity, body.Spin) = (ToVec(rigid.LinearVelocity), rigid.AngularVelocity * 180 / MathF.PI);
        Hold(body);
    }
}
