namespace Zeza_Common;

// Words for where the player is: backgrounds, close-ups and inner panels.
public abstract partial class LevelScript
{
    ZoomShotManager CloseUps => BaseLevelManager.ZoomShotManager;
    InnerPanelManager Panels => BaseLevelManager.InnerPanelManager;

    /// <summary>Changes the background behind a short cover. A level that is left meanwhile opens on the new one.</summary>
    protected Action ChangeToBG(int index) => With($"background {index}", () => Find<BaseLevelManager>()?.BGs.ElementAtOrDefault(index),
        Word(() => GoTo(index, behindCover: true), put: () => GoTo(index, behindCover: false)));

    void GoTo(int background, bool behindCover)
    {
        BaseLevelManager.ChangeToBG(background, behindCover);
        SaveManager.LevelData.currentBGIndex = background;
        BaseLevelManager.Save();
    }

    /// <summary>Keeps the player's input out, or lets it in again.</summary>
    protected Action Cover(bool value) => Word(() => BaseLevelManager.SetAnimationCanvasState(value));

    protected Action OpenNewZoomShot(int id) => OnCloseUp(id, Word(() => CloseUps.OpenNewZoomShot(id)));

    /// <summary>Opens a close-up in the next frame, flying or at once.</summary>
    protected Action OpenNewZoomShot(int id, bool animated) => OnCloseUp(id, Word(() => CloseUps.OpenNewZoomShot(id, animated)));

    protected Action CloseCurrentZoomShot() => Word(() => CloseUps.CloseCurrentZoomShot());

    /// <summary>Closes the open close-up later, and keeps the player out until then.</summary>
    protected Action CloseCurrentZoomShot(float seconds) => Word(() => CloseUps.CloseCurrentZoomShot(seconds));

    protected Action CloseAllZoomShots() => Word(() => CloseUps.CloseAllZoomShots());
    protected Action AddClickToZoomShot(int id) => OnCloseUp(id, Word(() => CloseUps.AddClickToZoomShot(id)));
    protected Action RemoveClickToZoomShot(int id) => OnCloseUp(id, Word(() => CloseUps.RemoveClickToZoomShot(id)));

    protected Action OpenNewInnerPanel(int id) => OnPanel(id, Word(() => Panels.OpenNewInnerPanel(id)));
    protected Action OpenNewInnerPanel(int id, bool animated) => OnPanel(id, Word(() => Panels.OpenNewInnerPanel(id, animated)));
    protected Action CloseCurrentInnerPanel() => Word(() => Panels.CloseCurrentInnerPanel());
    protected Action OnInnerPanelCompleted(int id) => OnPanel(id, Word(() => Panels.OnInnerPanelCompleted(id)));

    Action OnCloseUp(int id, Action act) => With($"close-up {id}", () => Find<ZoomShotManager>()?.FindZoomShot(id), act);
    Action OnPanel(int id, Action act) => With($"inner panel {id}", () => Find<InnerPanelManager>()?.FindInnerPanel(id), act);
}
