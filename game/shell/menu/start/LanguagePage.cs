/*
 * Lays out a slot for each entry of LanguageWords when created, and marks the stored language
 * whenever the page is shown. A tap changes only currentLanguagePageIndex and the page's own
 * words; FirstContinue and Continue both go through Store, which writes the choice to Game and
 * loads its texts. closeBtnFunc goes back to what Game holds. isClose locks the page from Store
 * until it is shown again.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Lets the player pick a language, at the first start and from the settings.</summary>
public sealed class LanguagePage : ListeningComponent
{
    const int Columns = 4;
    const float Flap = 0.12f, UntilRead = 0.2f;
    static readonly Vec Step = new(264, -56);

    public required Template Slot;

    /// <summary>Its place is that of the first line.</summary>
    public required SceneObject Board;

    public required Label LanguageText, ContinueText;

    readonly List<LanguageSlot> languageSlotObjects = [];
    int currentLanguagePageIndex;
    bool isClose;

    /// <summary>Loads the texts of a language, by its number from 1, and shows them.</summary>
    public static void Speak(int code)
    {
        code = Known(code);
        LocalizationManager.Load(code);
        LocalizationManager.Language = GetLanguageFromInt(code);
    }

    public static string GetLanguageFromInt(int code) => LocalizationManager.NameOf(code);

    // Who hasn't picked one yet is spoken to in English.
    static int Known(int code) => code >= 1 && code <= LanguageWords.All.Length ? code : 1;

    protected override void OnCreated()
    {
        // Centres the last row if it isn't full: with 26 languages 24 fill six rows, and the other
        // two move by (4 - 2) / 2 = 1 column, to columns 1 and 2.
        int count = LanguageWords.All.Length, inFullRows = count - count % Columns;
        for (int i = 0; i < count; i++)
        {
            var slot = Slot.Copy<LanguageSlot>(Board);
            float column = i % Columns + (i < inFullRows ? 0 : (Columns - count % Columns) / 2f);
            slot.Object.Name = $"language-{i + 1}";
            slot.Object.At = Step * new Vec(column, i / Columns);
            slot.LanguageId = i + 1;
            slot.Name.Text = LanguageWords.All[i].Name;
            slot.Button.OnClick.Add(() => HandleSlotManager(slot));
            languageSlotObjects.Add(slot);
        }
    }

    protected override void OnShown()
    {
        currentLanguagePageIndex = Known(Game.currentLanguage);
        isClose = false;
        updateUi();
        PageSounds.Play("card_turns");
        // The division is of whole numbers, so a row turns together, 0.06 s after the row above
        // it.
        foreach (var slot in languageSlotObjects) Flip(slot.Object, (slot.LanguageId - 1) / Columns * Flap / 2);
    }

    void Flip(SceneObject flap, float after)
    {
        // A quick second tap would otherwise leave two tweens pulling at the same FlipX.
        Stage.Tweens.KillOf(flap);
        flap.FlipX = 90;
        flap.Tween(() => flap.FlipX, angle => flap.FlipX = angle, 0, Flap).Delay(after).InRealTime();
    }

    public void updateUi()
    {
        // The index must lie between 1 and the number of languages; Known and the slots' ids see
        // to that.
        var words = LanguageWords.All[currentLanguagePageIndex - 1];
        LanguageText.Text = words.Language;
        ContinueText.Text = words.Continue;
        foreach (var slot in languageSlotObjects)
            if (slot.LanguageId == currentLanguagePageIndex) slot.MakeItActive();
            else slot.MakeItDeActive();
    }

    /// <summary>Picks a language on the page only: nothing is stored yet.</summary>
    public void HandleSlotManager(LanguageSlot clickedSlot)
    {
        if (isClose) return;
        currentLanguagePageIndex = clickedSlot.LanguageId;
        LocalizationManager.Language = GetLanguageFromInt(currentLanguagePageIndex); // for its script
        updateUi();
        PageSounds.Play("card_turns");
        Flip(LanguageText.Object, 0);
        Flip(ContinueText.Object, 0);
    }

    public void FirstContinue()
    {
        // A second tap gets false here, so the scene is loaded only once.
        if (!Store()) return;
        Manager.SaveGameData();
        Stage.Scenes.Load(UtilityData.newMainMenuSceneName);
    }

    public void Continue()
    {
        if (Store()) Object.Hide();
    }

    /// <summary>Leaves with the language that was stored before.</summary>
    public void closeBtnFunc()
    {
        // A tap on a slot has already changed LocalizationManager.Language, so the stored one must
        // be set again.
        Speak(Game.currentLanguage);
        Object.Hide();
    }

    bool Store()
    {
        if (isClose) return false;
        isClose = true;
        Game.currentLanguage = currentLanguagePageIndex;
        string picked = Game.currentLang = GetLanguageFromInt(currentLanguagePageIndex);
        LocalizationManager.Load(currentLanguagePageIndex);
        // The wait hangs on Manager, as Continue hides this page at once. The name is kept in
        // picked, so the delayed step doesn't depend on the page's later state.
        Manager.After(UntilRead, () =>
        {
            LocalizationManager.Language = picked;
            Manager.InvokeUIUpdate(); // for what pages put together themselves
        });
        UtilityClass.AnalyticsLanguage(Game.currentLang);
        return true;
    }
}
