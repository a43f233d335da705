using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>While its object grows, shrinks or flies, all below it is drawn as one picture: scaling each layer by itself takes several times as long. The picture is kept while the object is shown, and only what has changed is drawn again when it moves on.</summary>
public sealed class Sheet : Drawn
{
    const int StripHeight = 64;

    // What moves within may lag behind by so many pictures.
    const int Lasting = 8;

    // In pixels: where a thing lies on it is reckoned from where it is seen now.
    const float Same = 0.05f;

    readonly SKPaint plain = new();
    readonly Areas stale = new();
    List<Stroke> held = [], lying = [];
    SKBitmap? pixels;
    Print? print;
    SKRectI place;
    Matrix3x2 last;
    int looks, age;
    bool isOld;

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
        isOld |= !moves;
        return moves;
    }

    /// <summary>Stays the same as long as the picture does.</summary>
    internal int Mark { get; private set; }

    internal bool IsReady => print is not null && !isOld;

    /// <summary>Whether the picture must be mended, or made, for what lies below the object now.</summary>
    internal bool Lacks(int looks) => !IsReady || this.looks != looks && ++age >= Lasting;

    /// <summary>Takes note of all that lies on it, as it lies when the object has its usual size; says where the picture must be drawn, at first or again.</summary>
    /// <param name="area">The pixels of the whole.</param>
    internal Areas Lay(ReadOnlySpan<Stroke> strokes, in Matrix3x2 toRest, SKRectI area)
    {
        var pixelsToRest = Renderer.PixelsBy(toRest);
        foreach (ref readonly var stroke in strokes)
            lying.Add(stroke with
            {
                ToPixels = stroke.ToPixels * toRest, Pixels = pixelsToRest.MapRect(stroke.Pixels),
                Spots = stroke.Spots is { } spots ? Array.ConvertAll(spots, spot => spot.IsEmpty ? spot : pixelsToRest.MapRect(spot)) : null
            });
        stale.Clear(area);
        if (print is null || place != area) stale.AddAll(area);
        else Compare();
        place = area;
        (held, lying) = (lying, held);
        lying.Clear();
        return stale;
    }

    void Compare()
    {
        int next = 0;
        foreach (var now in lying)
        {
            int before = held.FindIndex(next, stroke => stroke.Drawn == now.Drawn);
            if (before < 0)
            {
                stale.Add(now);
                continue;
            }
            for (; next < before; next++) stale.Add(held[next]);
            if (IsSame(held[next++], now)) continue;
            stale.Add(held[before]);
            stale.Add(now);
        }
        for (; next < held.Count; next++) stale.Add(held[next]);
    }

    static bool IsSame(in Stroke one, in Stroke other)
    {
        var (a, b) = (one.ToPixels, other.ToPixels);
        var (p, q) = (one.Pixels, other.Pixels);
        return one.Mark == other.Mark && Vector2.Distance(a.Translation, b.Translation) < Same
            && Vector4.Distance(new(a.M11, a.M12, a.M21, a.M22), new(b.M11, b.M12, b.M21, b.M22)) < Same / 1000
            && Vector4.Distance(new(p.Left, p.Top, p.Right, p.Bottom), new(q.Left, q.Top, q.Right, q.Bottom)) < Same;
    }

    /// <summary>Takes a recording of what is to be drawn, made as large as it is when the object has its usual size.</summary>
    /// <param name="toPixels">From the object's units.</param>
    internal void Take(SKPicture recording, in Matrix3x2 toPixels, int looks)
    {
        print?.Dispose();
        if (pixels?.Info.Size != place.Size)
        {
            pixels?.Dispose();
            pixels = NativeMemory.Bitmap(new SKImageInfo(place.Width, place.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        }
        var (info, start) = (pixels.Info, pixels.GetPixels());
        Crew.Do((place.Height + StripHeight - 1) / StripHeight, strip =>
        {
            var part = SKRectI.Create(place.Left, place.Top + strip * StripHeight, place.Width, Math.Min(StripHeight, place.Height - strip * StripHeight));
            if (!stale.List.Exists(part.IntersectsWith)) return;
            using var surface = SKSurface.Create(info.WithSize(part.Width, part.Height), start + strip * StripHeight * info.RowBytes, info.RowBytes);
            surface.Canvas.Translate(-part.Left, -part.Top);
            foreach (var area in stale.List)
            {
                if (!area.IntersectsWith(part)) continue;
                int before = surface.Canvas.Save();
                surface.Canvas.ClipRect(area);
                surface.Canvas.Clear(SKColors.Transparent);
                surface.Canvas.DrawPicture(recording);
                surface.Canvas.RestoreToCount(before);
            }
        });
        print = new Print(new LayerPicture(SKImage.FromPixels(info, start, info.RowBytes), Renderer.Upright(toPixels).Invert().MapRect(place)), SKRect.Empty, 1);
        (this.looks, age, isOld) = (looks, 0, false);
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
        held.Clear();
    }
}
