using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A label for changing values, in the font that suits the player's language.</summary>
public sealed class TextManager : Component
{
    /// <summary>The label; the one on the same object, if the scene names none.</summary>
    public Label? TextUI;

    // Values may be set before the object is first shown.
    Label? Label => TextUI == null ? TextUI = Get<Label>() : TextUI;

    protected override void OnEnabled() => DataManager.Instance.Alive()?.OnUIUpdate.Add(ChangeFont);
    protected override void OnDisabled() => DataManager.Instance.Alive()?.OnUIUpdate.Remove(ChangeFont);
    protected override void OnStarted() => ChangeFont();

    public void SetTextValue(string value)
    {
        if (Label is { } label) label.Text = value;
    }

    public void ChangeFont()
    {
        if (BaseTextManager.Instance is not { } fonts || DataManager.Instance.Alive() is not { } player || Label is not { } label) return;
        if ((player.gameData.currentLang == nameof(Languages.THAI) ? fonts.CommonFont : fonts.NewFont) is { } font) label.Title = font == FontRole.Title;
    }
}
