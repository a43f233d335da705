using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_412.MiniGame;

/// <summary>The two galleries behind the wall. Old firecrackers and smoke send the player back to where his gallery began.</summary>
public sealed class L17QivMiniManager : MovablePointsPuzzle
{
    const float SootSeconds = 1.8f;

    // So long nothing can be touched after a cracker, smoke or a key.
    const float CoverSeconds = 2;

    // In canvas units: from how far a cracker begins to be seen, and from where it is seen wholly.
    const float Dark = 140, Seen = 50;

    readonly HashSet<int> opened = [];
    int[] standsAt = []; // in each gallery
    int stageCount;

    public required List<SceneObject> stages;

    /// <summary>For each gallery the place where it begins, and the one that leads on.</summary>
    [AsLongAs(nameof(stages))]
    public required List<int> playerInitialPos, finalPos;

    public List<L17QivMiniPosition> Blocked = [];
    public required List<L17MiniTrigger> triggerPos;

    /// <summary>The cloud in which the player vanishes.</summary>
    public required SceneObject Soot;

    /// <summary>What is heard of who crawls into smoke, and not onto a cracker.</summary>
    public required Clip SmokeSound;

    // However short, a swipe counts; a tap on the figure is a step down.
    public L17QivMiniManager() => (GlideSeconds, ShortestSwipe, Reading, TapDirection) = (0.25f, 0, SwipeReading.ByLongerSide, SwipeDirection.Down);

    // A way that is shut is silent.
    protected override PuzzleSound? Silent => PuzzleSound.Press;

    // A swipe counts if the player has arrived when it ends.
    protected override bool CanBeTakenInMotion => true;

    MovablePiece Player => PieceScript[0];

    protected override IEnumerable<int> Neighbours(int place, SwipeDirection direction)
    {
        bool isBlocked = Blocked.Exists(blocked => blocked.Place == place && blocked.Blocks(direction));
        return isBlocked && !opened.Contains(place) ? [] : base.Neighbours(place, direction);
    }

    protected override void SetUp()
    {
        base.SetUp();
        standsAt = [.. playerInitialPos];
    }

    // The second gallery stays as the player has left it.
    protected override void SetBack()
    {
        standsAt[stageCount] = Player.CurrentPlace;
        base.SetBack();
        StartOver(0);
    }

    // Who skips it sees the end of the gallery that he is in.
    protected override void LayOutSolved()
    {
        StartOver(IsSkipped ? stageCount : stages.Count - 1);
        base.LayOutSolved();
        Put(Player, finalPos[stageCount]);
        foreach (var trigger in triggerPos) Use(trigger);
    }

    // Also anew.
    void StartOver(int stage)
    {
        foreach (var trigger in triggerPos.Where(trigger => trigger.Object.IsBelow(stages[stage])))
        {
            opened.ExceptWith(trigger.unBlockList);
            trigger.Object.Show();
            trigger.Clears.ForEach(thing => thing.Show());
        }
        standsAt[stage] = playerInitialPos[stage];
        Enter(stage);
    }

    void Enter(int stage)
    {
        stageCount = stage;
        stages.ShowOnly(stage);
        Soot.Hide();
        Player.Object.Show();
        Put(Player, standsAt[stage]);
    }

    protected override void Arrived(IReadOnlyList<MovablePiece> pieces)
    {
        int place = Player.CurrentPlace;
        if (place == finalPos[stageCount] && stageCount < stages.Count - 1) Enter(stageCount + 1);
        else if (triggerPos.Find(trigger => trigger.Place == place && trigger.Object.Shown) is { } trigger) Meet(trigger);
    }

    void Meet(L17MiniTrigger trigger)
    {
        if (trigger.isBomb) Sound(PuzzleSound.Wrong);
        if (trigger.isSmoke) Sound(PuzzleSound.Wrong, SmokeSound);
        if (trigger.IsDeadly) Play(Covered(GoBack()));
        if (trigger.isKey)
        {
            Sound(PuzzleSound.Solved);
            Play(Covered(Wait.Seconds(CoverSeconds)));
        }
        Use(trigger);
    }

    void Use(L17MiniTrigger trigger)
    {
        opened.UnionWith(trigger.unBlockList);
        trigger.Clears.ForEach(thing => thing.Hide());
        trigger.Object.Hide();
    }

    IEnumerator GoBack()
    {
        Soot.At = Player.Object.At;
        Soot.Show();
        Player.Object.Hide();
        yield return Wait.Seconds(SootSeconds);
        StartOver(stageCount);
        yield return Wait.Seconds(CoverSeconds - SootSeconds);
    }

    // For scenes to bind.
    public void ResetMiniGame()
    {
        MiniGameBlockPanelControl(false);
        StartOver(stageCount);
    }

    public void MiniGameBlockPanelControl(bool value) => BaseLevelManager.SetFullScreenCanvasState(value);
    public void UnBlockPath(int place) => opened.Add(place);
    public void BlockPath(int place) => opened.Remove(place);

    protected override void OnFrame()
    {
        foreach (var cracker in triggerPos.Where(trigger => trigger.isBomb).Select(trigger => trigger.Object))
        {
            float far = Vec.Distance(cracker.WorldAt, Player.Object.WorldAt) * SceneObject.CanvasUnitsInWorld;
            cracker.Alpha = 1 - Math.Clamp((far - Seen) / (Dark - Seen), 0, 1);
        }
    }
}
