/*
 * Supplies the scene file tests with components and records that a parsed file fills and a test
 * then reads back. Initial values such as -1, 2, 7 and "nobody" let a test tell a member the file
 * left alone from one it set. Counter stands at the receiving end of events: its operations add a
 * text to Calls, which tests compare in order.
 */
using Zeza.Engine;

namespace Zeza.Tests.Content;

/// <summary>Has a member of every kind that scene files fill.</summary>
public sealed class Board : Component
{
    public enum Mode { Calm, Wild }

    public sealed class Point
    {
        public int left = -1, right = -1;
    }

    public sealed class Line
    {
        [Unique] public int Id = -1;
        public string? Speaker = "nobody";
        public List<string> Texts = [];
        [AsLongAs(nameof(Texts))] public SceneObject?[] Faces = [];
        public SceneEvent OnDone = new();
    }

    public sealed class Note
    {
        public required string Key;
    }

    public Mode Mood;
    public float Speed = 2;
    public Vec[] Path = [];
    public List<Point> Points = [];
    public List<SceneObject?> Places = [];
    public List<Line> Lines = [];
    public Line First { get; } = new() { Id = 7 };
    public Counter? Counter;
    public Template? Tile;
    public Tones? Tones;
    public Note? Remark;
    public int Start;
    /// <summary>
    /// Lets 9 through, and negative numbers too; 10 throws, and the loader puts this message behind
    /// "Level can't be set:".
    /// </summary>
    public int Level { get; set => field = value < 10 ? value : throw new ArgumentException("there are ten levels"); }
    public SceneEvent<int> OnScore = new();

    public override IEnumerable<string> Check() => Speed < 0 ? ["Speed must not be negative"] : [];
}

/// <summary>A record that several boards share.</summary>
public sealed class Tones : DataFile
{
    public int[] Notes = [];
    public Template? Bell;
}

/// <summary>Writes down what events call.</summary>
public sealed class Counter : Component
{
    public List<string> Calls { get; } = [];
    public int Total { get; set; }

    /// <summary>
    /// The way the argument is written in the scene file picks the overload: 2 gives "int 2", 0.5
    /// gives "float 0.5".
    /// </summary>
    public void Add(int number) => Calls.Add($"int {number}");
    public void Add(float number) => Calls.Add(FormattableString.Invariant($"float {number}"));
    public void Add(string text, bool loud = false) => Calls.Add($"text {text} {loud}");
    public void Look(SceneObject? thing) => Calls.Add($"look {thing?.Id}");
    public void Fail() => throw new InvalidOperationException("on purpose");

    /// <summary>
    /// Called from a scene file like a method, though there is no method PipeTurned.
    /// </summary>
    public override IReadOnlyDictionary<string, Action> NamedOperations => new Dictionary<string, Action> { ["PipeTurned"] = () => Calls.Add("pipe") };
}
