/*
 * Turns a level number into a draft. Run refuses a number that is already taken or that belongs to
 * no chapter, and nothing is written before that; Copy then writes each file of the starter into
 * the new folder under changed names.
 */
using System.Globalization;
using UTF;

namespace Zeza.Tools;

/// <summary>Begins a level: copies the starter among the drafts, under the level's number.</summary>
internal static class NewLevel
{
    public static readonly Command Command = new("new", "NUMBER",
        "Begins a level in drafts/NUMBER, as a copy of drafts/starter. When it is finished, its folder moves to content/levels.", Run);

    static int Run(string[] arguments)
    {
        if (arguments is not [var text] || !int.TryParse(text, CultureInfo.InvariantCulture, out int number)) return Arguments.Wrong(Command);
        var workshop = Workshop.Of(new Dictionary<string, string>());
        string folder = Path.Combine(workshop.Drafts, $"{number}");
        // Levels yields scene names, so the typed text is turned into one as well. "007" is read
        // as 7, and both checks then look for level 7.
        bool exists = Directory.Exists(folder) || workshop.Levels.Contains(Workshop.SceneOf(text));
        if (exists || Chapter.OfLevel(number) is null)
        {
            Console.Error.WriteLine(exists ? $"There is a level {number} already." : $"No chapter has a level {number}.");
            return 1;
        }
        Copy(workshop, number, folder);
        Console.WriteLine($"drafts/{number}: docs/levels.md leads on from here");
        return 0;
    }

    public static void Copy(Workshop workshop, int number, string folder)
    {
        string starter = Path.Combine(workshop.Drafts, "starter");
        foreach (string file in Directory.GetFiles(starter, "*", SearchOption.AllDirectories))
        {
            // Works on the path below the starter, so subfolders with Starter in their names are
            // renamed too. Case matters.
            string copy = Path.Combine(folder, Path.GetRelativePath(starter, file).Replace("Starter", UtilityClass.GetCurrentSceneName(number)));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // In level 812, Starter_Door becomes L812_Door.
            File.WriteAllText(copy, File.ReadAllText(file).Replace("Starter_", $"L{number}_"));
        }
    }
}
