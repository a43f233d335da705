using UTF;

namespace Orun_Plix;

// Beginner or expert: asked once, as soon as the hall is bare, or before the player's first level if he is quicker.
public sealed partial class MainMenuPage
{
    public required Furniture DifficultPanel;

    // What the player had pressed when he was asked.
    Action? pressed;

    public static bool IsDifficultyDue => Game is { AlreadyPlayed: true, IsDifficultSelected: false };

    /// <summary>Lets the player choose before he plays for the first time; his choice leads on to what he has pressed.</summary>
    /// <returns>False if he has chosen long ago.</returns>
    public bool AskDifficulty(Action then)
    {
        if (!IsDifficultyDue) return false;
        pressed = then;
        DifficultPanel.Open();
        return true;
    }

    /// <summary>Who leaves without a choice is a beginner, and stays in the hall.</summary>
    public void LeaveDifficulty()
    {
        pressed = null;
        OnDifficultyBeginner();
    }

    public void OnDifficultyBeginner()
    {
        Game.DifficultBeginner = true;
        Chosen(UtilityClass.AnalyticsDifficultyBeginner);
    }

    public void OnDifficultyExpert()
    {
        Game.DifficultyExpert = Game.IsDifficultOfferUsed = true;
        Manager.SetTurnsADay();
        Game.FreeSpinCount = Math.Min(Game.FreeSpinCount, UtilityData.FREE_SPIN_COUNT);
        Chosen(UtilityClass.AnalyticsDifficultyExpert);
    }

    void Chosen(Action report)
    {
        Game.IsDifficultSelected = true;
        Manager.SaveGameData();
        DifficultPanel.Close();
        report();
        var then = pressed;
        pressed = null;
        then?.Invoke();
    }
}
