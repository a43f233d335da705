namespace Zeza_Common;

// Which rule holds is known for every place, not only for the one where the player stands.
public abstract partial class LevelHints
{
    /// <summary>What the rules say at this moment: for each list the hint of the first one that holds, if any.</summary>
    public IEnumerable<(string List, NextHint? Hint)> Everywhere() =>
        from table in ((string Name, HintRules Lists)[])
        [
            (nameof(BGHints), BGHints), (nameof(ZoomShotHints), ZoomShotHints), (nameof(InnerPanelHints), InnerPanelHints),
            (nameof(NextBG), NextBG), (nameof(NextZoomShot), NextZoomShot), (nameof(NextDirectCollect), NextDirectCollect),
            (nameof(NextInventory), NextInventory), (nameof(NextInventoryInPanel), NextInventoryInPanel),
            (nameof(NextSolving), NextSolving), (nameof(NextSolvingInPanel), NextSolvingInPanel), (nameof(SolvingHints), SolvingHints),
            (nameof(InventoryHints), InventoryHints), (nameof(CustomHints), CustomHints), (nameof(Reached), Reached),
        ]
        from list in table.Lists
        select ($"{table.Name}[{list.Key}]", list.Value.Where(rule => rule.Holds).Select(rule => (NextHint?)rule.Hint).FirstOrDefault());
}
