/*
 * Makes the plums levels, one for each plan, by trial and rejection. Filled puts a plan's pieces
 * into a random outline and lets them settle; Make then has the crate solved, checks the way and
 * the luck, and starts again with the next random crate if anything is amiss. The accepted crate
 * is written as a template together with its solution, and Draw paints its preview. There is no
 * limit on the tries, so a new plan must be one that some crate can meet.
 */
using SkiaSharp;
using static Zeza.ExtraPuzzle_2.LevelParent;

namespace Zeza.Tools.Plums;

/// <summary>Fills crates at random until one takes just the moves that its level is to take.</summary>
internal sealed class PlumsMaker : LevelMaker
{
    const int Seed = 2000, FirstFlip = 4, FirstTight = 10;

    // From the first tight level on, whoever turns the crate at random must not get far.
    const double MostLuck = 0.1;

    sealed record Plan(int Width, int Height, int Fruits, int Kinds, int Potatoes, int Moves, string News = "");

    static readonly Plan[] Plans =
    [
        new(3, 3, 3, 1, 0, 1, "a turn"), new(4, 4, 3, 1, 0, 2), new(4, 4, 6, 2, 0, 2, "pears"), new(5, 3, 6, 2, 0, 2, "the flip"),
        new(4, 4, 6, 2, 0, 3), new(4, 4, 6, 2, 1, 3, "a potato"), new(5, 5, 6, 2, 2, 3), new(4, 4, 9, 3, 0, 3, "cherries"),
        new(6, 4, 9, 3, 1, 4), new(5, 5, 9, 3, 2, 4, "one move to spare"), new(5, 5, 10, 3, 1, 4, "four of a kind"), new(6, 4, 12, 3, 1, 5),
        new(5, 5, 12, 3, 2, 5), new(5, 5, 12, 4, 0, 5, "lemons"), new(4, 6, 12, 4, 2, 6), new(6, 6, 15, 4, 1, 6),
        new(5, 5, 15, 3, 0, 6), new(6, 6, 15, 4, 3, 7), new(6, 4, 15, 4, 1, 7), new(6, 6, 18, 3, 2, 7),
        new(6, 6, 18, 4, 0, 8), new(6, 6, 18, 4, 2, 8), new(6, 6, 18, 4, 4, 8), new(6, 6, 21, 4, 0, 8),
        new(6, 6, 21, 4, 1, 9), new(6, 6, 21, 4, 2, 9), new(6, 6, 21, 4, 3, 9), new(6, 6, 24, 4, 0, 10),
        new(6, 6, 24, 4, 1, 10), new(6, 6, 24, 4, 2, 10),
    ];

    /// <summary>
    /// Draw looks up the character of each cell that is not outside, so a further kind of fruit
    /// needs its colour here or the lookup throws.
    /// </summary>
    static readonly Dictionary<char, SKColor> Colours = new()
    {
        [Empty] = SKColors.Transparent, [Potato] = SKColors.Tan,
        ['1'] = SKColors.MediumPurple, ['2'] = SKColors.YellowGreen, ['3'] = SKColors.Crimson, ['4'] = SKColors.Gold,
    };

    public override string Name => "plums";

    /// <summary>
    /// The levels are made in parallel but come out in the order of the plans, which also gives
    /// them their numbers.
    /// </summary>
    public override IEnumerable<MadeLevel> Make(Workshop workshop) => Plans.Index().AsParallel().AsOrdered().Select(level => Make(level.Index + 1, level.Item));

    static MadeLevel Make(int number, Plan plan)
    {
        // Each level has its own generator, seeded by its number, so the result does not depend on
        // which thread finishes first, and changing one plan leaves the other levels as they were.
        var random = new Random(Seed + number);
        int allowed = plan.Moves + (number < FirstTight ? 2 : 1);
        while (true)
        {
            // Solve finds nothing longer than the plan's moves and the last test drops anything
            // shorter, so the shortest way has exactly that length.
            if (Filled(plan, random) is not { } crate || crate.Solve(plan.Moves) is not { } way || way.Length < plan.Moves) continue;
            // Levels 1 to 3 must have a solution without a flip, and level 4 one with it, so that
            // the flip is first needed where it is announced.
            if (number <= FirstFlip && way.Contains(ExtraPuzzle_2.Manager.Flip) != (number == FirstFlip)) continue;
            // Luck is reckoned with the moves the player really gets, spare ones included: level 9
            // has 4 + 2, level 10 only 4 + 1.
            double luck = crate.Luck(allowed);
            if (number >= FirstTight && luck >= MostLuck) continue;
            string text = $"""
                <template uses="Zeza.ExtraPuzzle_2"><LevelParent Rows="{string.Join('/', crate.Rows)}" Moves="{allowed}" Solution="{string.Join(' ', way)}"/></template>

                """;
            return new MadeLevel($"games/2/levels/{number}.template", text, way.Length, Shapes.Of(crate.Rows, Kinds), (canvas, box) => Draw(crate, canvas, box),
                FormattableString.Invariant($"{plan.Fruits} fruits, luck {luck:P1} {plan.News}"));
        }
    }

    /// <summary>A crate at rest with all of the plan's fruit in it; none if this try went wrong.</summary>
    static Crate? Filled(Plan plan, Random random)
    {
        char[] cells = Outline(plan, random);
        int[] slots = [.. Enumerable.Range(0, cells.Length).Where(i => cells[i] == Empty)];
        // Kinds change after every three pieces and then start over, so no kind has fewer than
        // three. Ten fruits of three kinds give 3, 3, 3 and one more of the first, which makes the
        // four of a kind.
        char[] pieces = [.. Enumerable.Range(0, plan.Fruits).Select(i => Kinds[i / 3 % plan.Kinds]), .. Enumerable.Repeat(Potato, plan.Potatoes)];
        // A fifth of the slots must stay empty. Nine pieces need 12 slots (12 * 0.8 = 9.6), as 11
        // allow only 8.8.
        if (pieces.Length > slots.Length * 0.8) return null;
        random.Shuffle(slots);
        foreach (var (slot, piece) in slots.Zip(pieces)) cells[slot] = piece;
        var crate = Crate.Settled(cells, plan.Width);
        // Settling may already have taken a group; the count then falls short of the plan and the
        // try is dropped.
        return crate.Cells.Count(char.IsAsciiDigit) == plan.Fruits && FaultOf(crate.Rows) is null ? crate : null;
    }

    // A box with its corners cut off in steps, two and two alike, so that it looks built and not broken.
    static char[] Outline(Plan plan, Random random)
    {
        char[] cells = [.. Enumerable.Repeat(Empty, plan.Width * plan.Height)];
        bool mirrored = random.Next(2) == 0;
        for (int corner = 0; corner < 2; corner++)
            for (int y = 0, cut = random.Next(plan.Width / 2 + 1); y < plan.Height / 2; y++, cut = random.Next(cut + 1))
                for (int x = 0; x < cut; x++)
                {
                    // Corner 0 is the top left and corner 1 the bottom left; each cut is repeated
                    // on the right, in the same row if mirrored, otherwise in the opposite row. No
                    // row is cut deeper than the one nearer the rim. With a width of 6, a cut of 2
                    // takes columns 0 and 1 and, in the twin row, 5 and 4.
                    int row = corner == 0 ? y : plan.Height - 1 - y, twinRow = mirrored ? row : plan.Height - 1 - row;
                    cells[row * plan.Width + x] = cells[twinRow * plan.Width + plan.Width - 1 - x] = Outside;
                }
        return cells;
    }

    static void Draw(Crate crate, SKCanvas canvas, SKRect box)
    {
        using var paint = new SKPaint { IsAntialias = true };
        // The widest plan has six columns, so all previews share one scale and smaller crates look
        // smaller.
        float step = box.Width / 6;
        foreach (var (index, cell) in crate.Cells.Index().Where(cell => cell.Item != Outside))
        {
            var slot = SKRect.Create(box.Left + index % crate.Width * step, box.Top + index / crate.Width * step, step, step);
            paint.Color = new SKColor(0x5a, 0x40, 0x30);
            canvas.DrawRect(slot, paint);
            paint.Color = Colours[cell];
            canvas.DrawCircle(slot.MidX, slot.MidY, step * 0.42f, paint);
        }
    }
}
