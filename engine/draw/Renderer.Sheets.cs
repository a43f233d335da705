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

    // The share of the picture that two sheets may draw anew at once, or it would come late.
    const float MostPrinted = 0.2f;

    Sheet? sheet;
    bool isMoving;
    int sheetSeen, sheetFrom, landed;
    float printed;

    /// <summary>Takes note on which sheet the next object lies.</summary>
    void TurnTo(Sheet? next, int number, ReadOnlySpan<Seen> seen)
    {
        if (sheet is not null) Fold(sheet, seen);
        // What lies elsewhere in the picture than the sheet's own object is drawn by itself.
        bool begins = next is not null && next.Object == seen[number].Object;
        bool flew = begins && next!.Flies;
        // Not while the picture changes all over, and one after the other: each landing has all of it drawn anew.
        isMoving = begins && next!.IsFlying(seen[number].ToScreen, mayLand: quiet > 0 && landed != time);
        if (flew && !isMoving) landed = time;
        (sheet, sheetSeen, sheetFrom) = (begins ? next : null, number, strokes.Count);
    }

    /// <summary>Puts a sheet in place of all strokes that lie on it.</summary>
    void Fold(Sheet sheet, ReadOnlySpan<Seen> seen)
    {
        var folded = CollectionsMarshal.AsSpan(strokes)[sheetFrom..];
        if (!isMoving && !IsToBePrepared(sheet, folded)) return;
        var toPixelsNow = seen[sheetSeen].ToScreen * toPixels;
        if (folded.Length < Fewest || !Matrix3x2.Invert(toPixelsNow, out var back) || !Matrix3x2.Invert(sheet.Object.ToParent, out var toParent)) return;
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
        if (sheet.IsUnderWay || sheet.Lacks(looks.ToHashCode())) Print(sheet, folded, seen, toRest, toPixelsAtRest, area, looks.ToHashCode());
        if (!isMoving || !sheet.IsReady) return;
        strokes.RemoveRange(sheetFrom, folded.Length);
        strokes.Add(new Stroke(sheet, sheetSeen, toPixelsNow, covered, null, sheet.Mark));
    }

    /// <summary>Draws what a sheet lacks, or a part of it: the rest has to wait for the next pictures.</summary>
    void Print(Sheet sheet, ReadOnlySpan<Stroke> folded, ReadOnlySpan<Seen> seen, in Matrix3x2 toRest, in Matrix3x2 toPixelsAtRest, SKRectI area, int looks)
    {
        using var effort = Effort.Of("sheet", sheet.Object);
        if (isMoving && sheet is { IsBare: true, IsReady: false } && toRest.GetDeterminant() * Small * Small > 1)
        {
            if (printed > 0) return;
            var toHalf = Matrix3x2.CreateScale(Half);
            var small = SKRectI.Ceiling(PixelsBy(toHalf).MapRect(area), true);
            sheet.TakeRough(Record(folded, seen, toRest * toHalf, null), small, toPixelsAtRest * toHalf);
            printed++;
            return;
        }
        if (!sheet.IsUnderWay)
        {
            var stale = sheet.Lay(folded, toRest, area, looks);
            if (stale.List.Count == 0 || printed > 0 && printed + stale.Share > MostPrinted) return;
            printed += stale.Share;
            sheet.Take(Record(folded, seen, toRest, stale), toPixelsAtRest, looks);
        }
        sheet.GoOn(isAwaited: isMoving);
    }

    /// <summary>Whether something that stands still may soon move, and looks as it will then.</summary>
    bool IsToBePrepared(Sheet sheet, ReadOnlySpan<Stroke> folded)
    {
        if (sheet.IsUnderWay) return true;
        if (!sheet.IsBare || quiet <= CalmAfter) return false;
        foreach (ref readonly var stroke in folded)
            if (stroke.Drawn is Picture { Image.IsSharp: false }) return false;
        return true;
    }

    /// <param name="areas">Where it is needed; none if it is needed everywhere, but only for a moment.</param>
    Draft Record(ReadOnlySpan<Stroke> some, ReadOnlySpan<Seen> seen, in Matrix3x2 toRest, Areas? areas)
    {
        var usual = toPixels;
        toPixels *= toRest;
        var draft = new Draft(SKImageInfo.PlatformColorType, isLasting: true);
        draft.TurnTo(picture);
        StandAt(draft, picture);
        painter.IsHasty = areas is null;
        var pixelsToRest = PixelsBy(toRest);
        foreach (ref readonly var stroke in some)
            if (areas?.Touch(pixelsToRest.MapRect(stroke.Pixels)) != false) Draw(stroke with { ToPixels = stroke.ToPixels * toRest }, seen[stroke.Seen], picture);
        toPixels = usual;
        painter.IsHasty = false;
        return draft.Finish();
    }
}
