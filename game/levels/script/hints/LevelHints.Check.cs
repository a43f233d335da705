/*
 * Collects what the tables of rules name, so that a check can tell what the level lacks. Reading a
 * table property makes the table anew, and while noting is set the words in its rules record what
 * they speak of. Survey adds the tables' own keys and the groups, and the result is kept for later
 * calls.
 */
namespace Zeza_Common;

// The tables are made once without a level around them; each word notes what it speaks of.
public abstract partial class LevelHints
{
    Mentions? noting;

    public Mentions Mentions => field ??= Survey();

    Mentions Survey()
    {
        var mentions = noting = new Mentions();
        HintRules[] byClue =
            [ZoomShotHints, InnerPanelHints, NextBG, NextZoomShot, NextDirectCollect, NextInventory, NextInventoryInPanel, InventoryHints, CustomHints, Reached];
        foreach (int id in byClue.SelectMany(rules => rules.Keys)) Clue(id);
        foreach (var group in Groups)
            foreach (int id in (int[])[group.Parent, group.Next ?? group.Parent, .. group.Members, .. group.Needs]) Clue(id);
        foreach (int background in BGHints.Keys) NeedBackground(background);
        mentions.Solvings.UnionWith(SolvingHints.Keys);
        foreach (int id in mentions.Solvings.Concat(NextSolving.Keys).Concat(NextSolvingInPanel.Keys))
            mentions.Need($"clue with the SolvingHintID {id}", () => HintClueObjects.Find(clue => clue.SolvingHintID == id));
        // While noting is set, Current answers -1 and IsSaved false, so rules asked in play need
        // it cleared.
        noting = null;
        return mentions;
    }

    HintClueObjects? Clue(int id)
    {
        noting?.Need($"clue {id}, which a rule names", () => GetHintClueObject(id));
        return GetHintClueObject(id);
    }

    /// <summary>
    /// The last entry of HintBGStartIndex is no background: with 4 entries, 0 to 2 are found and 3
    /// is missing.
    /// </summary>
    void NeedBackground(int index) => noting?.Need($"background {index}", () => index >= 0 && index < HintBGStartIndex.Count - 1 ? this : null);

    public override IEnumerable<string> Check() => base.Check().Concat(Mentions.Missing());
}
