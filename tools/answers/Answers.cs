/*
 * Prints two lists for each level: items that still lack answers of their own where they are
 * likely to be tried, from WrongTries, and things that say nothing new once solved, from
 * SolvedThings. Lines opens one stage for the scenes and gathers what LinesOf makes of each.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Tells where a level has nothing of its own to say: to wrong tries, and about what is solved.</summary>
internal static class Answers
{
    public static readonly Command Command = new("answers", "LEVEL… " + Workshop.Usage, """
        Lists the places that have only the common words for items which are likely to be tried there, until each item has three lines of its own,
            and what says nothing, or the same as before, once it is solved.
        """, Run);

    static int Run(string[] arguments)
    {
        var (levels, options) = Arguments.Read(arguments, Workshop.Names);
        // An option takes two arguments, its name and its value: "12 --lang en" gives 1 + 2 * 1 =
        // 3. A smaller sum than the arguments given means that one was taken neither as a level
        // nor as part of an option.
        if (levels.Length == 0 || levels.Length + 2 * options.Count < arguments.Length) return Arguments.Wrong(Command);
        foreach (string line in Lines(Workshop.Of(options), [.. levels.Select(Workshop.SceneOf)])) Console.WriteLine(line);
        return 0;
    }

    /// <summary>
    /// The lines are gathered in a list, as the stage and its data folder are gone when this
    /// returns.
    /// </summary>
    public static List<string> Lines(Workshop workshop, string[] scenes)
    {
        using var data = new TempFolder("answers");
        using var stage = workshop.Begin(data.Path);
        List<string> lines = [];
        stage.Content.Check(scenes, scene => lines.AddRange(LinesOf(scene)));
        return lines;
    }

    static IEnumerable<string> LinesOf(WrittenScene scene)
    {
        // Without a level manager there are no rooms to judge by, so the scene gets no lines, not
        // even its titles.
        if (scene.All<BaseLevelManager>().FirstOrDefault() is not { } hub) return [];
        return
        [
            $"{scene.Scene.Name}: wrong tries with the common words only",
            .. new WrongTries(scene, hub).Lines.Select(line => "    " + line),
            $"{scene.Scene.Name}: solved",
            .. new SolvedThings(scene).Lines.Select(line => "    " + line),
        ];
    }

    /// <summary>What a scene file calls an object.</summary>
    public static string Named(SceneObject thing) =>
        thing.Id is { } id && thing.Scene.ById(id) == thing || thing.Parent is null ? "#" + thing.Id : $"#{thing.Parent.Id}/{thing.Id}";
}
