using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

// The pages over a level: the shell's, or the level's own. What is played stands still below them.
public partial class ZezaGameManager
{
    /// <summary>Only solvings stand still behind the settings.</summary>
    public void OpenSettingsPage()
    {
        if (BaseGameManager is { } shell) shell.OpenSettingsPage();
        else ZezaSettingsPage.OpenSettingsPage();
        OnSettingsPageOpened.Raise();
        OnSolvingStop.Raise();
    }

    public void CloseSettingsPage()
    {
        OnSettingsPageClosed.Raise();
        OnSolvingContinue.Raise();
    }

    public void OpenStorePage()
    {
        if (BaseGameManager is { } shell) shell.OpenStorePage();
        else ZezaStorePage.OpenStorePage();
        OnStorePageOpened.Raise();
        StopActivities();
    }

    public void CloseStorePage()
    {
        OnStorePageClosed.Raise();
        ContinueActivities();
    }

    public void ShowPopUp(PopUpPageID popUpPageID)
    {
        if (BaseGameManager is { } shell) shell.ShowPopUpPage(popUpPageID);
        else PopUpPage.ShowPopUpPage(popUpPageID);
        StopActivities();
    }

    public void ShowPopUp(PopPageID panelID)
    {
        if (BaseGameManager is { } shell) shell.ShowPopUpPage(panelID);
        else PopUpPage.ShowPopUpPage(panelID);
        StopActivities();
    }

    public void ClosePopUpPage() => ContinueActivities();

    /// <summary>Chooses the tab on which the store opens next.</summary>
    public void RedirectStore(StorePageID storePageID) => BaseGameManager?.SetStorePageID(storePageID);

    void StopActivities()
    {
        OnPuzzleStop.Raise();
        OnSolvingStop.Raise();
        OnMiniGameStop.Raise();
    }

    /// <summary>The store or a question lies over the level.</summary>
    public bool IsPageOpen => BaseGameManager is { } shell ? shell.IsPageOpen
        : ZezaStorePage.Alive()?.Object.ShownInScene == true || PopUpPage.Alive()?.Object.ShownInScene == true;

    // Of two pages, one over the other, the last to close lets them go on.
    void ContinueActivities()
    {
        if (IsPageOpen) return;
        OnPuzzleContinue.Raise();
        OnSolvingContinue.Raise();
        OnMiniGameContinue.Raise();
    }
}
