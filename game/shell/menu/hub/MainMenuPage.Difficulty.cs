/*
 * Records the chosen difficulty. Each handler sets its own flags before it calls Chosen, which
 * saves them together with IsDifficultSelected; that flag keeps CheckStart from opening the panel
 * again.
 */
using UTF;

namespace Orun_Plix;

// Beginner or expert: asked in each menu until the player has chosen.
public sealed partial class MainMenuPage
{
    public required Furniture DifficultPanel;

    public void OnDifficultyBeginner()
    {
        Game.DifficultBeginner = true;
        Chosen(UtilityClass.AnalyticsDifficultyBeginner);
    }

    public void OnDifficultyExpert()
    {
        Game.DifficultyExpert = Game.IsDifficultOfferUsed = true;
        Chosen(UtilityClass.AnalyticsDifficultyExpert);
    }

    void Chosen(Action report)
    {
        Game.IsDifficultSelected = true;
        Manager.SaveGameData();
        DifficultPanel.Close();
        report();
    }
}
