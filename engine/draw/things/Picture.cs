using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>From where a picture is filled when only a part of it is shown: at the start of a line, as the language writes, or at a side. The turning ones begin at the top.</summary>
public enum FillFrom { Start, Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// <summary>Shows an image at its object's place, stretched to the object's size.</summary>
public sealed partial class Picture : Drawn
{
    readonly Tint tint = new();

    /// <summary>What is shown; scripts swap it. None shows a plain area in the picture's colour.</summary>
    public Image? Image { get; set; }

    /// <summary>Tints the image and, with its alpha, fades it.</summary>
    public Colour Colour { get; set; } = Colour.White;

    /// <summary>How much of the image is shown, from 0 to 1.</summary>
    public float Fill { get; set; } = 1;

    public FillFrom FillFrom { get; set; }

    /// <summary>How much of the left, top, right and bottom edge keeps its size when the picture is stretched; nothing stretches all of it.</summary>
    public List<float> Slices { get; set; } = [];

    /// <summary>The colour of a glowing outline, or none.</summary>
    public Colour? Glow { get; set; }

    /// <summary>For a part of a drawing that belongs to another picture: it is tinted and faded as that one is.</summary>
    public Picture? PartOf { get; set; }

    /// <summary>Gives the object the image's own size.</summary>
    public void UseNativeSize()
    {
        if (Image is not null) Object.Size = Image.Size;
    }

    protected internal override int? Looks
    {
        get
        {
            var colour = PartOf.Alive()?.Colour ?? Colour;
            var glow = Glow ?? (Lit ? Light : Colour.Clear);
            var print = Image?.Pixels(Stage.Images.Resolution);
            return HashCode.Combine(print is null ? 0 : RuntimeHelpers.GetHashCode(print), print?.HasHalo,
                (uint)colour.ToSkia(), (uint)glow.ToSkia(), Fill, FillFrom, Replaced, Slices.Count);
        }
    }

    protected internal override SKRect? Bounds
    {
        get
        {
            var box = Boxes.Of(Object.Size, Object.Pivot);
            if (Image is null) return box;
            var around = Image.Pixels(Stage.Images.Resolution).Box;
            // Sliced, its shadow isn't stretched; otherwise it is.
            var covered = SKRect.Union(Place(around, box, Stretch), SKRect.Union(box, Place(around, box, Vec.One)));
            if (Glow is not null || Lit) covered.Inflate(Halo.Reach * Stretch.X, Halo.Reach * Stretch.Y);
            return covered;
        }
    }

    Vec Stretch => Image is null || Object.Size == Vec.Zero ? Vec.One : new Vec(Object.Size.X / Image.Size.X, Object.Size.Y / Image.Size.Y);

    protected internal override void Draw(Painter painter)
    {
        var colour = PartOf.Alive()?.Colour ?? Colour;
        if (Fill <= 0 || colour.A <= 0 || Replaced) return;
        if (Image is null)
        {
            CutToFill(painter);
            painter.Canvas.DrawRect(painter.Box, painter.Fill(colour));
            return;
        }

        var stretch = Stretch;
        float resolution = painter.PixelsPerUnit * MathF.Max(stretch.X, stretch.Y);
        var print = Image.Pixels(Stage.Images.Resolution);
        if (!Stage.Images.Resizing && Image.IsTooCoarse(resolution, out float better))
        {
            Stage.Images.Enlarge(Image, better);
            print = Image.Pixels(Stage.Images.Resolution); // Without a window it is sharper already.
        }
        var box = Place(print.Box, painter.Box, stretch);
        var glow = Glow ?? (Lit ? Light : Colour.Clear);
        if (glow.A <= 0 && painter.Misses(box)) return;
        if (print.At(painter.PixelsPerUnit * box.Width / Math.Max(1, print.Full?.Width ?? 1)) is not { } pixels) return;

        if (glow.A > 0 && HaloOf(print, painter) is { } halo)
            painter.Canvas.DrawImage(halo.Image, Place(halo.Box, painter.Box, stretch), new SKSamplingOptions(SKFilterMode.Linear), painter.Fill(glow));
        CutToFill(painter);
        var paint = painter.Fill(Colour.White.WithAlpha(colour.A));
        paint.ColorFilter = tint.For(colour, painter.Pale);
        if (Slices is [var left, var top, var right, var bottom] && Object.Size != Vec.Zero)
            new NineParts(left, top, right, bottom).Draw(painter.Canvas, pixels, print.Box, Image.Size, painter.Box, paint);
        else painter.Draw(pixels, box, paint, painter.Pale ? null : colour.WithAlpha(colour.A * painter.Alpha).ToSkia());
    }

    // It may glow a frame later, but no frame waits for it.
    static LayerPicture? HaloOf(ImagePixels print, Painter painter)
    {
        if (painter.IsFinal || print.HasHalo) return print.Halo;
        print.WantHalo();
        return null;
    }

    /// <summary>Whether it may hide anything of what lies below it.</summary>
    internal bool IsSolid => Image is not null && Fill >= 1 && !Replaced && Slices.Count == 0 && (PartOf.Alive()?.Colour ?? Colour).A >= 1
        && Image.Pixels(Stage.Images.Resolution).Solidity is { IsAnywhere: true };

    /// <summary>Whether nothing shows through a part of a solid one, given in the object's units.</summary>
    internal bool Hides(SKRect part)
    {
        var print = Image!.Pixels(Stage.Images.Resolution);
        var box = Place(print.Box, Boxes.Of(Object.Size, Object.Pivot), Stretch);
        return box.Contains(part) && print.Solidity!.IsSolid(new SKRect((part.Left - box.Left) / box.Width, (part.Top - box.Top) / box.Height,
            (part.Right - box.Left) / box.Width, (part.Bottom - box.Top) / box.Height));
    }

    static SKRect Place(SKRect pixels, SKRect box, Vec stretch) =>
        new(box.MidX + pixels.Left * stretch.X, box.MidY + pixels.Top * stretch.Y, box.MidX + pixels.Right * stretch.X, box.MidY + pixels.Bottom * stretch.Y);

    void CutToFill(Painter painter)
    {
        if (Fill >= 1) return;
        var (canvas, box) = (painter.Canvas, painter.Box);
        if (FillFrom >= FillFrom.Clockwise)
        {
            using var slice = Slice(box);
            canvas.ClipPath(slice, antialias: true);
            return;
        }
        var from = FillFrom != FillFrom.Start ? FillFrom : Stage.Fonts.RunsRightToLeft ? FillFrom.Right : FillFrom.Left;
        switch (from)
        {
            case FillFrom.Left: box.Right = box.Left + box.Width * Fill; break;
            case FillFrom.Right: box.Left = box.Right - box.Width * Fill; break;
            case FillFrom.Bottom: box.Top = box.Bottom - box.Height * Fill; break;
            case FillFrom.Top: box.Bottom = box.Top + box.Height * Fill; break;
        }
        canvas.ClipRect(box, antialias: true);
    }

    SKPath Slice(SKRect box)
    {
        using var path = new SKPathBuilder();
        float reach = box.Width + box.Height, degrees = FillFrom == FillFrom.Clockwise ? Fill * 360 : -Fill * 360;
        path.MoveTo(box.MidX, box.MidY);
        path.ArcTo(SKRect.Create(box.MidX - reach, box.MidY - reach, reach * 2, reach * 2), -90, degrees, false);
        path.Close();
        return path.Detach();
    }
}
