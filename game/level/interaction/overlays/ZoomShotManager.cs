using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The close-ups of a level: opens and closes them, and keeps which ones the level's script lets the player open.</summary>
public partial class ZoomShotManager : OverlayManager<ZoomShots>
{
    public List<ZoomShots> ZoomShots = [];
    public ZoomShotFramePanel ZoomShotFramePanel = new();

    /// <summary>Sounds of opening (0) and closing (1), for scenes without a <see cref="ZezaAudioManager"/>.</summary>
    public AudioManager? ZoomShotAudioManager;

    public float ZoomShotAnimationDuration { get; set; } = 0.4f;
    public Ease ZoomShotAnimationType { get; set; } = Ease.InOutSine;

    /// <summary>The close-up that is open, or none.</summary>
    public ZoomShots? OpenedZoomShot { get; set; }

    /// <summary>One begins to open.</summary>
    public SceneEvent OnZoomShotOpening = new();

    /// <summary>One begins to close.</summary>
    public SceneEvent OnZoomShotClosing = new();

    /// <summary>One was opened at once.</summary>
    public SceneEvent OnZoomShotOpenNew = new();

    /// <summary>One was closed at once.</summary>
    public SceneEvent OnZoomShotCloseNow = new();

    private protected override IReadOnlyList<ZoomShots> All => ZoomShots;
    private protected override ZoomShots? Opened => OpenedZoomShot;
    private protected override bool IsOneOpen => BaseLevelManager.IsInZoomShot;
    private protected override string Kind => SceneChanges.CloseUp;
    private protected override OverlayFrame Frame => ZoomShotFramePanel;

    /// <summary>Binds the spots in the scene and the frame's button; the hub calls it before the save is applied.</summary>
    public void SetUpZoomShotManager()
    {
        foreach (var shot in ZoomShots)
        {
            shot.TriggerButton.OnClick.Add(() => OnZoomShotButtonClicked(shot));
            TakesPull.GiveTo(shot.TriggerButton);
            shot.OriginTransform ??= shot.TriggerButton.Object;
        }
        MakeReadyOnPress();
        KeepSpots();
        ZoomShotFramePanel.closeButton.OnClick.Add(OnZoomShotCloseButtonClicked);
    }

    public ZoomShots? FindZoomShot(int uniqueID) => ZoomShots.Find(shot => shot.UniqueID == uniqueID);
    public ZoomShots? FindZoomShot(string zoomShotName) => ZoomShots.Find(shot => shot.Name == zoomShotName);

    /// <summary>Lets the player open a close-up, also when the level is opened again.</summary>
    public void AddClickToZoomShot(int zoomShotUniqueID)
    {
        if (FindZoomShot(zoomShotUniqueID) is not { } shot) return;
        shot.CanClick = true;
        ShutNoMore(shot, shot.Bar);
        Keep(SaveManager.LevelData.addZoomShotClick, zoomShotUniqueID);
    }

    /// <summary>Keeps a close-up shut once nothing is left in it, also when the level is opened again, and whatever else was said of it.</summary>
    public void RemoveClickToZoomShot(int zoomShotUniqueID)
    {
        if (FindZoomShot(zoomShotUniqueID) is not { } shot) return;
        Shut(shot, shot.Bar);
        Keep(SaveManager.LevelData.removeZoomShotClick, zoomShotUniqueID);
    }

    void Keep(List<int> kept, int id)
    {
        if (kept.Contains(id)) return;
        kept.Add(id);
        BaseLevelManager.Save();
    }

    public void LoadZoomShotSaveData()
    {
        foreach (int id in SaveManager.LevelData.addZoomShotClick) FindZoomShot(id)?.CanClick = true;
        foreach (int id in SaveManager.LevelData.removeZoomShotClick)
            if (FindZoomShot(id) is { } shot) Shut(shot, shot.Bar);
    }

    /// <summary>One thing was collected in a close-up; what follows the last one happens only in play, not while a save is replayed.</summary>
    public void OnZoomShotProcessed(int zoomShotUniqueID, bool CallOnNext) => Process(FindZoomShot(zoomShotUniqueID), CallOnNext);

    /// <summary>A close-up is done, whatever was left in it.</summary>
    public void OnZoomShotCompleted(int zoomShotUniqueID)
    {
        if (FindZoomShot(zoomShotUniqueID) is { } shot) Complete(shot, callOnNext: true);
    }
}
