namespace Zeza_Common;

// What rules ask. Join them with & and |, which look at both sides: so the check hears of everything that a rule names.
public abstract partial class LevelHints
{
    /// <summary>The id of the first clue that isn't done, from the present background on, or -1.</summary>
    protected int Current => noting is null ? GetCurrentHintInOrder()?.UniqueID ?? -1 : -1;

    /// <summary>The id of the clue that was reached last, or -1.</summary>
    protected int Selected => SelectedHint?.UniqueID ?? -1;

    /// <summary>Whether the steps of all these clues are done.</summary>
    protected bool Done(params ReadOnlySpan<int> clues)
    {
        bool all = true;
        foreach (int clue in clues) all &= Clue(clue) is { IsCompleted: true };
        return all;
    }

    /// <summary>Whether the step of one of these clues is done, or of several.</summary>
    protected bool AnyDone(params ReadOnlySpan<int> clues)
    {
        bool any = false;
        foreach (int clue in clues) any |= Done(clue);
        return any;
    }

    /// <summary>Whether an item of this kind lies on the bar.</summary>
    protected bool Has(int item) => Item(item) is not null && IsHeld(item);

    /// <summary>Whether every piece of an item has been taken, used since or not.</summary>
    protected bool AllCollected(int item) => Item(item) is { IsAllCollected: true };

    /// <summary>Whether the level's record has all these keys: what the script knows, the hints know too.</summary>
    protected bool IsSaved(params ReadOnlySpan<string> keys)
    {
        noting?.Reads.UnionWith(keys.ToArray());
        if (noting is not null) return false;
        foreach (string key in keys)
            if (!SaveManager.LevelData.customSave.Contains(key)) return false;
        return true;
    }

    InventoryObjects? Item(int id)
    {
        if (noting is null) return BaseLevelManager.InventoryObjectManager.FindInventoryObject(id);
        noting.Need($"item {id}", () => this.InScene<InventoryObjectManager>()?.FindInventoryObject(id));
        return null;
    }
}
