using Zeza.Engine;

namespace Zeza_Common;

// The order in which a saved level comes back.
public partial class BaseLevelManager
{
    protected override void OnEnabled()
    {
        LoadSaveData();
        BaseHintManager.Alive()?.LoadFromSaveData();
        ZoomShotManager.LoadZoomShotSaveData();
        AnimationManager.LoadAnimationSaveData();
        InventoryObjectManager.LoadInventoryObjectSaveData();
        ProgressManager.InitLevelProgress();
        TaskManager.LoadTaskSaveData();

        if (HasBGPinchZoom)
        {
            SetUpZezaScrollRect();
            return;
        }
        ZoomShotManager.OnZoomShotOpening.Add(OnZoomShotOpening);
        ZoomShotManager.OnZoomShotClosing.Add(OnZoomShotClosing);
        ZoomShotManager.OnZoomShotOpenNew.Add(OnZoomShotOpenNow);
        ZoomShotManager.OnZoomShotCloseNow.Add(OnZoomShotCloseNow);
    }

    protected override void OnDisabled()
    {
        if (HasBGPinchZoom)
        {
            RemoveZezaScrollRect();
            return;
        }
        ZoomShotManager.OnZoomShotOpening.Remove(OnZoomShotOpening);
        ZoomShotManager.OnZoomShotClosing.Remove(OnZoomShotClosing);
        ZoomShotManager.OnZoomShotOpenNew.Remove(OnZoomShotOpenNow);
        ZoomShotManager.OnZoomShotCloseNow.Remove(OnZoomShotCloseNow);
    }

    /// <summary>Shows the background that was shown last.</summary>
    public void LoadSaveData() => ChangeToBG(SaveManager.LevelData.currentBGIndex, false);
}
