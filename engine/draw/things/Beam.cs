using SkiaSharp;

namespace Zeza.Engine;

/// <summary>A ray of light that runs out along its way, with a glint at each bend and motes that drift where it goes.</summary>
public sealed class Beam : Drawn
{
    // Counted in widths of the core.
    const float HaloWidths = 6, GlintWidths = 4, TargetWidths = 9, MoteGapWidths = 11;
    const int HaloLayers = 6;

    double begun = double.NegativeInfinity;
    float headStart;

    /// <summary>Its source, its bends and its end, in the object's own units: so it goes along with a view that flies.</summary>
    public List<Vec> Points { get; set; } = [];

    public Colour Colour { get; set; } = new(1, 0.82f, 0.42f);

    /// <summary>Of its bright core.</summary>
    public float Width { get; set; } = 5;

    /// <summary>How fast its head runs, in units a second.</summary>
    public float Speed { get; set; } = 1600;

    /// <summary>It ends on its target, and flares up there.</summary>
    public bool Arrives { get; set; }

    float Reach => (float)Math.Min(LengthOf(Points), headStart + (Stage.Time.Now - begun) * Speed);

    /// <summary>Sends it along points of the world. As far as that is its old way it stays lit, so it may be told again after every move.</summary>
    public void Shine(IEnumerable<Vec> way, bool arrives = false)
    {
        List<Vec> points = [.. way.Select(Object.FromWorld)];
        (headStart, begun) = (MathF.Min(Reach, Shared(Points, points)), Stage.Time.Now);
        (Points, Arrives) = (points, arrives);
    }

    public void PutOut() => Shine([]);

    static float LengthOf(List<Vec> way) => way.Zip(way.Skip(1), Vec.Distance).Sum();

    /// <summary>How far two ways are the same, also where only one of them has a point.</summary>
    static float Shared(List<Vec> one, List<Vec> other)
    {
        float end = MathF.Min(LengthOf(one), LengthOf(other)), shared = 0;
        for (float far = 0; far < end && Vec.Distance(Along(one, far), Along(other, far)) < 1; far += 4) shared = far + 4;
        return MathF.Min(shared, end);
    }

    static Vec Along(List<Vec> way, float far)
    {
        for (int leg = 1; leg < way.Count; leg++)
        {
            float length = Vec.Distance(way[leg - 1], way[leg]);
            if (far < length) return Vec.Lerp(way[leg - 1], way[leg], far / length);
            far -= length;
        }
        return way[^1];
    }

    protected internal override int? Looks => Points.Count < 2 ? 0 : null;

    protected internal override SKRect? Bounds
    {
        get
        {
            if (Points.Count < 2) return SKRect.Empty;
            var (low, high) = (Points.Aggregate(Vec.Min), Points.Aggregate(Vec.Max));
            return SKRect.Inflate(new SKRect(low.X, -high.Y, high.X, -low.Y), Width * TargetWidths, Width * TargetWidths);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (Points.Count < 2) return;
        float reach = Reach, now = (float)(Stage.Time.Now % 3600);
        List<Vec> lit = [.. Points.Where((_, place) => LengthOf(Points[..(place + 1)]) < reach), Along(Points, reach)];
        DrawRay(painter, lit);

        float gap = Width * MoteGapWidths;
        for (float far = now * gap % gap; far < reach; far += gap) DrawGlint(painter, Along(Points, far), Width * 1.5f);
        for (int bend = 1; bend < lit.Count - 1; bend++)
            if (Vec.Dot((lit[bend] - lit[bend - 1]).Unit, (lit[bend + 1] - lit[bend]).Unit) < 0.99f) DrawGlint(painter, lit[bend], Width * GlintWidths);

        bool there = Arrives && reach >= LengthOf(Points);
        DrawGlint(painter, lit[^1], Width * (there ? TargetWidths * (0.9f + 0.1f * MathF.Sin(now * 5)) : GlintWidths / 2));
    }

    // Faint strokes over each other are as soft as a blur, for much less.
    void DrawRay(Painter painter, List<Vec> way)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(way[0].X, -way[0].Y);
        foreach (var point in way.Skip(1)) builder.LineTo(point.X, -point.Y);
        using var path = builder.Detach();
        for (int layer = HaloLayers; layer > 0; layer--)
        {
            float width = Width * float.Lerp(1, HaloWidths, (float)layer / HaloLayers);
            painter.Canvas.DrawPath(path, painter.Stroke(Colour.WithAlpha(0.3f / MathF.Pow(layer, 1.3f)), width));
        }
        painter.Canvas.DrawPath(path, painter.Stroke(Colour, Width));
        painter.Canvas.DrawPath(path, painter.Stroke(Colour.Lerp(Colour, Colour.White, 0.8f), Width * 0.4f));
    }

    void DrawGlint(Painter painter, Vec at, float radius)
    {
        var middle = new SKPoint(at.X, -at.Y);
        SKColor[] colours = [SKColors.White, Colour.WithAlpha(0.7f).ToSkia(), Colour.WithAlpha(0).ToSkia()];
        using var light = SKShader.CreateRadialGradient(middle, radius, colours, [0.12f, 0.4f, 1], SKShaderTileMode.Clamp);
        var paint = painter.Fill(Colour.White);
        paint.Shader = light;
        painter.Canvas.DrawCircle(middle, radius, paint);
    }
}
