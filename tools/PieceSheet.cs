/*
 * Draws the pieces of a kit file into a grid, row by row, each scaled to its cell with its name
 * and size written below.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>All pieces of a kit file with their names and sizes.</summary>
internal static class PieceSheet
{
    public static SKImage Of(string file, string? mood, int width)
    {
        var pieces = Drawing.PiecesOf(file);
        // More than 30 pieces get 10 columns, 13 to 30 get 6, fewer get 4. Rows are rounded up: 13
        // pieces make (13 + 5) / 6 = 3 rows.
        int columns = pieces.Count > 30 ? 10 : pieces.Count > 12 ? 6 : 4, rows = (pieces.Count + columns - 1) / columns;
        float cell = (float)width / columns, letter = cell / 13, row = cell + letter * 2;
        // Without pieces there are no rows, and a surface can't have a height of 0.
        using var surface = SKSurface.Create(new SKImageInfo(width, Math.Max(1, (int)(rows * row))));
        using var captions = new Captions(letter);
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0x3e, 0x46, 0x60));
        for (int i = 0; i < pieces.Count; i++)
        {
            var drawing = Drawing.LoadPiece(file, pieces[i], mood);
            var box = drawing.Box;
            // The longer side fills nine tenths of the cell; x and y are the middle of the cell
            // with its caption.
            float fit = cell * 0.9f / MathF.Max(box.Width, box.Height), x = (i % columns + 0.5f) * cell, y = (i / columns + 0.5f) * row;
            if (drawing.Layers[0].Render(fit) is { } picture)
            {
                // The rendered picture can cover another area than the drawing's box, so it is
                // placed by its distance from the middle of that box.
                float left = x + (picture.Box.Left - box.MidX) * fit, top = y - letter + (picture.Box.Top - box.MidY) * fit;
                canvas.DrawImage(picture.Image, left, top, SKSamplingOptions.Default);
            }
            // The box has the same border on all sides.
            captions.Write(canvas, $"{pieces[i]}  {box.Right + box.Left}x{box.Bottom + box.Top}", x, y + (row - letter) / 2, SKTextAlign.Center);
        }
        return surface.Snapshot();
    }
}
