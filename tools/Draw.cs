/*
 * Turns a drawing into a PNG. Run reads the options, loads the file or one piece of it and stops
 * with exit code 1 if the drawing has faults. Whole then sets up the canvas for the wanted view
 * and walks the tree of layers, while a drawing without layers becomes a sheet of its pieces
 * instead.
 */
using System.Globalization;
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Shows a drawing as the game does, layer by layer, or all pieces of a kit file with their names and sizes.</summary>
internal static class Draw
{
    public static readonly Command Command = new("draw",
        "FILE.svg OUT.png [--width 1280] [--show ID,ID] [--hide ID,ID] [--only ID,ID] [--crop X,Y,W,H] [--mood NAME] [--piece ID]",
        "Takes a picture of a drawing, with --show also of its hidden layers. A file that holds only pieces gives a sheet of them.", Run);

    static int Run(string[] arguments)
    {
        var (plain, options) = Arguments.Read(arguments, "width", "show", "hide", "only", "crop", "mood", "piece");
        // An unknown option, or one without a value, makes Read return no plain arguments, so it
        // ends here too.
        if (plain is not [var file, var target]) return Arguments.Wrong(Command);
        if (!int.TryParse(options.GetValueOrDefault("width", "1280"), out int width) || width is < 1 or > 8192) return Arguments.Wrong(Command);
        string? mood = options.GetValueOrDefault("mood");
        try
        {
            var drawing = options.TryGetValue("piece", out var piece) ? Drawing.LoadPiece(file, piece, mood) : Drawing.Load(file, mood);
            var faults = drawing.Check();
            foreach (var fault in faults) Console.Error.WriteLine(fault.Message);
            if (faults.Count > 0) return 1;
            using var picture = drawing.Layers.Count > 0 ? Whole(drawing, options, width) : PieceSheet.Of(file, mood, width);
            using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
            File.WriteAllBytes(target, png.Span);
            return 0;
        }
        catch (Exception e) when (e is DrawingException or FormatException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    static SKImage Whole(Drawing drawing, Dictionary<string, string> options, int width)
    {
        string[] Ids(string option) => options.TryGetValue(option, out var ids) ? ids.Split(',') : [];
        string[] shown = Ids("show"), hidden = Ids("hide"), only = Ids("only");
        foreach (string id in shown.Concat(hidden).Concat(only).Where(id => drawing.Find(id) is null))
            Console.Error.WriteLine($"There is no layer {id}.");

        var view = options.TryGetValue("crop", out var crop) ? Box(crop) : drawing.Box;
        // Pixels for one unit of the drawing: a crop of 320 by 200 at a width of 1280 gives 4, and
        // so a picture 800 pixels high.
        float zoom = width / view.Width;
        using var surface = SKSurface.Create(new SKImageInfo(width, Math.Max(1, (int)MathF.Round(view.Height * zoom))));
        var canvas = surface.Canvas;
        // Scaled first, so the shift below is in units of the drawing: with a crop from X 100 and
        // a zoom of 4, X 110 lands on pixel 40.
        canvas.Scale(zoom);
        canvas.Translate(-view.Left, -view.Top);
        var pictures = drawing.RenderAll(zoom);

        // A layer named by --only passes wanted on to its children. A hidden layer returns before
        // its children are reached, so --only can't find a layer inside it unless the hidden one
        // is named too. --hide wins over both other options. Parents are painted before their
        // children, which therefore lie on top.
        void Show(DrawingLayer layer, bool wanted)
        {
            wanted |= only.Contains(layer.Id);
            if (hidden.Contains(layer.Id) || layer.Hidden && !wanted && !shown.Contains(layer.Id)) return;
            if ((wanted || only.Length == 0) && pictures.TryGetValue(layer, out var picture))
                canvas.DrawImage(picture.Image, picture.Box, new SKSamplingOptions(SKFilterMode.Linear));
            foreach (var child in layer.Children) Show(child, wanted);
        }
        foreach (var layer in drawing.Layers) Show(layer, false);
        return surface.Snapshot();
    }

    /// <summary>
    /// X and Y may be negative, but the sizes must be above zero, as the zoom is divided by the
    /// width. The FormatException ends in Run as a message and exit code 1.
    /// </summary>
    static SKRect Box(string text) =>
        text.Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray() is [var x, var y, > 0 and var width, > 0 and var height]
            ? SKRect.Create(x, y, width, height) : throw new FormatException($"--crop {text}: expected x,y,width,height");
}
