/*
 * Makes and writes the levels of one game, or solves a single hand-made file. Run finds the
 * LevelMaker by its exact name, then either passes the file to Solve or makes the whole list,
 * which PrintCurve prints, DrawSheet draws and Run itself writes to the content folder. Curve and
 * sheet come before the check for alike boards, so they can be looked at even when nothing is
 * written. Alike boards, or a file without a solution, end in exit code 1.
 */
using System.Globalization;
using SkiaSharp;

namespace Zeza.Tools;

/// <summary>Writes the levels of a mini game, and shows how they grow harder.</summary>
internal static class Levels
{
    const int Cell = 160, Caption = 20, CurveWidth = 40;

    /// <summary>
    /// Must stay above Command: static fields are set in the order of the text, and Command's help
    /// lists these names.
    /// </summary>
    static readonly LevelMaker[] makers = [.. Found.All<LevelMaker>().OrderBy(maker => maker.Name, StringComparer.Ordinal)];

    public static readonly Command Command = new("levels", $"GAME [--sheet OUT.png] [--solve FILE] {Workshop.Usage}",
        $"Writes all levels of a mini game anew, prints their curve and draws all boards; or solves one from its workbench. "
        + $"Games: {string.Join(", ", makers.Select(maker => maker.Name))}", Run);

    static int Run(string[] arguments)
    {
        var (plain, options) = Arguments.Read(arguments, ["sheet", "solve", .. Workshop.Names]);
        if (plain is not [var name] || Array.Find(makers, maker => maker.Name == name) is not { } maker) return Arguments.Wrong(Command);
        if (options.TryGetValue("solve", out string? handMade)) return Solve(maker, handMade);
        var workshop = Workshop.Of(options);
        // Made in full before the first file is written, so a maker that throws leaves the content
        // folder as it was.
        var levels = maker.Make(workshop).ToList();
        PrintCurve(levels);
        string sheet = options.GetValueOrDefault("sheet") ?? Path.Combine(Path.GetTempPath(), $"levels-{name}.png");
        DrawSheet(levels, sheet);
        Console.WriteLine($"All boards: {sheet}");

        // Groups level numbers, counted from 1, by Shape: the shapes A, B, A leave one group, 1
        // and 3.
        var twins = levels.Index().GroupBy(level => level.Item.Shape, level => level.Index + 1).Where(same => same.Count() > 1).ToList();
        foreach (var same in twins) Console.Error.WriteLine($"Levels {string.Join(" and ", same)} are alike; nothing is written.");
        if (twins.Count > 0) return 1;
        foreach (var level in levels)
        {
            string file = Path.Combine(workshop.Options.ContentFolder, level.File);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, level.Text);
        }
        return 0;
    }

    static int Solve(LevelMaker maker, string file)
    {
        try
        {
            string? solution = maker.Solve(file);
            Console.WriteLine(solution ?? "No solution was found.");
            return solution is null ? 1 : 0;
        }
        catch (Exception e) when (e is FormatException or NotSupportedException or System.Xml.XmlException)
        {
            Console.Error.WriteLine($"{file}: {e.Message}");
            return 1;
        }
    }

    static void PrintCurve(List<MadeLevel> levels)
    {
        // The floor keeps the division below from 0 / 0 when no level has any hardness. If the
        // hardest is 20, a level of 5 gets 40 * 5 / 20 = 10 marks.
        double hardest = Math.Max(double.Epsilon, levels.Max(level => level.Hardness));
        foreach (var (index, level) in levels.Index())
        {
            string bar = new('#', (int)Math.Round(CurveWidth * Math.Max(0, level.Hardness) / hardest));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{index + 1,4} {level.Hardness,8:0.#} {bar,-CurveWidth} {level.Note}"));
        }
    }

    static void DrawSheet(List<MadeLevel> levels, string file)
    {
        // Rounds up both ways, so a last row that is only part full still has room: 99 levels give
        // 13 across, as the root of 148.5 is 12.2, and (99 + 12) / 13 = 8 down.
        int across = (int)Math.Ceiling(Math.Sqrt(levels.Count * 1.5)), down = (levels.Count + across - 1) / across;
        using var surface = SKSurface.Create(new SKImageInfo(across * Cell, down * (Cell + Caption)));
        using var captions = new Captions(14);
        var canvas = surface.Canvas;
        canvas.Clear(new SKColor(0x22, 0x1c, 0x24));
        foreach (var (index, level) in levels.Index())
        {
            int x = index % across * Cell, y = index / across * (Cell + Caption);
            captions.Write(canvas, string.Create(CultureInfo.InvariantCulture, $"{index + 1}  ({level.Hardness:0.#})"), x + 6, y + 16);
            // Undone at the end of each pass, so that no clip or transform from one level's Draw
            // reaches the next.
            using var saved = new SKAutoCanvasRestore(canvas);
            level.Draw(canvas, SKRect.Create(x + 6, y + Caption + 2, Cell - 12, Cell - 12));
        }
        using var whole = surface.Snapshot();
        using var png = whole.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.Span);
    }
}
