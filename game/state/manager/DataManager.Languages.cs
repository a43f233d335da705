using System.Collections;
using System.Globalization;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The texts of the chosen language.
public sealed partial class DataManager
{
    public int GetCurrentLanguageIndex() => gameData.currentLanguage;

    void ChooseLanguage(Languages language) => (gameData.currentLanguage, gameData.currentLang) = ((int)language + 1, language.ToString());

    /// <summary>Puts the texts that all pages share in place of those that were loaded.</summary>
    /// <param name="languageCode">The language's number from 1.</param>
    public IEnumerator LoadLocalizationFromResources(string languageCode)
    {
        if (!LocalizationManager.Load(int.Parse(languageCode, CultureInfo.InvariantCulture)))
            Log.Error("No data found for language code: " + languageCode);
        yield return Wait.Frame;
    }
}
