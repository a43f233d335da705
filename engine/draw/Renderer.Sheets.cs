using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Zeza.Engine;

// What moves as one picture.
public sealed partial class Renderer
{
    const int Fewest = 3;

    Sheet? sheet;
    int sheetSeen, sheetFrom;
    int sheetMade;

    /// <summary>Takes note on which sheet the next object lies.</summary>
    void TurnTo(Sheet? next, int number, ReadOnlySpan<Seen> seen)
    {
        if (sheet is not null) Fold(sheet, seen);
        // What lies elsewhere in the picture than the sheet's own object is drawn by itself.
        bool begins = next is not null && next.Object == seen[number].Object && next.Moves(seen[number].ToScreen);
        (sheet, sheetSeen, sheetFrom) = (begins ? next : null, number, strokes.Count);
    }

    /// <summary>Puts a sheet in place of all strokes that lie on it.</summary>
    void Fold(Sheet sheet, ReadOnlySpan<Seen> seen)
    {
        var folded = CollectionsMarshal.AsSpan(strokes)[sheetFrom..];
        var toPixelsNow = seen[sheetSeen].ToScreen * toPixels;
        if (folded.Length < Fewest || !Matrix3x2.Invert(toPixelsNow, out var back) || !Matrix3x2.Invert(sheet.Object.ToParent, out var toParent)) return;
        var toPixelsAtRest = toParent * toPixelsNow;
        var toRest = back * toPixelsAtRest;
        var covered = folded[0].Pixels;
        var looks = new HashCode();
        foreach (ref readonly var stroke in folded)
        {
            covered.Union(stroke.Pixels);
            looks.Add(stroke.Mark);
            var place = Vector2.Transform(stroke.ToPixels.Translation, toRest);
            looks.Add((MathF.Round(place.X), MathF.Round(place.Y)));
        }
        var pixelsToRest = PixelsBy(toRest);
        var area = SKRectI.Intersect(SKRectI.Ceiling(SKRect.Inflate(pixelsToRest.MapRect(covered), -0.05f, -0.05f), true), picture);
        var wanted = pixelsToRest.MapRect(SKRect.Intersect(covered, picture));
        if (area.IsEmpty || !SKRect.Inflate(area, 1, 1).Contains(wanted)) return;
        if (sheet.Lacks(looks.ToHashCode()) && sheetMade != time)
        {
            sheetMade = time; // One for a picture, or it would come late.
            using var effort = Effort.Of("sheet", sheet.Object);
            var stale = sheet.Lay(folded, toRest, area);
            using var recording = Record(folded, seen, toRest, stale);
            sheet.Take(recording, toPixelsAtRest, looks.ToHashCode());
        }
        if (!sheet.IsReady) return;
        strokes.RemoveRange(sheetFrom, folded.Length);
        strokes.Add(new Stroke(sheet, sheetSeen, toPixelsNow, covered, null, sheet.Mark));
    }

    SKPicture Record(ReadOnlySpan<Stroke> some, ReadOnlySpan<Seen> seen, in Matrix3x2 toRest, Areas areas)
    {
        var usual = toPixels;
        toPixels *= toRest;
        painter.Canvas = recorder.BeginRecording(picture, useRTree: true);
        mask = -1;
        int bare = painter.Canvas.SaveCount;
        var pixelsToRest = PixelsBy(toRest);
        foreach (ref readonly var stroke in some)
            if (areas.Touch(pixelsToRest.MapRect(stroke.Pixels))) Draw(stroke with { ToPixels = stroke.ToPixels * toRest }, seen[stroke.Seen], bare, null);
        toPixels = usual;
        return recorder.EndRecording();
    }
}
