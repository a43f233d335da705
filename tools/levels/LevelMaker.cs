using SkiaSharp;

namespace Zeza.Tools;

/// <summary>Makes the levels of one mini game. Every class that derives from it is found by <see cref="Levels"/>.</summary>
internal abstract class LevelMaker
{
    /// <summary>What the command calls the game.</summary>
    public abstract string Name { get; }

    /// <summary>All levels in their order; the same ones each time, so from a fixed seed.</summary>
    public abstract IEnumerable<MadeLevel> Make(Workshop workshop);

    /// <summary>The solution of a level that was made by hand; none if it has none.</summary>
    public virtual string? Solve(string file) => throw new NotSupportedException($"{Name} has no levels that are made by hand");

    /// <summary>Makes levels by their numbers from 1, on all cores. Some take far longer than others, so each core takes one at a time.</summary>
    protected static MadeLevel[] MakeEach(int count, Func<int, MadeLevel> make)
    {
        var levels = new MadeLevel[count];
        var cores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };
        Parallel.ForEach(System.Collections.Concurrent.Partitioner.Create(0, count, 1), cores, one =>
        {
            levels[one.Item1] = make(one.Item2);
            Console.Error.Write($"{one.Item2} ");
        });
        Console.Error.WriteLine();
        return levels;
    }
}

/// <summary>One level, as its maker hands it over.</summary>
/// <param name="File">Its path in the content folder.</param>
/// <param name="Text">The file's text, with the solution.</param>
/// <param name="Hardness">The solver's measure.</param>
/// <param name="Shape">The same for levels that players would take for the same: see <see cref="Shapes.Of"/>.</param>
/// <param name="Draw">Draws the board into a box of the sheet.</param>
/// <param name="Note">What is new in it, or what else the curve should tell.</param>
internal sealed record MadeLevel(string File, string Text, double Hardness, string Shape, Action<SKCanvas, SKRect> Draw, string Note = "");
