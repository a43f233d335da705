using System.Collections;
using System.Globalization;
using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The texts of the game in the player's language, by their keys.</summary>
public static class LocalizationManager
{
    sealed class Values
    {
        public Dictionary<string, string> Texts { get; init; } = [];
        public readonly SceneEvent Changed = new();
        public string Language = "English";
        public int Loaded; // the number of the language that the texts are in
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
            if (Enum.TryParse(value, out Languages language)) Stage.Current.Fonts.Language = language.Tag();
            OnLocalizationChanged.Raise();
        }
    }

    /// <summary>The language that the texts are in.</summary>
    public static Languages Spoken => Numbered(now.Value.Loaded) ?? Languages.ENGLISH;

    /// <summary>The name of the language with a number from 1; English, if there is none.</summary>
    public static string NameOf(int language) => (Numbered(language) ?? Languages.ENGLISH).ToString();

    /// <summary>The text of a key, or the key itself when there is none.</summary>
    public static string Localize(string localizationKey) => DictionaryList.GetValueOrDefault(localizationKey, localizationKey);

    /// <summary>The text of a key with values in its places {0}, {1} and so on.</summary>
    public static string Localize(string localizationKey, params object[] args) =>
        string.Format(CultureInfo.InvariantCulture, Localize(localizationKey), args);

    /// <summary>The form of a text that suits an amount, with the amount in its place {0}.</summary>
    public static string Count(string localizationKey, int amount) =>
        string.Format(CultureInfo.InvariantCulture, Spoken.FormFor(amount, Localize(localizationKey)), amount);

    /// <summary>Puts the texts that all pages share in place of those that were loaded; those of open levels go with them.</summary>
    /// <param name="language">The language's number from 1; nothing is left for a number without a language.</param>
    /// <param name="content">The folder of a download that brings them, in place of the game's own content.</param>
    public static bool Load(int language, string? content = null)
    {
        now.Value.Loaded = language;
        DictionaryList.Clear();
        if (Numbered(language) is null) return false;
        foreach (string folder in TextFile.SharedFolders(content ?? Stage.Current.Options.ContentFolder)) MergeDictionaries(ReadTexts(folder, language) ?? []);
        return true;
    }

    /// <summary>Lets another run speak as this one does.</summary>
    public static void HandTo(Stage run)
    {
        var here = now.Value;
        run.Do(() => now.Value = new Values { Texts = here.Texts, Language = here.Language, Loaded = here.Loaded });
    }

    /// <summary>Adds texts; those that are known already stay.</summary>
    public static void MergeDictionaries(IReadOnlyDictionary<string, string> dictionary)
    {
        foreach (var (key, text) in dictionary) DictionaryList.TryAdd(key, text);
    }

    /// <summary>Adds the texts of a level, which lie beside its scene.</summary>
    /// <param name="currentLanguage">The language's number from 1.</param>
    public static IEnumerator LoadDictionaryCoroutine(int currentLanguage, int currentLevel)
    {
        if (ReadTexts($"levels/{currentLevel}/texts", currentLanguage) is { Count: > 0 } texts) MergeDictionaries(texts);
        else Log.Error($"Level {currentLevel} has no texts in language {currentLanguage}");
        yield return Wait.Frame;
    }

    /// <summary>Adds the texts that lie beside a scene, for a level that is opened without the loading page.</summary>
    public static void MergeTextsBeside(Scene scene)
    {
        if (Stage.Current.Content.FolderOf(scene.Name) is { } folder && ReadTexts(Path.Combine(folder, "texts"), now.Value.Loaded) is { } texts)
            MergeDictionaries(texts);
    }

    /// <summary>The texts of a content folder in a language, given by its number from 1; what isn't translated is English. None for a number without a language.</summary>
    public static Dictionary<string, string>? ReadTexts(string folder, int language)
    {
        if (Numbered(language) is not { } spoken) return null;
        var texts = Read(folder, Languages.ENGLISH);
        if (spoken != Languages.ENGLISH)
            foreach (var (key, text) in Read(folder, spoken).Where(t => t.Value != "")) texts[key] = text;
        return texts;
    }

    static Languages? Numbered(int language) => Enum.IsDefined((Languages)(language - 1)) ? (Languages)(language - 1) : null;

    static Dictionary<string, string> Read(string folder, Languages language) =>
        Stage.Current.Content.Find(Path.Combine(folder, TextFile.NameOf(language))) is { } path ? TextFile.Read(path) : [];
}
