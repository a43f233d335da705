namespace Zeza_Common;

/// <summary>Remembers in which order steps, pieces and views have hidden and shown things.</summary>
/// <remarks>When a level is opened, their managers put them back one kind after the other. Where one has shown what another has hidden since, the later one counts.</remarks>
public sealed class SceneChanges(BaseLevelManager hub)
{
    public const string Step = "step", Piece = "piece", CloseUp = "close-up", Panel = "inner panel";

    /// <summary>Notes a change that is made for the first time; it is saved with what the caller saves next.</summary>
    public void Note(string kind, int id, int part = 0)
    {
        var change = new JSONStepUnderWay { kind = kind, id = id, part = part };
        if (!SaveManager.LevelData.changesInOrder.Contains(change)) SaveManager.LevelData.changesInOrder.Add(change);
    }

    /// <summary>Makes all changes once more, each in its turn.</summary>
    internal void Repeat()
    {
        foreach (var change in SaveManager.LevelData.changesInOrder) StateAfter(change)?.SetInteractionState();
    }

    InteractionState? StateAfter(JSONStepUnderWay change) => change.kind switch
    {
        Step when hub.AnimationManager.FindAnimationTypes(change.id, change.part) is { IsDone: true } step => step.InteractionState,
        Piece when hub.InventoryObjectManager.FindInventoryObjectCollectable(change.id, change.part) is { IsCollected: true, IsChangeVisual: true } piece => piece.InteractionState,
        CloseUp => hub.ZoomShotManager.FindZoomShot(change.id)?.InteractionState,
        Panel => hub.InnerPanelManager.FindInnerPanel(change.id)?.InteractionState,
        _ => null,
    };
}
