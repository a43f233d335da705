/*
 * Searches for rooms by small random changes. Make carves a room, adds the plan's contents and
 * varies the draft, keeping each change that Judge finds no worse, until the worth reaches the
 * goal; Judge solves the room with ParcelSolver and asks IsNeeded about each thing. Level then
 * packs the cells with their solution, picture and shape. Solve is a way of its own, for a file
 * that was made by hand.
 */
using Room = Zeza_Common.VoviDidud.Rules.Room;
using System.Xml.Linq;
using SkiaSharp;
using static Zeza_Common.VoviDidud.Codes;
using BoxMatrixData = Zeza_Common.VoviDidud.BoxMatrixData;
using Swipes = System.Collections.Generic.List<Zeza.Tools.Parcels.ParcelSolver.Step>;

namespace Zeza.Tools.Parcels;

/// <summary>Carves a room and moves its things about, until it takes the moves of its plan and needs all that is in it.</summary>
internal sealed class ParcelsMaker : LevelMaker
{
    const int Seed = 12000, MostRooms = 3000, Patience = 200, WorthOfNeed = 4, Long = 12;

    public override string Name => "parcels";

    public override IEnumerable<MadeLevel> Make(Workshop workshop) => MakeEach(ParcelPlan.All.Length, Make);

    public override string? Solve(string file)
    {
        var written = XElement.Load(file);
        int[] codes = [.. ((string?)written.Attribute("integers") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
        // A missing attribute counts as no codes and ends here too; Levels.Solve turns this
        // exception into a message.
        if (codes.Length != Room.Size) throw new FormatException($"expected {Room.Size} codes");
        // The room comes to rest before the search. A null means no way within 60 moves, or that
        // the search met more than two million rooms.
        return ParcelSolver.Solve(new Room(codes).Waited(), mostMoves: 60, mostRooms: 2_000_000) is { } way ? ParcelSolver.Text(way) : null;
    }

    static MadeLevel Make(int number)
    {
        var (plan, random) = (ParcelPlan.All[number - 1], new Random(Seed + number));
        // The most that Judge can give: 9 moves and two things make 9 + 4 * 2 = 17.
        int goal = plan.Moves + WorthOfNeed * plan.Things.Length;
        // Only a level that reaches the goal ends this loop, so a plan has to be one that some
        // room can meet.
        while (true)
        {
            var carved = RoomDraft.Carve(plan.Width, plan.Height, random);
            // Null if the carving falls apart or a thing finds no place; the loop below is then
            // passed over and a new room carved.
            var best = plan.Contents(number).Aggregate(carved.IsOneRoom() ? carved : null, (draft, code) => draft?.With(code, random));
            // Patience grows with what has been reached: for a goal of 17 it is 200 / 17 + 6 = 17
            // rounds at the start and 206 at worth 16. A change of equal worth is kept but still
            // counts as stalled, so the search can drift, though not for ever.
            for (int stalled = 0, highest = 0; best is not null && stalled < Patience * (highest + 1) / goal + 6; stalled++)
            {
                if (best.Varied(random) is not { } draft) continue;
                var (worth, way) = Judge(draft.Filled(), plan, highest);
                if (worth < highest) continue;
                if (worth == goal) return Level(number, plan, draft.Trimmed(), way!);
                if (worth > highest) stalled = 0;
                (best, highest) = (draft, worth);
            }
        }
    }

    /// <summary>
    /// Worth is 0 for a room that still moves or isn't solved within the plan. Otherwise it is the
    /// length of the way, capped by its decisions, plus 4 for each thing that matters: 9 swipes
    /// with 3 decisions count as 7.
    /// </summary>
    static (int Worth, Swipes? Way) Judge(int[] cells, ParcelPlan plan, int toReach)
    {
        var room = new Room(cells);
        if (!room.IsAtRest() || ParcelSolver.Solve(room, plan.Moves, MostRooms) is not { } way) return (0, null);
        // A long walk is no puzzle.
        int worth = Math.Min(way.Count, 2 * Decisions(way) + 1) + WorthOfNeed * plan.Things.Length;
        // Each check may cost a whole search, so they stop once the worth is below toReach, where
        // Make rejects the draft anyway.
        foreach (int thing in plan.Things)
            if (worth >= toReach && !IsNeeded(thing, cells, way, plan)) worth -= WorthOfNeed;
        return (worth, way);
    }

    /// <summary>How often the player has to take another box, or another way.</summary>
    static int Decisions(Swipes way) => 1 + way.Zip(way.Skip(1), (one, next) => (one.Swipe, Next: next.Swipe))
        .Count(pair => pair.Swipe.Way != pair.Next.Way || pair.Swipe.Target.Col != pair.Next.Col);

    /// <summary>
    /// Solves the room again with the thing made harmless. A hindrance is needed if the way gets
    /// shorter without it, a help if no way of the same length is left. Lanterns are judged by the
    /// way alone.
    /// </summary>
    static bool IsNeeded(int thing, int[] cells, Swipes way, ParcelPlan plan)
    {
        if (thing is >= LanternRight and <= LanternDown) return way.Exists(step => step.Room.IsExposed);
        bool hinders = thing is Stove or Flypaper or FlapToLeft or FlapToRight or Clock;
        // In a long level it is enough that the way leads close by a danger.
        if (hinders && plan.Moves >= Long)
            return way.Exists(step => RoomDraft.Distance(Array.IndexOf(cells, thing), CellOf(step.Swipe.Target)) <= 1);
        int harmless = thing switch { Sack or FlapToLeft or FlapToRight => Empty, Clock => Sack, _ => Shelf };
        var without = new Room(Array.ConvertAll(cells, code => code == thing ? harmless : code)).Waited();
        int? moves = ParcelSolver.Solve(without, way.Count, 4 * MostRooms)?.Count;
        // If no way was found, moves is null and the comparison false, so the hindrance counts as
        // not needed.
        return hinders ? moves < way.Count : moves is null;
    }

    static int CellOf((int Row, int Col) cell) => cell.Row * Room.Width + cell.Col;

    static MadeLevel Level(int number, ParcelPlan plan, int[] cells, Swipes way)
    {
        var level = new BoxMatrixData { integers = [.. cells], DestroyableObjects = cells.Count(IsParcel), Solution = ParcelSolver.Text(way) };
        string[] rows = [.. cells.Chunk(Room.Width).Select(row => string.Concat(row.Select(Letter)))];
        // The six digits stand for each other in Shapes.Of, so rooms that differ only in their
        // stamps, or are turned or mirrored, count as alike.
        return new MadeLevel($"games/12/levels/{number}.data", level.ToFile(), way.Count, Shapes.Of(rows, "123467"),
            (canvas, box) => Draw(cells, canvas, box),
            $"{level.DestroyableObjects} parcels, {Decisions(way)} decisions {string.Concat(plan.Things.Select(Letter))}");
    }

    /// <summary>
    /// The text is indexed by template. Templates 16 and 17 share U, and 22 to 25 share L, so
    /// Shapes can't tell those apart.
    /// </summary>
    static char Letter(int code) => code == Empty ? ' ' : "#1234-67SFCJKY><UUTOMPLLLL"[TemplateOf(code)];

    static void Draw(int[] cells, SKCanvas canvas, SKRect box)
    {
        using var paint = new SKPaint { IsAntialias = true };
        float step = box.Width / Room.Width;
        foreach (var (cell, code) in cells.Index().Where(cell => cell.Item != Empty))
        {
            var place = SKRect.Create(box.Left + cell % Room.Width * step, box.Top + cell / Room.Width * step, step, step);
            // Steps of 53 degrees keep neighbouring templates far apart in hue: 1 gives 53, 2
            // gives 106, and 7 wraps round to 11.
            paint.Color = code == Shelf ? new SKColor(0x5a, 0x40, 0x30) : SKColor.FromHsl(TemplateOf(code) * 53 % 360, 80, IsParcel(code) ? 60 : 80);
            if (Room.IsLoose(code)) canvas.DrawCircle(place.MidX, place.MidY, step * 0.45f, paint);
            else canvas.DrawRect(place, paint);
        }
    }
}
