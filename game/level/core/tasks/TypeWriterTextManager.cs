using System.Collections;
using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Types a text letter by letter whenever it is shown.</summary>
public class TypeWriterTextManager : Component
{
    const float LetterSeconds = 0.1f, EndSeconds = 0.15f;

    /// <summary>The text's key; empty types <see cref="TextValue"/> as it is.</summary>
    public string LocalizationKey = "";
    public string TextValue = "";
    public Label Text = null!;
    public SceneEvent OnCompleted = new();

    /// <summary>Raised when the whole text has stayed as long as it takes to read.</summary>
    public SceneEvent OnRead = new();
    public AudioManager? AudioManager;

    protected override void OnEnabled() => StartRoutine(StartShowingText());

    public IEnumerator StartShowingText()
    {
        if (LocalizationKey != "") TextValue = LocalizationManager.Localize(LocalizationKey);
        Show(0);
        var letters = StringInfo.GetTextElementEnumerator(TextValue);
        for (int i = 0; letters.MoveNext(); i++)
        {
            if (i % 2 == 0) AudioManager.Alive()?.StartPlayingAudio(0);
            yield return Wait.Seconds(LetterSeconds);
            Show(letters.ElementIndex + letters.GetTextElement().Length);
        }
        AudioManager.Alive()?.StopPlayingAudio();
        yield return Wait.Seconds(EndSeconds);
        OnCompleted.Raise();
        yield return Wait.Seconds(Reading.Seconds(TextValue));
        OnRead.Raise();
    }

    // The rest is there already, unseen, so that no letter moves when another comes.
    void Show(int typed) => Text.Text = typed < TextValue.Length ? $"{TextValue[..typed]}<color=#00000000>{TextValue[typed..]}" : TextValue;
}
