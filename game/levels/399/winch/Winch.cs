using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>The winch: at each depth exactly the things on the card must come off the net. One wrong thing, and all begins anew.</summary>
public sealed class Manager : PuzzleFamily
{
    // For each kind that the present stage asks for, how many are still to be taken.
    readonly Dictionary<int, int> wanted = [];
    Vec HexParentStartPos;

    /// <summary>The card of each stage, with its <see cref="InventoryObject"/>s.</summary>
    public List<SceneObject> Stages = [];

    public List<ObjectItem> objectItems = [];

    /// <summary>The anchor with the tin.</summary>
    public required SceneObject Hexparent;

    /// <summary>How far it rises on the way to each stage; nothing leads to the first.</summary>
    [AsLongAs(nameof(Stages))] public List<float> movingDistance = [];

    public float movingSpeed = 200;

    /// <summary>How high it hangs in the end.</summary>
    public float maxDistance;

    public int stageIndex { get; private set; }

    protected override float EndSeconds => 0;
    protected override bool IsSolved => stageIndex == Stages.Count;

    protected override void SetUp()
    {
        HexParentStartPos = Hexparent.At;
        foreach (var thing in objectItems) Bind(thing.Get<Button>(), () => Click(thing));
    }

    protected override void SetBack()
    {
        objectItems.ForEach(thing => thing.isClicked = false);
        Hexparent.At = HexParentStartPos;
        Enter(0);
    }

    protected override void LayOutSolved()
    {
        Enter(Stages.Count - 1);
        Hexparent.At = new Vec(HexParentStartPos.X, maxDistance);
    }

    void Enter(int stage)
    {
        stageIndex = stage;
        Stages.ShowOnly(stage);
        foreach (var thing in objectItems) thing.canClick = thing.stageCount == stage;
        wanted.Clear();
        foreach (var need in Needs(stage)) wanted[need.inventoryObjectid] = wanted.GetValueOrDefault(need.inventoryObjectid) + need.count;
    }

    IEnumerable<InventoryObject> Needs(int stage) => Stages[stage].GetInChildren<InventoryObject>(hiddenToo: true);

    void Click(ObjectItem thing)
    {
        if (!IsPaused) Sound(PuzzleSound.Press);
        if (!MayAct() || !thing.canClick || thing.isClicked) return;
        if (wanted.GetValueOrDefault(thing.objectId) == 0)
        {
            SetBack();
            thing.Bounce();
            Refuse(Stages[stageIndex]);
            return;
        }
        thing.isClicked = true;
        wanted[thing.objectId]--;
        if (wanted.Values.Any(left => left > 0))
        {
            thing.Bounce();
            return;
        }
        if (stageIndex + 1 == Stages.Count)
        {
            stageIndex++;
            Settle();
            return;
        }
        Enter(stageIndex + 1);
        Sound(PuzzleSound.Move);
        float rise = movingDistance[stageIndex];
        Play(this.Together(rise / movingSpeed, (Hexparent, Hexparent.At + new Vec(0, rise))));
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        for (int stage = 0; stage < Stages.Count; stage++)
            foreach (var need in Needs(stage))
                if (objectItems.Count(thing => thing.stageCount == stage && thing.objectId == need.inventoryObjectid) < need.count)
                    yield return $"stage {stage} asks for more things of kind {need.inventoryObjectid} than it has";
    }
}
