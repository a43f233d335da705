using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets something in a level act when the store opens and closes over it; hidden, it hears nothing.</summary>
public class EventOnStorePage : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public SceneEvent OpenedStorePage = new();
    public SceneEvent ClosedStorePage = new();

    protected override void OnCreated()
    {
        if (BaseLevelManager == null) BaseLevelManager = Stage.Find.First<BaseLevelManager>()!;
    }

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
