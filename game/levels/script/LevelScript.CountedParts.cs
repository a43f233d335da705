namespace Zeza_Common;

// Steps whose parts only count, whichever of them is done.
public abstract partial class LevelScript
{
    public List<MultipleDragCheck> multipleDragCheck = [];

    /// <summary>One more part of a step is done; the last one is told to the scene.</summary>
    public void MultipleProcess(string id)
    {
        if (multipleDragCheck.Find(step => step.name == id) is not { IsDone: false } step) return;
        Save(step.NextKey);
        step.DoNext();
        if (step.IsDone) step.onAllProcessDone.Raise();
    }

    void RestoreCountedParts(string[] keys)
    {
        foreach (var step in multipleDragCheck)
            while (!step.IsDone && keys.Contains(step.NextKey)) step.DoNext();
    }
}
