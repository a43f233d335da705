/*
 * Runs bodies through short stretches of simulated time and compares where they end with values
 * worked out by hand. Box and Ball place colliders in world units, 64 canvas units to one, and
 * Ball adds an Ear that records contacts and triggers in order. Test.Play lets time pass, while
 * changes made between two calls stand for what scripts do. The ranges leave room for the steps of
 * the simulation.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class BodyTests
{
    sealed class Ear : Component, IKnocked, ITriggered
    {
        public List<string> Heard = [];
        /// <summary>
        /// The normal points from the other thing towards this one, so a floor gives a Y near 1.
        /// Above 0.9 means a slope of less than about 26 degrees.
        /// </summary>
        public void OnContact(Contact contact) => Heard.Add($"{contact.Other.Object.Name} {(contact.Normal.Y > 0.9f ? "below" : "aside")}");
        public void OnContactEnd(Collider other) => Heard.Add($"{other.Object.Name} parts");
        public void OnTriggerEnter(Collider other) => Heard.Add($"in {other.Object.Name}");
    }

    static SceneObject Box(Scene scene, string name, Vec at, float width = 1, float height = 1)
    {
        // At is the middle: a box of height 1 at y -3 has its top at -2.5.
        var box = new SceneObject(scene, name) { WorldAt = at, Size = new Vec(width, height) * 64 };
        box.Add<BoxCollider>();
        return box;
    }

    /// <summary>
    /// The radius is 0.5, so a ball at rest has its middle half a unit above the floor.
    /// </summary>
    static (Body Body, Ear Ear) Ball(Scene scene, Vec at)
    {
        var ball = new SceneObject(scene, "ball") { WorldAt = at, Size = new(64, 64) };
        ball.Add<CircleCollider>();
        return (ball.Add<Body>(), ball.Add<Ear>());
    }

    [Fact]
    public void A_ball_falls_through_a_gate_onto_the_floor_and_off_when_the_floor_goes()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var floor = Box(scene, "floor", new(0, -3), 10);
        Box(scene, "gate", new(0, 0)).Get<BoxCollider>()!.Trigger = true;
        var (body, ear) = Ball(scene, new(0, 2));

        test.Play(0.5f);
        Assert.InRange(body.Object.WorldAt.Y, 0.6f, 0.9f); // 2 - 9.81 / 2 * 0.5²
        test.Play(2);
        // The floor's top is at -2.5, plus the radius of 0.5.
        Assert.Equal(-2, body.Object.WorldAt.Y, 0.03f);
        Assert.InRange(body.Velocity.Length, 0, 0.01f);
        // With time halted, losing the floor must not move the ball; it falls once time runs
        // again. From -2 it would reach about -3.2 in half a second.
        test.Stage.Time.Scale = 0;
        floor.Hide();
        test.Play(0.2f);
        Assert.Equal(-2, body.Object.WorldAt.Y, 0.03f);
        test.Stage.Time.Scale = 1;
        test.Play(0.5f);
        Assert.True(body.Object.WorldAt.Y < -2.5f);
        // The gate is heard once and doesn't hold the ball up. Ear has no method for leaving a
        // trigger, so that leaves no entry.
        Assert.Equal(["in gate", "floor below", "floor parts"], ear.Heard);
    }

    [Fact]
    public void Scripts_may_push_place_freeze_and_stop_a_body()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var (body, ear) = Ball(scene, new(0, 0));
        (body.GravityScale, body.Mass) = (0, 2);
        // Pushes add up and are divided by the mass: (1 + 3) / 2 gives a speed of 2, thus x = 2
        // after a second without gravity.
        body.Push(new(1, 0));
        body.Push(new(3, 0));
        test.Play(1);
        Assert.Equal(2, body.Object.WorldAt.X, 0.01f);

        body.Object.WorldAt = new(-5, 0);
        // Holds x at -5 in spite of the speed of 3, while y still moves by 1.
        body.FreezeX = true;
        body.Velocity = new(3, 1);
        test.Play(1);
        Assert.Equal(-5, body.Object.WorldAt.X, 0.001f);
        Assert.Equal(1, body.Object.WorldAt.Y, 0.01f);

        // The body had a speed of 1 upwards; as a static one it stays where it is.
        body.Kind = BodyKind.Static;
        test.Play(0.5f);
        Assert.Equal(1, body.Object.WorldAt.Y, 0.01f);
        Assert.Empty(ear.Heard);
    }

    [Fact]
    public void What_a_script_turns_takes_along_what_lies_on_it()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var plank = Box(scene, "plank", new(0, -1), 6, 0.5f);
        // The plank's top is at -1 + 0.25 = -0.75, so the ball starts just touching it.
        var (body, _) = Ball(scene, new(1.5f, -0.25f));
        test.Play(0.5f);
        for (int i = 0; i < 60; i++)
        {
            // Sixty turns of half a degree make 30. The right end rises, lifting the ball and
            // making it roll left.
            plank.Turn += 0.5f;
            test.Stage.Frame();
        }
        Assert.True(body.Object.WorldAt.X < 1.2f, "it rolls down to the left");
        // Measured in the plank's own units: half its height is 16 and the radius 32, so a ball
        // lying on it is at 48. Below 40 it would have sunk in.
        Assert.True(plank.FromWorld(body.Object.WorldAt).Y > 40, "and stays above the plank");
        Assert.Equal(30, plank.Turn, 0.001f);
    }

    [Theory]
    [InlineData(0.9f, true)]
    [InlineData(0, false)]
    public void A_box_comes_to_lie_as_steep_as_its_floor_and_stays_unless_it_is_smooth(float friction, bool stays)
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        // A slope of 15 degrees needs a friction of about 0.27 to hold a box.
        Box(scene, "floor", new(0, -1), 20).Turn = 15;
        var box = Box(scene, "box", new(0, 0.7f));
        box.Add<Body>().Friction = friction;
        test.Play(1.5f);
        Assert.Equal(15, box.Turn, 0.5f);
        Assert.Equal(stays, box.WorldAt.X > -0.5f);
    }

    [Theory]
    [InlineData(0, -2)]
    [InlineData(1, 0.6f)]
    public void A_ball_springs_back_as_far_as_its_bounce_lets_it(float bounce, float height)
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        Box(scene, "floor", new(0, -3), 10);
        var (body, _) = Ball(scene, new(0, 1));
        (body.Bounce, body.Spin) = (bounce, 40);
        test.Play(0.5f);
        // Read while the ball is still in the air, so the floor can't have changed its spin: 40
        // degrees a second for half a second.
        Assert.Equal(20, body.Object.Turn, 0.5f);
        test.Play(0.95f); // Down in 0.78 seconds, and nearly as long up again.
        // Without bounce it lies at -2. With full bounce it has risen for about 0.67 seconds and
        // is near 0.9, within the range around 0.6.
        Assert.Equal(height, body.Object.WorldAt.Y, 0.5f);
    }
}
