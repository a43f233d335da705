using System.Numerics;
using SkiaSharp;

namespace Zeza.Engine;

/// <summary>While its object grows, shrinks or flies, all below it is drawn as one picture: scaling each layer by itself takes several times as long. The picture is kept while the object is shown, and only what has changed is drawn again when it moves on.</summary>
/// <remarks>Its first picture would take too long for one frame. What has stood still for a while has got it by then; what begins small is drawn at half its size, and again bit by bit as it grows.</remarks>
public sealed class FlightPicture : Drawn
{
    // Each takes a core a millisecond or two; at rest there is time.
    const int StripsAtOnce = 8, StripsAtRest = 4;

    // What moves within may lag behind by so many pictures, and things that fly together land one after the other.
    const int LongestLag = 8, LongestRest = 30;

    // In pixels: where a thing lies on it is reckoned from where it is seen now.
    const float Same = 0.05f;

    readonly SKPaint plain = new();
    readonly Areas stale = new();
    List<Stroke> held = [], lying = [];
    SKBitmap? memory, roughMemory;
    ImagePixels? whole, rough;
    FlightStrips? strips;
    SKRectI place;
    Matrix3x2 last, drawnFor;
    int looks, age, resting;
    bool isOld, isDrawn;

    /// <summary>Lets an object move as one picture from now on.</summary>
    public static void GiveTo(SceneObject thing)
    {
        if (thing.Get<FlightPicture>() is null) thing.Add<FlightPicture>();
    }

    /// <summary>Whether its object is drawn as one picture now: it moves, or has come to rest a moment ago.</summary>
    /// <param name="mayLand">Whether the things on it may be drawn by themselves again, if it stands still.</param>
    internal bool IsFlying(in Matrix3x2 toScreen, bool mayLand)
    {
        bool moves = last != default && last != toScreen;
        last = toScreen;
        resting = moves ? 0 : resting + 1;
        Flies = moves || Flies && !mayLand && resting < LongestRest;
        isOld |= !Flies;
        return Flies;
    }

    internal bool Flies { get; private set; }

    /// <summary>Stays the same as long as the picture does.</summary>
    internal int Mark { get; private set; }

    internal bool IsReady => !isOld && (whole ?? rough) is not null;

    /// <summary>Whether nobody has begun to draw it since its object was shown, but for a moment.</summary>
    internal bool IsBare => whole is null && strips is null;

    /// <summary>Whether it is still being drawn.</summary>
    internal bool IsUnderWay => strips is not null;

    /// <summary>Whether the picture must be mended, or made, for what lies below the object now.</summary>
    internal bool Lacks(int looks) => strips is null && (whole is null || isOld || this.looks != looks && ++age >= LongestLag);

    /// <summary>Takes note of all that lies on it, as it lies when the object has its usual size; says where the picture must be drawn, at first or again. If that is nowhere, it is ready.</summary>
    /// <param name="area">The pixels of the whole.</param>
    internal Areas FindStale(ReadOnlySpan<Stroke> strokes, in Matrix3x2 toRest, SKRectI area, int looks)
    {
        var pixelsToRest = Renderer.PixelsBy(toRest);
        foreach (ref readonly var stroke in strokes)
            lying.Add(stroke with
            {
                ToPixels = stroke.ToPixels * toRest, Pixels = pixelsToRest.MapRect(stroke.Pixels),
                Spots = stroke.Spots is { } spots ? Array.ConvertAll(spots, spot => spot.IsEmpty ? spot : pixelsToRest.MapRect(spot)) : null
            });
        if (isDrawn || place != area) stale.Clear(area);
        if (whole is null || place != area) stale.AddAll(area);
        else CompareWithHeld();
        (place, isDrawn) = (area, false);
        (held, lying) = (lying, held);
        lying.Clear();
        if (stale.List.Count == 0) (this.looks, age, isOld) = (looks, 0, false);
        return stale;
    }

    void CompareWithHeld()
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
        return one.Mark == other.Mark && one.Alpha == other.Alpha && Vector2.Distance(a.Translation, b.Translation) < Same
            && Vector4.Distance(new(a.M11, a.M12, a.M21, a.M22), new(b.M11, b.M12, b.M21, b.M22)) < Same / 1000
            && Vector4.Distance(new(p.Left, p.Top, p.Right, p.Bottom), new(q.Left, q.Top, q.Right, q.Bottom)) < Same;
    }

    /// <summary>Takes a list of what is to be drawn, made as large as it is when the object has its usual size.</summary>
    /// <param name="toPixels">From the object's units.</param>
    internal void Take(DrawList drawList, in Matrix3x2 toPixels, int looks)
    {
        if (memory?.Info.Size != place.Size)
        {
            whole?.Dispose();
            memory?.Dispose();
            (whole, memory) = (null, MemoryFor(place));
        }
        strips = new FlightStrips(drawList, memory, place, stale.List);
        (drawnFor, this.looks, isDrawn) = (toPixels, looks, true);
    }

    /// <summary>Draws the next strips of what it has taken, or all that is left if it must be shown and nothing else can be.</summary>
    internal void GoOn(bool isAwaited)
    {
        bool hasOther = whole is null && IsReady;
        strips!.GoOn(!isAwaited ? StripsAtRest : hasOther ? StripsAtOnce : int.MaxValue);
        if (!strips.IsDone) return;
        DropRough();
        strips.Dispose();
        whole?.Dispose();
        (strips, whole) = (null, PixelsOf(memory!, place, drawnFor));
        Renew();
    }

    /// <summary>Takes a list that is drawn smaller, to be shown for a few pictures.</summary>
    internal void TakeRough(DrawList drawList, SKRectI place, in Matrix3x2 toPixels)
    {
        DropRough();
        roughMemory = MemoryFor(place);
        using var small = new FlightStrips(drawList, roughMemory, place, [place]);
        small.GoOn();
        rough = PixelsOf(roughMemory, place, toPixels);
        Renew();
    }

    void Renew()
    {
        (age, isOld) = (0, false);
        Mark++;
    }

    static SKBitmap MemoryFor(SKRectI place) => FlightMemory.Bitmap(new SKImageInfo(place.Width, place.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));

    static ImagePixels PixelsOf(SKBitmap memory, SKRectI place, in Matrix3x2 toPixels) => new(
        new LayerPicture(SKImage.FromPixels(memory.Info, memory.GetPixels(), memory.Info.RowBytes), Renderer.Upright(toPixels).Invert().MapRect(place)), SKRect.Empty, 1);

    protected internal override void Draw(Painter painter)
    {
        // Nobody sees in flight that it isn't made smaller with more care.
        if ((whole ?? rough) is { Full: { } full } made) painter.Draw(full, made.Box, made.PartsOf(full), plain, SKColors.White);
    }

    protected override void OnDisabled() => Drop();

    void Drop()
    {
        DropRough();
        strips?.Dispose();
        whole?.Dispose();
        memory?.Dispose();
        (strips, whole, memory) = (null, null, null);
        held.Clear();
    }

    void DropRough()
    {
        rough?.Dispose();
        roughMemory?.Dispose();
        (rough, roughMemory) = (null, null);
    }
}
