/*
 * Switches the game's texts to another language, from what ships with the game or from a bundle on
 * disk. Both routines end in LocalizationManager.Load, whose answer TellLoaded logs. The bundle
 * route first makes sure that the file is there, then opens it, and loads last, so a failure on
 * the way ends before any text is touched. ChooseLanguage only sets the fields in gameData; it
 * neither loads nor saves.
 */
using System.Collections;
using System.Globalization;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The texts of the chosen language.
public sealed partial class DataManager
{
    public int GetCurrentLanguageIndex() => gameData.currentLanguage;

    /// <summary>
    /// The stored number is one above the enum value, so a language with value 0 is kept as 1, in
    /// line with the numbers from 1 that the loaders take.
    /// </summary>
    void ChooseLanguage(Languages language)
    {
        gameData.currentLanguage = (int)language + 1;
        gameData.currentLang = language.ToString();
    }

    /// <summary>Puts the texts that all pages share in place of those that were loaded.</summary>
    /// <param name="languageCode">The language's number from 1.</param>
    public IEnumerator LoadLocalizationFromResources(string languageCode)
    {
        TellLoaded(LocalizationManager.Load(int.Parse(languageCode, CultureInfo.InvariantCulture)), languageCode);
        yield return Wait.Frame;
    }

    /// <summary>The same with the texts of a bundle, which is downloaded unless its file is here already.</summary>
    /// <param name="language">The language's number from 1.</param>
    public IEnumerator LoadDictionaryContainerClearAndLoad(string location, string fileName, int language)
    {
        // Only the last part of the name counts, so folders in fileName don't change where the
        // file is kept.
        var file = PathOf(Path.GetFileName(fileName));
        if (File.Exists(file)) Log.Info("AssetBundle already exists locally. Loading from local file...");
        else
        {
            var request = WebRequest.Download(location, file);
            yield return request;
            if (!request.Good)
            {
                Log.Error((request.Failure == WebFailure.Disk ? "Failed to save AssetBundle: " : "Failed to download AssetBundle: ") + request.Error);
                yield break;
            }
            Log.Info("AssetBundle saved successfully to: " + file);
        }
        var opening = Stage.Downloads.Open(file);
        yield return Wait.Until(() => opening.IsCompleted);
        // Result is read only after success, since on a failed task it would throw.
        if (opening.IsCompletedSuccessfully) LoadTextsIn(opening.Result, language);
        else Log.Error("Failed to load AssetBundle.");
    }

    static void LoadTextsIn(string bundleFolder, int language)
    {
        Log.Info("AssetBundle loaded successfully!");
        Log.Info("Assets in this AssetBundle:");
        foreach (var asset in Directory.EnumerateFiles(bundleFolder, "*", SearchOption.AllDirectories)) Log.Info("- " + Path.GetRelativePath(bundleFolder, asset));
        if (TextFile.SharedFolders(bundleFolder).Any()) TellLoaded(LocalizationManager.Load(language, bundleFolder), $"{language}");
        else Log.Error("The bundle holds no texts.");
    }

    static void TellLoaded(bool found, string languageCode)
    {
        if (found) Log.Info("Localization data loaded. Dictionary count: " + LocalizationManager.DictionaryList.Count);
        else Log.Error("No data found for language code: " + languageCode);
    }
}
