using System.Globalization;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza;

/// <summary>Tells a player who sees no terminal why the game doesn't begin, and what he can do.</summary>
public static partial class StartFault
{
    public static void Tell(Exception fault, StageOptions options)
    {
        Console.Error.WriteLine(fault is NoDisplayException or InvalidDataException ? fault.Message : fault);
        try
        {
            MessageBox.Show(Device.AppName, TextFor(fault, options));
        }
        catch (DllNotFoundException) { } // the terminal has it
    }

    // The game's own texts may be what is missing.
    public static string TextFor(Exception fault, StageOptions options)
    {
        var (incomplete, other) = texts[LanguageTags.Find(options.Language ?? CultureInfo.CurrentUICulture.Name)];
        return IsIncomplete(fault, options) ? incomplete : $"{other}\n\n{fault.Message}";
    }

    // As when it is started from within the packed download, which unpacks the program alone, or unpacking broke off.
    static bool IsIncomplete(Exception fault, StageOptions options) =>
        fault.GetBaseException() is DllNotFoundException || !HasSettings(options.ContentFolder);

    static bool HasSettings(string contentFolder)
    {
        try
        {
            Settings.OfGame(contentFolder);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidDataException) { return false; }
    }
}
