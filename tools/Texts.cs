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
            foreach (var (language, texts) in TextSheet.Read(File.ReadAllText(from))) TextFile.Write(to, language, texts);
            return 0;
        }
        var all = Enum.GetValues<Languages>().ToDictionary(language => language, language => TextFile.Read(from, language));
        if (all[Languages.ENGLISH].Count == 0)
        {
            Console.Error.WriteLine($"{from} has no English texts.");
            return 1;
        }
        File.WriteAllText(to, TextSheet.Write(all));
        return 0;
    }
}
