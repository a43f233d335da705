/*
 * Tries to read the start files and goes on to the first scene, or names the file that is held and
 * waits for another press.
 */
using System.Collections;
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Stands before the game while another program holds one of the files that it begins with.</summary>
public sealed class HeldFilePage : Component
{
    public required SceneObject Sign;
    public required Label Text;
    public required Button Again;

    protected override void OnStarted()
    {
        // The records aren't loaded yet, so the sign's language is glimpsed from the first start
        // file; without a number above 0 it stays unchanged.
        if (Stage.Options.Language is null && RecordFile.Glimpse<GameData>(DataManager.StartFiles.First()) is { currentLanguage: > 0 and var language })
            LanguagePage.Speak(language);
        Again.OnClick.Add(TryAgain);
        TryAgain();
    }

    void TryAgain() => StartRoutine(Try());

    IEnumerator Try()
    {
        Sign.Hide();
        var records = new ReadAhead(DataManager.StartFiles);
        yield return records.Run();
        if (records.Held is { } held)
        {
            Text.Text = LocalizationManager.Localize("Held_Text", Path.GetFileName(held));
            Sign.Show();
            PageSounds.Play("error");
            // Only a press of Again starts the next try.
            yield break;
        }
        Stage.Prefs.Read();
        Stage.Scenes.Load(Game.FirstScene);
    }
}
