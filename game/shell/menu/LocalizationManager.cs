using System.Text.Json;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The texts of the game in the player's language, by their keys.</summary>
/// <remarks>A folder of texts holds one file of JSON a language, ENGLISH.json and its sisters, with the same keys in each.</remarks>
public static class LocalizationManager
{
    sealed class Values
    {
        public readonly Dictionary<string, string> Texts = [];
        public readonly SceneEvent Changed = new();
        public string Language = "English";
    }

    static readonly PerRun<Values> now = new(() => new Values());

    /// <summary>All texts loaded: those that every page shares, and those of the levels opened since.</summary>
    public static Dictionary<string, string> DictionaryList => now.Value.Texts;

    /// <summary>Raised when all texts on the screen have to be read anew.</summary>
    public static SceneEvent OnLocalizationChanged => now.Value.Changed;

    /// <summary>The language by name. Load its texts first: setting this shows them.</summary>
    public static string Language
    {
        get => now.Value.Language;
        set
        {
            now.Value.Language = value;
            OnLocalizationChanged.Raise();
        }
    }

    /// <summary>The text of a key, or the key itself when there is none.</summary>
    public static string Localize(string localizationKey) => DictionaryList.GetValueOrDefault(localizationKey, localizationKey);

    /// <summary>Adds texts; those that are known already stay.</summary>
    public static void MergeDictionaries(IReadOnlyDictionary<string, string> dictionary)
    {
        foreach (var (key, text) in dictionary) DictionaryList.TryAdd(key, text);
    }

    /// <summary>The texts of a content folder in a language, given by its number from 1; what isn't translated is English. None for a number without a language.</summary>
    public static Dictionary<string, string>? ReadTexts(string folder, int language)
    {
        if (!Enum.IsDefined((Languages)(language - 1))) return null;
        var texts = ReadFile(folder, Languages.ENGLISH);
        if (language > 1)
            foreach (var (key, text) in ReadFile(folder, (Languages)(language - 1))) texts[key] = text;
        return texts;
    }

    static Dictionary<string, string> ReadFile(string folder, Languages language)
    {
        var path = Path.Combine(Stage.Current.Options.ContentFolder, folder, language + ".json");
        return File.Exists(path) ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path))! : [];
    }
}
