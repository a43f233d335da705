using System.Collections;
using System.Globalization;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The texts of the chosen language.
public sealed partial class DataManager
{
    const string CommonTexts = "texts/Zeza_Common";

    public int GetCurrentLanguageIndex() => gameData.currentLanguage;

    /// <summary>Puts the texts that all pages share in place of those that were loaded.</summary>
    /// <param name="languageCode">The language's number from 1.</param>
    public IEnumerator LoadLocalizationFromResources(string languageCode)
    {
        LocalizationManager.DictionaryList.Clear();
        if (LocalizationManager.ReadTexts(CommonTexts, int.Parse(languageCode, CultureInfo.InvariantCulture)) is { } texts)
            LocalizationManager.MergeDictionaries(texts);
        else Log.Error("No data found for language code: " + languageCode);
        yield return Wait.Frame;
    }
}
