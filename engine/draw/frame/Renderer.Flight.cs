using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Engine;

// What moves as one picture.
public sealed partial class Renderer
{
    const int Fewest = 3;

    // What is smaller than this on its way is first drawn at half its size; a hair less, or the full pictures would be taken for it.
    const float Small = 0.6f, Half = 0.4999f;

    // The share of the picture that two flights may draw anew at once, or it would come late.
    const float MostRenewed = 0.2f;

    FlightPicture? flight;
    bool isMoving;
    int flightSeen, flightFrom, landed;
    float renewed;

    /// <summary>Takes note on which flight the next object lies.</summary>
    void TurnTo(FlightPicture? next, int number, ReadOnlySpan<Seen> seen)
    {
        if (flight is not null) Fold(flight, seen);
        // What lies elsewhere in the picture than the flight's own object is drawn by itself.
        bool begins = next is not null && next.Object == seen[number].Object;
        bool flew = begins && next!.Flies;
        // Not while the picture changes all over, and one after the other: each landing has all of it drawn anew.
        isMoving = begins && next!.IsFlying(seen[number].ToScreen, mayLand: quiet > 0 && landed != time);
        if (flew && !isMoving) landed = time;
        (flight, flightSeen, flightFrom) = (begins ? next : null, number, strokes.Count);
    }

    /// <summary>Puts a flight in place of all strokes that lie on it.</summary>
    void Fold(FlightPicture flight, ReadOnlySpan<Seen> seen)
    {
        var folded = CollectionsMarshal.AsSpan(strokes)[flightFrom..];
        if (!isMoving && !IsToBePrepared(flight, folded)) return;
        var toPixelsNow = seen[flightSeen].ToScreen * toPixels;
        if (folded.Length < Fewest || !Matrix3x2.Invert(toPixelsNow, out var back) || !Matrix3x2.Invert(flight.Object.ToParent, out var toParent)) return;
        var toPixelsAtRest = toParent * toPixelsNow;
        var toRest = back * toPixelsAtRest;
        var covered = folded[0].Pixels;
        var looks = new HashCode();
        foreach (ref readonly var stroke in folded)
        {
            covered.Union(stroke.Pixels);
            looks.Add((stroke.Mark, stroke.Alpha));
            var place = Vector2.Transform(stroke.ToPixels.Translation, toRest);
            looks.Add((MathF.Round(place.X), MathF.Round(place.Y)));
        }
        var pixelsToRest = PixelsBy(toRest);
        var area = SKRectI.Intersect(SKRectI.Ceiling(SKRect.Inflate(pixelsToRest.MapRect(covered), -0.05f, -0.05f), true), picture);
        var wanted = pixelsToRest.MapRect(SKRect.Intersect(covered, picture));
        if (area.IsEmpty || !SKRect.Inflate(area, 1, 1).Contains(wanted)) return;
        if (flight.IsUnderWay || flight.Lacks(looks.ToHashCode())) Renew(flight, folded, seen, toRest, toPixelsAtRest, area, looks.ToHashCode());
        if (!isMoving || !flight.IsReady) return;
        strokes.RemoveRange(flightFrom, folded.Length);
        strokes.Add(new Stroke(flight, flightSeen, toPixelsNow, covered, null, flight.Mark));
    }

    /// <summary>Draws what a flight lacks, or a part of it: the rest has to wait for the next pictures.</summary>
    void Renew(FlightPicture flight, ReadOnlySpan<Stroke> folded, ReadOnlySpan<Seen> seen, in Matrix3x2 toRest, in Matrix3x2 toPixelsAtRest, SKRectI area, int looks)
    {
        using var effort = Effort.Of("flight", flight.Object);
        if (isMoving && flight is { IsBare: true, IsReady: false } && toRest.GetDeterminant() * Small * Small > 1)
        {
            if (renewed > 0) return;
            var toHalf = Matrix3x2.CreateScale(Half);
            var small = SKRectI.Ceiling(PixelsBy(toHalf).MapRect(area), true);
            flight.TakeRough(Record(folded, seen, toRest * toHalf, null), small, toPixelsAtRest * toHalf);
            renewed++;
            return;
        }
        if (!flight.IsUnderWay)
        {
            var stale = flight.FindStale(folded, toRest, area, looks);
            if (stale.List.Count == 0 || renewed > 0 && renewed + stale.Share > MostRenewed) return;
            renewed += stale.Share;
            flight.Take(Record(folded, seen, toRest, stale), toPixelsAtRest, looks);
        }
        flight.GoOn(isAwaited: isMoving);
    }

    /// <summary>Whether something that stands still may soon move, and looks as it will then.</summary>
    bool IsToBePrepared(FlightPicture flight, ReadOnlySpan<Stroke> folded)
    {
        if (flight.IsUnderWay) return true;
        if (!flight.IsBare || quiet <= CalmAfter) return false;
        foreach (ref readonly var stroke in folded)
            if (stroke.Drawn is Picture { Image.IsSharp: false }) return false;
        return true;
    }

    /// <param name="areas">Where it is needed; none if it is needed everywhere, but only for a moment.</param>
    DrawList Record(ReadOnlySpan<Stroke> some, ReadOnlySpan<Seen> seen, in Matrix3x2 toRest, Areas? areas)
    {
        var usual = toPixels;
        toPixels *= toRest;
        var drawList = new DrawList(SKImageInfo.PlatformColorType, isLasting: true);
        drawList.TurnTo(picture);
        StandAt(drawList, picture);
        painter.IsHasty = areas is null;
        var pixelsToRest = PixelsBy(toRest);
        foreach (ref readonly var stroke in some)
            if (areas?.Touch(pixelsToRest.MapRect(stroke.Pixels)) != false) Draw(stroke with { ToPixels = stroke.ToPixels * toRest }, seen[stroke.Seen], picture);
        toPixels = usual;
        painter.IsHasty = false;
        return drawList.Finish();
    }
}
