/*
 * Turns the plans into finished stages, one at a time as the caller asks for them. Each plan is
 * laid out with dice, then RoasterySolver plays it in a headless game and writes the presses, and
 * if needed a longer delay, into the same layout. Only then is the layout rated, written as XML
 * and drawn, since all three read what the solver may have changed or come after it.
 */
using System.Xml.Linq;
using SkiaSharp;
using Zeza.Engine;
using Zeza_Common.Zeza_Extra_3;

namespace Zeza.Tools;

/// <summary>Lays the roastery's plans out, and has each solved. Hard is what asks for many presses in little time, and for timing.</summary>
internal sealed class RoasteryMaker : LevelMaker
{
    public override string Name => "roastery";

    public override IEnumerable<MadeLevel> Make(Workshop workshop)
    {
        using var data = new TempFolder("roastery");
        using var stage = workshop.Begin(data.Path);
        // All plans share one dice with a fixed seed, so a plan added or moved in the list changes
        // the colours of those after it.
        var (player, dice) = (new Headless(stage) { Resolution = 0.1f }, new Random(3));
        foreach (var (index, plan) in RoasteryPlan.All.Index())
        {
            var layout = plan.Lay(dice);
            // Throws if it finds no solution, which stops the making of all later stages too.
            new RoasterySolver(player, layout).Solve();
            // Presses weigh more the shorter the delay is. Two links and a lock add 6, a moving
            // tin 5 and a moving wheel 12.
            double hardness = layout.Solution.Count * (1 + 4 / layout.Delay) + 2 * (layout.Links.Count + layout.Locks.Count)
                + 5 * layout.Tins.Count(tin => tin.Travel != 0) + 12 * layout.Wheels.Count(wheel => wheel.Travel != 0);
            yield return new MadeLevel($"{StageLayout.FileOf(index)}.data", $"{Write(layout)}\n", hardness, $"{plan with { Delay = 0, News = "" }}",
                (canvas, box) => Draw(layout, canvas, box), $"{layout.Solution.Count} presses, a bean in {layout.Delay} s  {plan.News}");
        }
    }

    static XElement Write(StageLayout layout) => new(nameof(StageLayout),
        new XAttribute(nameof(layout.Delay), layout.Delay),
        new XAttribute(nameof(layout.Beans), string.Join(' ', layout.Beans)),
        Rows(nameof(layout.Wheels), layout.Wheels), Rows(nameof(layout.Tins), layout.Tins), Rows(nameof(layout.Slides), layout.Slides),
        Rows(nameof(layout.Chutes), layout.Chutes), Rows(nameof(layout.Locks), layout.Locks), Rows(nameof(layout.Links), layout.Links),
        Rows(nameof(layout.Solution), layout.Solution));

    /// <summary>
    /// Takes the public fields of T by reflection, so a renamed field changes the file, and a null
    /// value throws. An empty list leaves no element.
    /// </summary>
    static IEnumerable<XElement> Rows<T>(string list, List<T> rows) =>
        rows.Select(row => new XElement(list, typeof(T).GetFields().Select(field => new XAttribute(field.Name, field.GetValue(row)!))));

    static void Draw(StageLayout layout, SKCanvas canvas, SKRect box)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.Tan, StrokeWidth = 12 };
        canvas.Translate(box.MidX, box.MidY);
        // The layout is 1280 units wide with y upwards from the middle, so the negative scale
        // flips it.
        canvas.Scale(box.Width / 1280, -box.Width / 1280);
        foreach (var line in layout.Slides.Concat(layout.Chutes)) canvas.DrawLine(line.From.X, line.From.Y, line.To.X, line.To.Y, paint);
        foreach (var part in layout.Wheels.Concat(layout.Tins))
        {
            paint.Color = part is StageLayout.TinPart tin ? SKColor.FromHsl(tin.Colour * 60, 55, 58) : SKColors.Tan;
            canvas.DrawCircle(part.At.X, part.At.Y, 44, paint);
            canvas.DrawLine(part.At.X, part.At.Y, part.At.X + part.Travel, part.At.Y, paint);
        }
    }
}
