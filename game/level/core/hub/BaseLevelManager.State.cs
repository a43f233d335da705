using Zeza.Engine;

namespace Zeza_Common;

// What covers the scene now, and whether the player may ask for a hint.
public partial class BaseLevelManager
{
    readonly HashSet<Component> musicGivesWayTo = [];

    public bool IsInZoomShot { get; private set; }
    public bool IsInInnerPanel { get; private set; }
    public bool IsInSettingsPage { get; private set; }
    public bool IsInStorePage { get; private set; }

    /// <summary>Something moves, and the player has to wait.</summary>
    internal bool IsBusy => !CanShowHint || FullScreenCanvasObject.Alive() is { Shown: true }
        || AnimationCanvasObject.Alive() is { Shown: true } || InventoryCanvasObject.Alive() is { Shown: true };

    /// <summary>The player can do something in the level: nothing moves, and no page or talk covers it.</summary>
    internal bool IsFree => !IsBusy && !Blocker.CoversScreen;

    /// <summary>The player holds something, or is about to take it: what comes up by itself would tear it from his hand, and waits. What he lets go may begin something at once.</summary>
    internal bool IsHandFull => Stage.Pointer is { Held: true, WentUp: false };

    internal LevelView View => new(CurrentBGIndex, ZoomShotManager.Alive()?.OpenedZoomShot, InnerPanelManager.Alive()?.OpenedInnerPanel);

    /// <summary>When the player came to see what he looks at now, by the game's clock.</summary>
    internal double SeesViewSince { get; set; }

    /// <summary>The player changes something by a tap, or has gone to another room. Who presses Escape after that in a room wants it back, and not to leave.</summary>
    internal void NoteDeed()
    {
        if (!View.IsNear) PageKeys.NoteGone(Object);
    }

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
    public void SetIsInSettingsPage(bool value) => OnPage(IsInSettingsPage = value);
    public void SetIsInStorePage(bool value) => OnPage(IsInStorePage = value);
    public void SetIsInZoomShotProcess(bool value) => IsInZoomShotProcess = value;
    public void SetCanShowHint(bool value) => CanShowHint = value;

    void OnPage(bool opens)
    {
        ChangeBGAudioVolume(opens);
        if (opens) EndAlphaText();
    }

    public void SetFullScreenCanvasState(bool value) => FullScreenCanvasObject.Alive()?.Shown = value;
    public void SetAnimationCanvasState(bool value) => AnimationCanvasObject.Alive()?.Shown = value;
    public void SetInventoryCanvasState(bool value) => InventoryCanvasObject.Alive()?.Shown = value;

    /// <summary>Tells that a game, a talk or a letter begins or ends: the music stays low from the first to the last of them.</summary>
    internal void SetMusicLow(Component by, bool value)
    {
        if (value) musicGivesWayTo.Add(by);
        else musicGivesWayTo.Remove(by);
        ChangeBGAudioVolume(value);
    }

    /// <summary>Halves the music, or gives it its own volume back unless something is still open or told.</summary>
    public void ChangeBGAudioVolume(bool value)
    {
        bool low = value || IsInZoomShot || IsInInnerPanel || IsInSettingsPage || IsInStorePage || musicGivesWayTo.Count > 0;
        foreach (var sound in BGAudioManagers) sound.ChangeBGMusicVolume(low);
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
