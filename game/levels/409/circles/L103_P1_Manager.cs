/*
 * Shifts the stars of a circle by one place for each button press. Each star's Point says where it
 * stands; the places don't know their stars, so StarOn searches for them. Turn first gives all
 * stars of the circle their new Points and then glides them there. A shift only permutes the stars
 * of its circle, so each place keeps exactly one if the start layout gave it one, which Check
 * tests.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Quilarane.Level_14.Puzzle_2;

/// <summary>Five circles that share some of their stars: the first four want one family each, and the bright stars their marked places.</summary>
public sealed class L103_P1_Manager : PuzzleFamily
{
    const int FamilyCircles = 4;

    // Of each circle, clockwise.
    public List<L103_P1_Point> CirclePoint1 = [], CirclePoint2 = [], CirclePoint3 = [], CirclePoint4 = [], CirclePoint5 = [];

    /// <summary>The marked places.</summary>
    public List<L103_P1_Point> winPoints = [];

    public List<L103_P1_Star> allStars = [];
    public List<L103_P1_ButtonRot> buttons = [];

    /// <summary>In world units a second.</summary>
    public required float moveSpeed;

    List<L103_P1_Point>[] Circles => [CirclePoint1, CirclePoint2, CirclePoint3, CirclePoint4, CirclePoint5];

    protected override float EndSeconds => 0;
    /// <summary>
    /// The fifth circle isn't tested for a family; it matters only through its shared or marked
    /// places.
    /// </summary>
    protected override bool IsSolved =>
        Circles.Take(FamilyCircles).All(circle => circle.TrueForAll(point => StarOn(point).id == StarOn(circle[0]).id))
        && winPoints.TrueForAll(point => StarOn(point).dir == point.dir);

    L103_P1_Star StarOn(L103_P1_Point point) => allStars.Find(star => star.Point == point)!;

    protected override void SetUp()
    {
        foreach (var button in buttons) button.Object.Get<Button>()!.Pressed += () => Press(button);
    }

    protected override void SetBack()
    {
        LayOut(star => star.startPos);
        buttons.ForEach(button => button.Rest());
    }

    protected override void LayOutSolved() => LayOut(star => star.targetPos);

    void LayOut(Func<L103_P1_Star, L103_P1_Point> pointOf)
    {
        foreach (var star in allStars) star.Object.At = (star.Point = pointOf(star)).Object.At;
    }

    void Press(L103_P1_ButtonRot button)
    {
        if (!MayAct()) return;
        button.Spin();
        // Button 7 gives circle 7 / 2 = 3, the fourth in the array, and being odd turns it
        // backwards.
        Play(Turn(Circles[button.count / 2], button.count % 2 == 0 ? 1 : -1));
    }

    IEnumerator Turn(List<L103_P1_Point> circle, int way)
    {
        Sound(PuzzleSound.Move);
        // Taken before any Point changes; otherwise a star already moved would be found on the
        // next place and moved again.
        var stars = circle.ConvertAll(StarOn);
        // Adding Count avoids a negative remainder: of 8 places, place 0 with way -1 goes to 7.
        foreach (var (place, star) in stars.Index()) star.Point = circle[(place + way + circle.Count) % circle.Count];
        var ways = stars.ConvertAll(star => (Thing: star.Object, From: star.Object.At, To: star.Point.Object.At));
        float longest = ways.Max(way => Vec.Distance(way.From, way.To));

        // All go equally fast, so who has a short way is there first.
        yield return this.Tween(longest / SceneObject.CanvasUnitsInWorld / moveSpeed, () => share =>
        {
            // With a longest way of 100, a star with 40 to go arrives at share 0.4 and waits
            // there.
            foreach (var (thing, from, to) in ways) thing.At = Vec.MoveTowards(from, to, share * longest);
        }).With(Ease.Linear);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var point in Circles.SelectMany(circle => circle).Distinct())
            if (allStars.Count(star => star.startPos == point) != 1 || allStars.Count(star => star.targetPos == point) != 1)
                yield return $"one star must begin on {point.Object.Name}, and one must belong there";
    }
}
