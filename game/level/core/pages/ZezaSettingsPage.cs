/*
 * Adds the ways out to the shared settings: home, restart and store. Each button asks the game
 * manager to act, and the page then loads a scene or gives way to the store.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The settings of a level that runs without the shell (<see cref="Orun_Plix.BaseGameManager"/>).</summary>
public class ZezaSettingsPage : BaseSettingsPage
{
    public ZezaGameManager GameManager = null!;

    /// <summary>
    /// Read anew at each use; GameManager must be set before the page is enabled, as the base then
    /// reads volumes and the skip price through it.
    /// </summary>
    protected override ZezaGameManager Level => GameManager;

    protected override void OnStarted()
    {
        // Without this call the close button, skip button and sliders would do nothing.
        base.OnStarted();
        HomeButton.OnClick.Add(OnHomeButtonClicked);
        ResetButton.OnClick.Add(OnResetButtonClicked);
        StoreButton.OnClick.Add(OnStoreButtonClicked);
    }

    public void OpenSettingsPage() => Object.Show();

    public override void CloseSettingsPage()
    {
        Object.Hide();
        GameManager.CloseSettingsPage();
    }

    public void OnHomeButtonClicked()
    {
        GameManager.GoHome();
        Stage.Scenes.Load(BaseZezaCommonClass.ZezaMainMenuSceneName);
    }

    public void OnResetButtonClicked()
    {
        GameManager.ResetCurrentLevel();
        // Nothing that is done from here on would be kept.
        foreach (var button in Object.GetInChildren<Button>()) button.Interactable = false;
        After(0.5f, () => Stage.Scenes.Load(Object.Scene.Name));
    }

    public void OnStoreButtonClicked()
    {
        CloseSettingsPage();
        GameManager.OpenStorePage();
    }
}
