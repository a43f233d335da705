using Zeza.Engine;

namespace Zeza;

/// <summary>What the game was told when it was started.</summary>
/// <param name="Reminds">Whether it may leave reminders from now on.</param>
/// <param name="Reminder">The number of one whose time has come. It is shown, and nothing else happens.</param>
public sealed record StartArguments(StageOptions Options, string? Scene, bool Timed, bool Hosts, string? Joins, bool? Reminds = null, int? Reminder = null)
{
    public const string Help = """
        --data FOLDER      keeps the player's files there; two folders are two players
        --content FOLDER   plays what lies there
        --scene NAME       begins with another scene
        --lang CODE        begins in another language: ja, pt-BR
        --account NAME     signs in with that name
        --host             lets friends on other computers in, and tells what they write
        --join PLACE/WORD  meets friends there, also at later starts; "home" ends it
        --reminders no     leaves none on the desktop, also at later starts; "yes" brings them back
        --time             tells how long it took to the first picture, and ends
        zeza://LINK        a link that a friend sent; a game that runs already takes it
        """;

    /// <exception cref="ArgumentException">Something isn't known, or its value is missing.</exception>
    public static StartArguments Read(IReadOnlyList<string> arguments)
    {
        var options = new StageOptions();
        var rest = new List<string>();
        string? scene = null;
        string? joins = null;
        bool timed = false, hosts = false;
        bool? reminds = null;
        int? reminder = null;
        arguments = Mended(arguments);
        for (int i = 0; i < arguments.Count; i++)
        {
            string word = arguments[i];
            string Value() => ++i < arguments.Count ? arguments[i] : throw new ArgumentException($"{word} needs a value");
            switch (word)
            {
                case "--data": options = options with { DataFolder = FolderOf(Value()) }; break;
                case "--content": options = options with { ContentFolder = FolderOf(Value()) }; break;
                case "--scene": scene = Value(); break;
                case "--reminders": reminds = Value() switch { "yes" => true, "no" => false, _ => throw new ArgumentException($"{word} needs yes or no") }; break;
                case Orun_Plix.Reminder.Argument: reminder = int.TryParse(Value(), out int number) ? number : throw new ArgumentException($"{word} needs a number"); break;
                case "--time": timed = true; break;
                case "--host": (hosts, joins) = (true, ""); break;
                case "--join": joins = Value() is var computer and not "home" ? MeetingPlace.AddressOf(computer) : ""; break;
                case "--account": options = options with { Account = Value() }; break;
                case "--lang": options = options with { Language = Value() }; break;
                case var unknown when unknown.StartsWith("--"): throw new ArgumentException($"{unknown} isn't known");
                default: rest.Add(word); break;
            }
        }
        return new StartArguments(options with { Arguments = rest }, scene, timed, hosts, joins, reminds, reminder);
    }

    // Windows takes the last \" of "C:\My Games\" for a quote that belongs to the name. From there to the next such quote
    // it has the others the wrong way round: it joins words that stood apart, and parts those of "Anna B".
    static IReadOnlyList<string> Mended(IReadOnlyList<string> arguments)
    {
        const char end = '\0';
        string all = string.Join(end, arguments);
        int first = all.IndexOf("\" --", StringComparison.Ordinal);
        if (first < 0) return arguments;
        var parts = all[first..].Split('"').Select((part, i) => i % 2 == 0 ? part : Turned(part));
        return (all[..first] + string.Concat(parts)).Split(end, StringSplitOptions.RemoveEmptyEntries);

        // An option always begins a word of its own.
        static string Turned(string part) =>
            string.Concat(part.Replace($"{end}--", " --").Select(letter => letter switch { ' ' => end, end => ' ', _ => letter }));
    }

    static string FolderOf(string written) => Path.GetFullPath(written.TrimEnd('"'));
}
