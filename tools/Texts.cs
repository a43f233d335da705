using Orun_Plix;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Carries texts between the files of a folder and the sheet of a translator.</summary>
internal static class Texts
{
    public static readonly Command Command = new("texts", "FOLDER SHEET.csv | SHEET.csv FOLDER",
        "Writes the texts of a folder into a sheet with a column for each language, or those of a sheet into the folder.", Run);

    static int Run(string[] arguments)
    {
        if (arguments is not [var from, var to] || from.EndsWith(".csv") == to.EndsWith(".csv")) return Arguments.Wrong(Command);
        if (from.EndsWith(".csv"))
        {
            Take(TextSheet.Read(File.ReadAllText(from)), to);
            return 0;
        }
        var all = TextsIn(from);
        if (all[Languages.ENGLISH].Count == 0)
        {
            Console.Error.WriteLine($"{from} has no English texts.");
            return 1;
        }
        File.WriteAllText(to, TextSheet.Write(all));
        return 0;
    }

    static Dictionary<Languages, Dictionary<string, string>> TextsIn(string folder) =>
        Enum.GetValues<Languages>().ToDictionary(language => language, language => TextFile.Read(folder, language));

    /// <summary>Writes what a translator has changed. On its way through a sheet a text gets other spaces, which is no change.</summary>
    static void Take(Dictionary<Languages, Dictionary<string, string>> sheet, string folder)
    {
        var known = TextsIn(folder);
        var sent = TextSheet.Read(TextSheet.Write(known));
        foreach (var (language, texts) in sheet)
        {
            var taken = texts.Where(text => text.Value != "").ToDictionary(text => text.Key, text =>
                sent[language].GetValueOrDefault(text.Key) == text.Value ? known[language][text.Key] : text.Value);
            if (!taken.ToHashSet().SetEquals(known[language])) TextFile.Write(folder, language, taken);
        }
    }
}
