using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets something in a level act when the store opens and closes over it; hidden, it hears nothing.</summary>
public class EventOnStorePage : LevelPart
{
    public SceneEvent OpenedStorePage = new();
    public SceneEvent ClosedStorePage = new();

    protected override void OnEnabled()
    {
        BaseLevelManager.MainContainerLevelManager.OpenedStorePage.Add(StorePageOpened);
        BaseLevelManager.MainContainerLevelManager.ClosedStorePage.Add(StorePageClosed);
    }

    protected override void OnDisabled()
    {
        BaseLevelManager.MainContainerLevelManager.OpenedStorePage.Remove(StorePageOpened);
        BaseLevelManager.MainContainerLevelManager.ClosedStorePage.Remove(StorePageClosed);
    }

    public void StorePageOpened() => OpenedStorePage.Raise();
    public void StorePageClosed() => ClosedStorePage.Raise();
}
