using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Writes the text of a key on a label, and again when the language changes.</summary>
public sealed class LocalizeText : Component
{
    public string localizationKey = "";

    /// <summary>The label it writes on; the one on the same object, if the scene names none.</summary>
    public Label? TextUI;

    /// <summary>The key; a new one is shown at once, an empty one changes nothing.</summary>
    public string LocalizationKey
    {
        get => localizationKey;
        set
        {
            localizationKey = value;
            SetLocalizationText();
        }
    }

    protected override void OnStarted()
    {
        if (TextUI == null) SetTextComponent();
        SetLocalizationText();
        LocalizationManager.OnLocalizationChanged.Add(SetLocalizationText);
    }

    protected override void OnDestroyed() => LocalizationManager.OnLocalizationChanged.Remove(SetLocalizationText);

    public void SetLocalizationText()
    {
        if (localizationKey != "") TextUI.Alive()?.Text = LocalizationManager.Localize(localizationKey);
    }

    public void SetTextComponent() => TextUI = Get<Label>();
}
