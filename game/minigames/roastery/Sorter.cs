/*
 * Builds a playable stage from a StageLayout by copying templates. Build lays chutes, slides and
 * rails, then the wheels, whose gates it locks and chains, and last the beans and tins. It fills
 * the lists of the Manager and its Cannon, but starts nothing: the caller does that with
 * resetGame.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>The parts of Albin's sorter, which it puts together as a stage's layout says.</summary>
public sealed class Sorter : Component
{
    const float LinkLength = 14, RailOverhang = 40, RailBelow = 67;

    public required Template Frame, Wheel, Tin, Slide, Chute, Rail, ChainLink, Bean, WaitingBean, Blast;

    /// <summary>For each colour, its bean and the tin with the same sign.</summary>
    public List<Image> Beans = [], Tins = [];

    /// <summary>
    /// A layout's colour is used as an index into both lists.
    /// </summary>
    public override IEnumerable<string> Check() =>
        Beans.Count == StageLayout.Colours && Tins.Count == StageLayout.Colours ? [] : ["expected a bean and a tin of each colour"];

    public Manager Build(StageLayout layout, ZezaBallBinManager game) => Frame.Copy<Manager>(Object, frame =>
    {
        var stage = frame.Get<Manager>()!;
        (stage.mainManager, stage.BallSpamDelayTime) = (game, layout.Delay);
        foreach (var chute in layout.Chutes) Span(Chute, chute.From, chute.To, stage.Parts);
        foreach (var slide in layout.Slides) Span(Slide, slide.From, slide.To, stage.Parts);
        foreach (var wheel in layout.Wheels.Where(wheel => wheel.Travel != 0)) LayRail(wheel, stage.Parts);
        stage.allWheels.AddRange(layout.Wheels.Select(wheel => Place(Wheel, wheel, stage.Parts).Get<Wheel>()!));
        // Locks and links name a wheel by its place in the layout, so allWheels has to be filled,
        // in that order, before they are handled.
        Gate GateOf(int wheel, bool left) => stage.allWheels[wheel].Gate(left);
        foreach (var locked in layout.Locks) GateOf(locked.Wheel, locked.Left).Lock();
        foreach (var link in layout.Links) Chain(GateOf(link.Wheel, link.Left), GateOf(link.Other, link.Left), stage.Parts);
        foreach (int colour in layout.Beans) AddBean(colour, stage);
        foreach (var tin in layout.Tins)
        {
            var bucket = Place(Tin, tin, stage.Parts).Get<Bucket>()!;
            (bucket.colorCode, bucket.Label.Image) = (tin.Colour, Tins[tin.Colour]);
            stage.allBuckets.Add(bucket);
        }
    });

    void AddBean(int colour, Manager stage)
    {
        // The bean goes among the stage's parts, where its place can be compared with a wheel's.
        // Its likeness belongs to the hopper, which moves it in its own coordinates.
        var ball = Bean.Copy<Ball>(stage.Parts);
        ball.colorCode = colour;
        ball.BlastEffect = Blast.Copy(stage.Object);
        ball.Waiting = WaitingBean.Copy(stage.cannon.Object);
        ball.Look.Image = ball.Waiting.Get<Picture>()!.Image = Beans[colour];
        // The order of adding is the order of the throws.
        stage.cannon.Balls.Add(ball);
    }

    void LayRail(StageLayout.Part wheel, SceneObject parent)
    {
        // Travel may be negative, hence the absolute value for the length. A wheel at 100 with a
        // travel of -80 gets a rail from -20 to 140, which is its way and 40 more at each end.
        var middle = wheel.At + new Vec(wheel.Travel / 2, -RailBelow);
        var half = Vec.Right * (MathF.Abs(wheel.Travel) / 2 + RailOverhang);
        Span(Rail, middle - half, middle + half, parent);
    }

    static SceneObject Place(Template template, StageLayout.Part part, SceneObject parent) =>
        template.Copy(parent, copy => (copy.At, copy.Get<Traveller>()!.Travel) = (part.At, part.Travel));

    /// <summary>
    /// Only the length is stretched, so a template has to lie along its X axis. From (0, 0) to (30,
    /// 40) the middle is (15, 20) and the length 50.
    /// </summary>
    static void Span(Template template, Vec from, Vec to, SceneObject parent) => template.Copy(parent, copy =>
    {
        copy.At = (from + to) / 2;
        copy.Turn = (to - from).Angle;
        copy.Size = new Vec((to - from).Length, copy.Size.Y);
    });

    void Chain(Gate one, Gate other, SceneObject parent)
    {
        // Noted on both gates, so that either one opens the other.
        one.linkedGates.Add(other);
        other.linkedGates.Add(one);
        // The eyes sit in different wheels, so both are brought into the coordinates in which Span
        // places its copies.
        Vec from = parent.FromWorld(one.Eye.WorldAt), to = parent.FromWorld(other.Eye.WorldAt);
        // The one added leaves a link even for no distance, and so no division by zero. A distance
        // of 100 gives 8 links.
        int links = (int)(Vec.Distance(from, to) / LinkLength) + 1;
        // The sag is nothing at the ends and greatest in the middle, where 8 links hang 14 lower.
        Vec Along(float share) => Vec.Lerp(from, to, share) + Vec.Down * (links * 7 * share * (1 - share));
        // Each link reaches 0.15 of its share beyond both ends, so neighbours overlap.
        for (float link = 0; link < links; link++) Span(ChainLink, Along((link - 0.15f) / links), Along((link + 1.15f) / links), parent);
    }
}
