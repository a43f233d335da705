/*
 * Each tap turns its dial one picture on and then calls Settle; the puzzle is solved while parentA
 * and parentB both stand at their required indices. ActivateChild makes every change of a dial,
 * which keeps the stored index and the shown child in step.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>Dials with pictures: a tap shows a dial's next one. Two of them must show what the child's drawing lacks.</summary>
public sealed class ClickNumberChange : PuzzleFamily
{
    /// <summary>
    /// Counted from 0, so it is the third picture, and a dial needs at least three.
    /// </summary>
    const int First = 2;

    /// <summary>The dials, each with its pictures as children.</summary>
    public required List<Button> parents;

    public required Button parentA, parentB;
    public int requiredChildIndexA = 1;
    public int requiredChildIndexB = 2;

    /// <summary>
    /// A dial has no entry until ActivateChild has run for it, and reading it earlier throws;
    /// SetBack fills in all of them.
    /// </summary>
    readonly Dictionary<Button, int> activeChildIndices = [];

    private protected override (string, string) Effects => ("button", "piece_turns");

    protected override bool IsSolved => activeChildIndices[parentA] == requiredChildIndexA && activeChildIndices[parentB] == requiredChildIndexB;

    protected override void SetUp() => parents.ForEach(dial => dial.Pressed += () =>
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Move);
        // Wraps round: with four pictures, index 3 leads to (3 + 1) % 4 = 0.
        ActivateChild(dial, (activeChildIndices[dial] + 1) % dial.Object.Children.Count);
        Settle();
    });

    protected override void SetBack() => parents.ForEach(dial => ActivateChild(dial, First));

    protected override void LayOutSolved()
    {
        // The other dials keep their pictures, as IsSolved doesn't look at them.
        ActivateChild(parentA, requiredChildIndexA);
        ActivateChild(parentB, requiredChildIndexB);
    }

    void ActivateChild(Button parent, int childIndex)
    {
        activeChildIndices[parent] = childIndex;
        parent.Object.Children.ShowOnly(childIndex);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (parents.Exists(dial => dial.Object.Children.Count <= First)) yield return $"each dial starts with its picture {First}";
        if (!parents.Contains(parentA) || !parents.Contains(parentB)) yield return "a dial that counts isn't among the dials";
        // One of the two may be wanted at First, as B is by default; only both together match what
        // SetBack lays out.
        if (requiredChildIndexA == First && requiredChildIndexB == First) yield return "it is solved from the start";
    }
}
