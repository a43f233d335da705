using Zeza.Engine;

namespace Zeza_Common;

// The order in which a saved level comes back. What no manager keeps follows when all things start: the level's script replays its steps (LevelScript.OnStarted).
public partial class BaseLevelManager
{
    protected override void OnEnabled()
    {
        LoadSaveData();
        BaseHintManager.Alive()?.LoadFromSaveData();
        ZoomShotManager.LoadZoomShotSaveData();
        AnimationManager.LoadAnimationSaveData();
        InventoryObjectManager.LoadInventoryObjectSaveData();
        Changes.Repeat();
        foreach (var opened in Stage.Find.All<StaysAway>(hiddenToo: true)) opened.PutBack();
        ProgressManager.InitLevelProgress();
        TaskManager.LoadTaskSaveData();

        if (HasBGPinchZoom) SetUpZezaScrollRect();
        else foreach (var (raised, handler) in Growth) raised.Add(handler);
    }

    protected override void OnDisabled()
    {
        if (HasBGPinchZoom) RemoveZezaScrollRect();
        else foreach (var (raised, handler) in Growth) raised.Remove(handler);
    }

    // A background that the player can't zoom by hand grows behind its close-ups.
    (SceneEvent, Action)[] Growth =>
    [
        (ZoomShotManager.OnZoomShotOpening, OnZoomShotOpening),
        (ZoomShotManager.OnZoomShotClosing, OnZoomShotClosing),
        (ZoomShotManager.OnZoomShotOpenNew, OnZoomShotOpenNow),
        (ZoomShotManager.OnZoomShotCloseNow, OnZoomShotCloseNow),
    ];

    /// <summary>Shows the background that was shown last.</summary>
    public void LoadSaveData() => ChangeToBG(SaveManager.LevelData.currentBGIndex, false);
}
