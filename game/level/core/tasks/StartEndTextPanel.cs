/*
 * Shares one panel and its two labels between the opening and the closing text: each show method
 * passes its own pair of keys to Show, which overwrites both labels. TaskManager binds the close
 * button.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The sheet on which somebody opens or closes the story of a level.</summary>
public sealed class StartEndTextPanel
{
    public SceneObject? Panel;
    public LocalizeText? CharacterNameText;
    public LocalizeText? StartEndText;
    public Button? StartEndCloseButton;

    // Text keys.
    public string StartCharNameLocalizationText = "";
    public string EndCharNameLocalizationText = "";
    public string StartLocalizationText = "";
    public string EndLocalizationText = "";

    public void ShowStartText() => Show(StartLocalizationText, StartCharNameLocalizationText);
    public void ShowEndText() => Show(EndLocalizationText, EndCharNameLocalizationText);

    void Show(string text, string character)
    {
        Panel.Alive()?.Show();
        SetKey(StartEndText, text);
        SetKey(CharacterNameText, character);
    }

    public void HideStartEndText()
    {
        Panel.Alive()?.Hide();
        // The name keeps its key, which the next Show replaces.
        SetKey(StartEndText, "");
    }

    /// <summary>
    /// Does nothing where Alive gives null, so a panel without a name label still shows its text.
    /// </summary>
    static void SetKey(LocalizeText? text, string key) => text.Alive()?.LocalizationKey = key;
}
