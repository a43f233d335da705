using Zeza.Engine;

namespace Zeza_Common;

// What covers the scene now, and whether the player may ask for a hint.
public partial class BaseLevelManager
{
    public bool IsInZoomShot { get; private set; }
    public bool IsInInnerPanel { get; private set; }
    public bool IsInSettingsPage { get; private set; }
    public bool IsInStorePage { get; private set; }

    internal LevelView View => new(CurrentBGIndex, ZoomShotManager.Alive()?.OpenedZoomShot, InnerPanelManager.Alive()?.OpenedInnerPanel);

    /// <summary>The player changes something by a tap, or has gone to another room. Who presses Escape after that in a room wants it back, and not to leave.</summary>
    internal void NoteDeed()
    {
        if (!View.IsNear) PageKeys.NoteGone(Object);
    }

    /// <summary>Another view, place or game opens, or the player closes one.</summary>
    internal void LookElsewhere() => AlphaTextManager.Alive()?.StayBehind();

    /// <summary>The background is growing or shrinking behind a close-up.</summary>
    public bool IsInZoomShotProcess { get; private set; }

    public bool CanShowHint { get; private set; }

    public bool GetIsInZoomShot() => IsInZoomShot;
    public bool GetIsInInnerPanel() => IsInInnerPanel;
    public bool GetIsInSettingsPage() => IsInSettingsPage;
    public bool GetIsInStorePage() => IsInStorePage;
    public bool GetIsInZoomShotProcess() => IsInZoomShotProcess;
    public bool GetCanShowHint() => CanShowHint;

    public void SetIsInZoomShot(bool value) => ChangeBGAudioVolume(IsInZoomShot = value);
    public void SetIsInInnerPanel(bool value) => ChangeBGAudioVolume(IsInInnerPanel = value);
    public void SetIsInSettingsPage(bool value) => ChangeBGAudioVolume(IsInSettingsPage = value);
    public void SetIsInStorePage(bool value) => ChangeBGAudioVolume(IsInStorePage = value);
    public void SetIsInZoomShotProcess(bool value) => IsInZoomShotProcess = value;
    public void SetCanShowHint(bool value) => CanShowHint = value;

    public void SetFullScreenCanvasState(bool value) => FullScreenCanvasObject.Alive()?.Shown = value;
    public void SetAnimationCanvasState(bool value) => AnimationCanvasObject.Alive()?.Shown = value;
    public void SetInventoryCanvasState(bool value) => InventoryCanvasObject.Alive()?.Shown = value;

    /// <summary>Halves the music, or gives it its own volume back, whatever else is open.</summary>
    public void ChangeBGAudioVolume(bool value)
    {
        foreach (var sound in BGAudioManagers) sound.ChangeBGMusicVolume(value);
    }

    /// <summary>Its games, also those that are hidden still.</summary>
    internal List<BasePuzzle> Puzzles => field ??= [.. Stage.Find.All<BasePuzzle>(hiddenToo: true)];

    /// <summary>How the level's games are won.</summary>
    internal List<Solution> Solutions => field ??= Solution.ReadAll(Stage.Content.FolderOf(Object.Scene.Name) ?? "");

    /// <summary>Whether there is such a clue, and its step is done.</summary>
    public bool IsClueDone(int id) => BaseHintManager.Alive()?.GetHintClueObject(id) is { IsCompleted: true };

    /// <summary>Takes the hint pointer away.</summary>
    public void HideHintObject() => BaseHintManager.Alive()?.HideHintGameObject();
}
