using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>While its object grows, shrinks or flies, all below it is drawn as one picture: scaling each layer by itself takes several times as long.</summary>
public sealed class Sheet : Drawn
{
    const int StripHeight = 64;

    // What moves within may lag behind by so many pictures.
    const int Lasting = 8;

    readonly SKPaint plain = new();
    SKBitmap? pixels;
    Print? print;
    Matrix3x2 last;
    int looks, age;

    /// <summary>Lets an object move as one picture from now on.</summary>
    public static void GiveTo(SceneObject thing)
    {
        if (thing.Get<Sheet>() is null) thing.Add<Sheet>();
    }

    /// <summary>Whether its object has moved since the last picture.</summary>
    internal bool Moves(in Matrix3x2 toScreen)
    {
        bool moves = last != default && last != toScreen;
        last = toScreen;
        if (!moves) Drop();
        return moves;
    }

    /// <summary>Stays the same as long as the picture does.</summary>
    internal int Mark { get; private set; }

    internal bool IsReady => print is not null;

    /// <summary>Whether the picture must be made anew for what lies below the object now.</summary>
    internal bool Lacks(int looks) => !IsReady || this.looks != looks && ++age >= Lasting;

    /// <summary>Takes a recording of everything, made as large as it is when the object has its usual size.</summary>
    /// <param name="area">Its pixels.</param>
    /// <param name="toPixels">From the object's units.</param>
    internal void Take(SKPicture recording, SKRectI area, in Matrix3x2 toPixels, int looks)
    {
        print?.Dispose();
        if (pixels?.Info.Size != area.Size)
        {
            pixels?.Dispose();
            pixels = NativeMemory.Bitmap(new SKImageInfo(area.Width, area.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        }
        var (info, start) = (pixels.Info, pixels.GetPixels());
        Crew.Do((area.Height + StripHeight - 1) / StripHeight, strip =>
        {
            int top = strip * StripHeight;
            using var surface = SKSurface.Create(info.WithSize(info.Width, Math.Min(StripHeight, info.Height - top)), start + top * info.RowBytes, info.RowBytes);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-area.Left, -area.Top - top);
            surface.Canvas.DrawPicture(recording);
        });
        print = new Print(new LayerPicture(SKImage.FromPixels(info, start, info.RowBytes), Renderer.Upright(toPixels).Invert().MapRect(area)), SKRect.Empty, 1);
        (this.looks, age) = (looks, 0);
        Mark++;
    }

    protected internal override void Draw(Painter painter)
    {
        // Nobody sees in flight that it isn't made smaller with more care.
        if (print is { Full: { } full }) painter.Draw(full, print.Box, print.PartsOf(full), plain);
    }

    protected override void OnDisabled() => Drop();

    void Drop()
    {
        print?.Dispose();
        pixels?.Dispose();
        (print, pixels) = (null, null);
    }
}
