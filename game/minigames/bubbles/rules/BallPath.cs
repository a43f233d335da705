using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>The way of a shot from the cannon to its first contact. The dotted line, the ball and the solver all go by it.</summary>
/// <param name="Corners">The cannon, each bounce, and where the ball stops.</param>
public sealed record BallPath(List<Vec> Corners, float Length)
{
    public const int minAngle = 30, maxAngle = 150;

    /// <summary>A wall sends the ball on at this angle to the upright, however it came.</summary>
    const float ballRotate = 30;

    public Vec End => Corners[^1];
    public bool Bounces => Corners.Count > 2;

    /// <param name="angle">In degrees from the right, within the cannon's limits.</param>
    public static BallPath Of(BallField field, float angle)
    {
        var (at, way, length) = (Vec.Zero, Vec.FromAngle(angle), 0f);
        for (List<Vec> corners = [at]; ; way = Vec.FromAngle(90 + MathF.CopySign(ballRotate, way.X)))
        {
            float toWall = Math.Abs((MathF.CopySign(field.Space.Wall, way.X) - at.X) / way.X), toStop = ToContact(field, at, way);
            float stretch = Math.Min(toWall, toStop);
            (at, length) = (at + way * stretch, length + stretch);
            corners.Add(at);
            if (toStop <= toWall) return new BallPath(corners, length);
        }
    }

    /// <summary>Where the ball is when it has come so far.</summary>
    public Vec After(float distance)
    {
        foreach (var (from, to) in Corners.Zip(Corners.Skip(1)))
        {
            if (distance <= Vec.Distance(from, to)) return Vec.MoveTowards(from, to, distance);
            distance -= Vec.Distance(from, to);
        }
        return End;
    }

    static float ToContact(BallField field, Vec at, Vec way)
    {
        const float touching = 4 * PlaySpace.Radius * PlaySpace.Radius;
        float nearest = (field.Space.Ceiling - at.Y) / way.Y;
        for (int ball = 0; ball < field.Taken.Count; ball++)
        {
            var toBall = field.Space.Grid.CentreOf(field.Taken[ball]) - at;
            float along = Vec.Dot(toBall, way), aside = toBall.LengthSquared - along * along;
            if (along > 0 && aside < touching) nearest = Math.Min(nearest, Math.Max(0, along - MathF.Sqrt(touching - aside)));
        }
        return nearest;
    }
}
