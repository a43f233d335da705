using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Where a thing lies at one moment, how, and in which light, to the last digit.</summary>
internal readonly record struct Motion(Vec At, float Turn, Vec Scale, float FlipX, float FlipY, float Alpha, Colour Tint, Colour Glow, bool Sparks)
{
    public static Motion Of(SceneObject thing)
    {
        var picture = thing.Get<Picture>();
        return new Motion(thing.At, thing.Turn, thing.Scale, thing.FlipX, thing.FlipY, thing.Alpha, picture?.Colour ?? thing.Get<Label>()?.Colour ?? default, picture?.Glow ?? default,
            thing.Get<Particles>() is { IsPlaying: true });
    }
}

/// <summary>How a thing has moved since that was last told.</summary>
internal sealed class Movement(Motion now)
{
    const int Rough = 5;

    static readonly string[] units = ["right", "up", "degrees", "% wide", "% high", "% clear", "% red", "% green", "% blue", "% glow"];

    readonly float[] first = Measures(now), least = Measures(now), most = Measures(now);
    Motion last = now;

    /// <summary>It had not been there when others were last told of.</summary>
    public bool IsNew { get; private set; } = true;

    /// <summary>How often it has begun to send out particles since that was last told.</summary>
    public int TimesSparked { get; private set; } = now.Sparks ? 1 : 0;

    public int FramesMoved { get; private set; }
    public int SeenIn { get; private set; }
    public int MovedIn { get; private set; }

    public void GoOn(Motion to, int frame)
    {
        SeenIn = frame;
        if (to == last) return;
        if (to.Sparks && !last.Sparks) TimesSparked++;
        if (to != last with { Sparks = to.Sparks }) FramesMoved++;
        (last, MovedIn) = (to, frame);
        foreach (var (i, value) in Measures(to).Index()) (least[i], most[i]) = (Math.Min(least[i], value), Math.Max(most[i], value));
    }

    /// <summary>The farthest that any of these things was beyond where it began and ended; for one that has gone, how far it came.</summary>
    /// <param name="frame">The present one: who wasn't seen in it has gone.</param>
    public static string Farthest(IEnumerable<Movement> same, int frame) => string.Concat(
        from beyond in same.SelectMany(movement => movement.Beyond(hasGone: movement.SeenIn < frame))
        where beyond.By != 0
        group beyond.By by (beyond.Unit, beyond.By > 0) into lengths
        select $" {lengths.MaxBy(Math.Abs):+0;-0} {lengths.Key.Unit}");

    public void Rest()
    {
        (IsNew, TimesSparked) = (false, 0);
        if (FramesMoved == 0) return;
        FramesMoved = 0;
        foreach (float[] measures in (float[][])[first, least, most]) Measures(last).CopyTo(measures, 0);
    }

    IEnumerable<(string Unit, int By)> Beyond(bool hasGone)
    {
        float[] end = hasGone ? first : Measures(last);
        for (int i = 0; i < units.Length; i++)
        {
            yield return (units[i], Roughly(most[i] - Math.Max(first[i], end[i])));
            yield return (units[i], Roughly(least[i] - Math.Min(first[i], end[i])));
        }
    }

    static float[] Measures(Motion motion) =>
    [
        motion.At.X, motion.At.Y, motion.Turn, 100 * motion.Scale.X * Cos(motion.FlipY), 100 * motion.Scale.Y * Cos(motion.FlipX), 100 * motion.Alpha,
        100 * motion.Tint.R, 100 * motion.Tint.G, 100 * motion.Tint.B, 100 * motion.Glow.A,
    ];

    static float Cos(float degrees) => MathF.Cos(degrees * MathF.PI / 180);
    static int Roughly(float value) => (int)Math.Round(value / Rough) * Rough;
}
