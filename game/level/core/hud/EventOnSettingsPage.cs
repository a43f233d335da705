using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets something in a level act when the settings open and close over it; hidden, it hears nothing.</summary>
public class EventOnSettingsPage : LevelPart
{
    public SceneEvent OpenedSettingsPage = new();
    public SceneEvent ClosedSettingsPage = new();

    protected override void OnEnabled()
    {
        BaseLevelManager.MainContainerLevelManager.OpenedSettingsPage.Add(SettingsPageOpened);
        BaseLevelManager.MainContainerLevelManager.ClosedSettingsPage.Add(SettingsPageClosed);
    }

    protected override void OnDisabled()
    {
        BaseLevelManager.MainContainerLevelManager.OpenedSettingsPage.Remove(SettingsPageOpened);
        BaseLevelManager.MainContainerLevelManager.ClosedSettingsPage.Remove(SettingsPageClosed);
    }

    public void SettingsPageOpened() => OpenedSettingsPage.Raise();
    public void SettingsPageClosed() => ClosedSettingsPage.Raise();
}
