using System.Numerics;
using SkiaSharp;
using Zeza.Engine.Art;

namespace Zeza.Engine;

/// <summary>Many small things that fly up and fade: sparks, dust, steam. Where each one is follows from the time alone.</summary>
public sealed class Particles : Drawn
{
    // How many pixels a dot of light is made with, for any size.
    const int DotWidth = 64;

    // One for all of them: a fading circle takes many times as long as its picture. The library wants it without a colour:
    // with eight bits for a faint one, steam of many dots would be too thin.
    static readonly ImagePixels dot = MakeDot(SKColorType.Alpha8), white = MakeDot(SKImageInfo.PlatformColorType);

    readonly Tint tint = new();

    // Those of the present picture, which asks for their places first.
    readonly List<Mote> flying = [];
    double begun = double.NegativeInfinity, stopped = double.NegativeInfinity;
    int plays;

    /// <summary>What each one looks like; none is a soft dot of light.</summary>
    public Image? Image { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    /// <summary>How many begin at once, and how many each second after that.</summary>
    public int Burst { get; set; }
    public float Rate { get; set; }

    /// <summary>How long the longest-lived one is seen, in seconds.</summary>
    public float Life { get; set; } = 1;

    /// <summary>How wide each one is at its beginning and at its end.</summary>
    public float Width { get; set; } = 12;
    public float EndWidth { get; set; } = 4;

    /// <summary>How fast the fastest one flies off, in units a second.</summary>
    public float Speed { get; set; } = 100;

    /// <summary>Where to, in degrees counter-clockwise from the right, and how far to both sides of that.</summary>
    public float Direction { get; set; } = 90;
    public float Spread { get; set; } = 180;

    /// <summary>How much faster all of them get each second.</summary>
    public Vec Pull { get; set; }

    /// <summary>How far each one turns in a second, in degrees, one way or the other.</summary>
    public float Spin { get; set; }

    /// <summary>Whether they are there when the object is shown, as steam and dust are.</summary>
    public bool PlayOnShow { get; set; }

    /// <summary>Whether one of them can still be seen.</summary>
    public bool IsPlaying => Stage.Time.Now < Math.Max(begun, stopped) + Life;

    protected override void OnEnabled()
    {
        if (!PlayOnShow) return;
        Play();
        // A stream has been flowing for a while; a burst would be over by then.
        if (Rate > 0) begun -= Life;
    }

    /// <summary>Begins anew; they start within the object's size.</summary>
    public void Play() => (begun, stopped, plays) = (Stage.Time.Now, Rate > 0 ? double.PositiveInfinity : double.NegativeInfinity, plays + 1);

    /// <summary>Lets no new ones begin.</summary>
    public void Stop() => stopped = Math.Min(stopped, Stage.Time.Now);

    protected internal override int? Looks => IsPlaying ? null : 0;

    protected internal override SKRect? Bounds
    {
        get
        {
            if (!IsPlaying) return SKRect.Empty;
            // As far as they get to each side: their own way, and what pulls them.
            float right = Reach(0), up = Reach(90), left = Reach(180), down = Reach(270);
            var fall = Pull * (Life * Life / 2);
            var box = SKRect.Inflate(Boxes.Of(Object.Size, Object.Pivot), Math.Max(Width, EndWidth), Math.Max(Width, EndWidth));
            return new SKRect(box.Left - left + Math.Min(0, fall.X), box.Top - up - Math.Max(0, fall.Y),
                box.Right + right + Math.Max(0, fall.X), box.Bottom + down - Math.Min(0, fall.Y));
        }
    }

    protected internal override SKRect[] Spots
    {
        get
        {
            FindFlying();
            var spots = new SKRect[flying.Count];
            for (int i = 0; i < spots.Length; i++) spots[i] = flying[i].Box;
            return spots;
        }
    }

    float Reach(float side)
    {
        float aside = MathF.Max(0, MathF.Abs(MathF.IEEERemainder(side - Direction, 360)) - Spread);
        return aside >= 90 ? 0 : Speed * Life * MathF.Cos(aside * MathF.PI / 180);
    }

    /// <summary>One of them at this moment.</summary>
    /// <param name="Box">What it covers, turned as it is.</param>
    readonly record struct Mote(SKPoint At, float Width, float Turn, float Seen, SKRect Box);

    protected internal override void Draw(Painter painter)
    {
        foreach (var mote in flying)
        {
            if (painter.Misses(mote.Box)) continue;
            if (Image is null) DrawDot(painter, mote);
            else DrawImage(painter, Image, mote);
        }
    }

    void FindFlying()
    {
        flying.Clear();
        if (!IsPlaying) return;
        double now = Stage.Time.Now - begun;
        var shape = Shape();
        for (int i = 1; i <= Burst; i++)
            if (Find(-i, (float)now, shape) is { } mote) flying.Add(mote);
        if (Rate <= 0) return;
        int first = (int)Math.Max(0, Math.Ceiling((now - Life) * Rate)), last = (int)Math.Floor(Math.Min(now, stopped - begun) * Rate);
        for (int i = first; i <= last; i++)
            if (Find(i, (float)(now - i / Rate), shape) is { } mote) flying.Add(mote);
    }

    Mote? Find(int number, float age, SKRect shape)
    {
        float share = age / (Life * (0.8f + 0.2f * Any(0)));
        if (share is < 0 or >= 1) return null;
        var way = Vec.FromAngle(Direction + Spread * Any(1)) * (Speed * (0.55f + 0.45f * Any(2)) * age) + Pull * (age * age / 2);
        var box = Boxes.Of(Object.Size, Object.Pivot);
        var at = new SKPoint(box.MidX + box.Width / 2 * Any(3) + way.X, box.MidY + box.Height / 2 * Any(4) - way.Y);
        float width = float.Lerp(Width, EndWidth, share), turn = Spin * Any(5) * age;
        // They appear quickly and fade slowly.
        return new Mote(at, width, turn, Math.Min(1, share * 8) * (1 - share * share), BoxOf(shape, at, width, turn));

        float Any(int kind) => Chance.At(number, plays, kind);
    }

    /// <summary>What one covers around its middle, counted in its own width.</summary>
    SKRect Shape()
    {
        if (Image is null) return new SKRect(-0.5f, -0.5f, 0.5f, 0.5f);
        var (box, width) = (Image.Pixels(Stage.Images.Resolution).Box, Image.Size.X);
        return new SKRect(box.Left / width, box.Top / width, box.Right / width, box.Bottom / width);
    }

    static SKRect BoxOf(SKRect shape, SKPoint at, float width, float turn)
    {
        var (low, high) = (new Vec(shape.Left, shape.Top), new Vec(shape.Right, shape.Bottom));
        if (turn != 0) (low, high) = Boxes.OnScreen(low, high, Matrix3x2.CreateRotation(turn * MathF.PI / 180));
        return new SKRect(at.X + low.X * width, at.Y + low.Y * width, at.X + high.X * width, at.Y + high.Y * width);
    }

    void DrawDot(Painter painter, Mote mote)
    {
        float scale = painter.PixelsPerUnit * mote.Width / DotWidth;
        var paint = painter.Fill(Colour.WithAlpha(Colour.A * mote.Seen));
        if (!painter.TryBlend(white.At(scale)!, mote.Box, paint.Color)) painter.Canvas.DrawImage(dot.At(scale), mote.Box, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    static ImagePixels MakeDot(SKColorType order)
    {
        SKColor[] fading = [SKColors.White, SKColors.White.WithAlpha(153), SKColors.White.WithAlpha(0)];
        var middle = new SKPoint(DotWidth / 2f, DotWidth / 2f);
        using var surface = SKSurface.Create(new SKImageInfo(DotWidth, DotWidth, order, SKAlphaType.Premul));
        using var shader = SKShader.CreateRadialGradient(middle, DotWidth / 2f, fading, [0, 0.35f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        surface.Canvas.DrawPaint(paint);
        return new ImagePixels(new LayerPicture(surface.Snapshot(), SKRect.Create(DotWidth, DotWidth)), SKRect.Empty, 1);
    }

    void DrawImage(Painter painter, Image image, Mote mote)
    {
        var print = image.Pixels(Stage.Images.Resolution);
        float scale = mote.Width / image.Size.X;
        if (print.At(painter.PixelsPerUnit * scale * print.Box.Width / Math.Max(1, print.Full?.Width ?? 1)) is not { } pixels) return;
        var to = SKMatrix.CreateTranslation(mote.At.X, mote.At.Y).PreConcat(SKMatrix.CreateRotationDegrees(mote.Turn)).PreConcat(SKMatrix.CreateScale(scale, scale));
        var paint = painter.Fill(Colour.White.WithAlpha(Colour.A * mote.Seen));
        paint.ColorFilter = tint.For(Colour, painter.Pale);
        painter.DrawSmoothly(pixels, to, print.Box, paint, painter.Pale ? null : Colour.WithAlpha(Colour.A * mote.Seen * painter.Alpha).ToSkia());
    }
}
