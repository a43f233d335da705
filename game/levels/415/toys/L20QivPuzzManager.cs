using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>The toy door: four rows of toys, and slips that say which place in its row is wanted of each kind. The rows change their toys twice.</summary>
public sealed class L20QivPuzzManager : PuzzleFamily
{
    const float NextSeconds = 1;

    /// <summary>For each stage which place is wanted of each kind, with 0 for none, and which kind each row holds.</summary>
    static readonly (int[] Places, int[] Kinds)[] Stages =
    [
        ([4, 5, 0, 4], [0, 1, 2, 3]),
        ([3, 4, 7, 0], [1, 2, 3, 0]),
        ([5, 4, 4, 1], [2, 3, 0, 1]),
    ];

    // The four rows, from the top. A toy's first child marks it as chosen.
    public required List<Button> thiefObjs, capObjs, cuffsObjs, binoObjs;

    /// <summary>The pictures of the kinds, and of the numbers from 0 on.</summary>
    public required List<Image> objSprites, numsCounts;

    /// <summary>The slips, one for each kind.</summary>
    public required List<Picture> objNums;

    /// <summary>One comes on with each stage that is done.</summary>
    public required List<SceneObject> Lamps;

    readonly List<Button> selectObjs = [];

    public int stageCount { get; private set; }

    List<Button>[] Rows => [thiefObjs, capObjs, cuffsObjs, binoObjs];

    /// <summary>The toys that the present stage wants.</summary>
    public List<Button> stageAnsCur
    {
        get
        {
            var (places, kinds) = Stages[Math.Min(stageCount, Stages.Length - 1)];
            return [.. Rows.Zip(kinds, (row, kind) => row.ElementAtOrDefault(places[kind] - 1)).OfType<Button>()];
        }
    }

    protected override float EndSeconds => 0.5f;
    protected override bool IsSolved => stageCount == Stages.Length;

    protected override void SetUp()
    {
        foreach (var toy in Rows.SelectMany(row => row)) toy.Pressed += () => Select(toy);
    }

    protected override void SetBack()
    {
        stageCount = 0;
        SwitchStage();
    }

    protected override void LayOutSolved()
    {
        stageCount = IsSkipped ? Math.Min(stageCount, Stages.Length - 1) : Stages.Length - 1;
        SwitchStage();
        stageAnsCur.ForEach(Mark);
        stageCount = Stages.Length;
        Lamps.ShowFirst(stageCount);
    }

    void SwitchStage()
    {
        selectObjs.Clear();
        Lamps.ShowFirst(stageCount);
        var (places, kinds) = Stages[stageCount];
        foreach (var (kind, slip) in objNums.Index()) slip.Image = numsCounts[places[kind]];
        foreach (var (row, kind) in Rows.Zip(kinds))
            foreach (var toy in row)
            {
                toy.Object.Get<Picture>()!.Image = objSprites[kind];
                toy.Object.Children[0].Hide();
            }
    }

    void Select(Button toy)
    {
        if (selectObjs.Contains(toy) || !MayAct()) return;
        Sound(PuzzleSound.Press);
        Mark(toy);
        if (selectObjs.Count < stageAnsCur.Count) return;
        if (!selectObjs.TrueForAll(stageAnsCur.Contains))
        {
            Refuse(toy.Object);
            SwitchStage();
        }
        else
        {
            Lamps.ShowFirst(++stageCount);
            if (stageCount < Stages.Length) Play(NextDelay());
            else Settle();
        }
    }

    void Mark(Button toy)
    {
        selectObjs.Add(toy);
        toy.Object.Children[0].Show();
    }

    IEnumerator NextDelay()
    {
        Sound(PuzzleSound.Solved);
        yield return Wait.Seconds(NextSeconds);
        SwitchStage();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Rows.Any(row => row.Count < numsCounts.Count - 1)) yield return "a row has fewer toys than there are numbers";
        if (Lamps.Count != Stages.Length) yield return $"there are {Stages.Length} stages, but {Lamps.Count} lamps";
    }
}
