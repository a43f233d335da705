using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>One tap in the sewing chest: on a thing to find, or on what hides it.</summary>
public sealed class ChestTap
{
    /// <summary>Kept by the scene when it is done.</summary>
    public required string Key;

    public required Button Button;

    /// <summary>The shape in the tray that it leads to.</summary>
    public required SceneObject Shadow;

    /// <summary>What has opened once it is done.</summary>
    public InteractionState Look = new();

    /// <summary>Where a lid goes when it opens.</summary>
    public Vec Way = new(0, 46);

    /// <summary>Calls out whenever the thing stirs because its turn has come.</summary>
    public SoundSource? Call;

    /// <summary>It can be done before its turn, as it only shows what lies there.</summary>
    public bool AtAnyTime;

    /// <summary>Follows by itself a moment after the one before it, as one tap has set it going.</summary>
    public bool ByItself;

    internal bool Opens => Look.objectsToHide.Count > 0;

    /// <summary>A tap on it counts now.</summary>
    internal bool IsFree;

    internal bool IsDone => BaseLevelManager.IsKeySaved(Key);
    internal ChestThing Thing => Button.Get<ChestThing>()!;
}

/// <summary>Keeps the finds of a hidden-object game in one order: in the tray the one that is wanted now glows.</summary>
public sealed class FindsInOrder : LevelPart
{
    const float StirsEach = 6, CallsAfter = 1.5f, FollowsAfter = 1;

    readonly HashSet<ChestTap> shown = [];
    readonly Spotlight wanted = new();
    double stirsNext, turnBegan;
    int group;

    public List<ChestTap> Taps = [];

    /// <summary>Heard when something stirs that isn't wanted yet.</summary>
    public required SoundSource Sound;

    /// <summary>The search that they belong to.</summary>
    public required HiddenGameManager Game;

    protected override void OnCreated()
    {
        foreach (var tap in Taps) tap.Button.Object.Add(new ChestThing { Opens = tap.Opens, Sound = Sound });
    }

    protected override void OnEnabled()
    {
        shown.Clear();
        foreach (var tap in Taps.Where(tap => tap.IsDone && shown.Add(tap))) tap.Look.SetInteractionState();
        Arrange();
    }

    protected override void OnFrame()
    {
        var done = Taps.Where(tap => tap.IsDone && shown.Add(tap)).ToList();
        foreach (var tap in done) Open(tap);
        if (done.Count > 0 || Game.CurrentSplit != group) Arrange();
        foreach (var tap in Taps) tap.Button.On = tap.IsFree; // The game offers a whole group at once.
        // What one tap has set going follows by itself.
        if (Next is { ByItself: true } next && Stage.Time.Now > turnBegan + FollowsAfter) next.Button.Click();
        if (Stage.Time.Now < stirsNext) return;
        stirsNext = Stage.Time.Now + StirsEach;
        // What hides the thing wanted now can't keep still.
        if (Next is not { Opens: true } lid) return;
        lid.Thing.Stir();
        lid.Call?.Play(0);
    }

    ChestTap? Next => Taps.Find(tap => !shown.Contains(tap));

    void Arrange()
    {
        var next = Next;
        foreach (var (place, tap) in Taps.Index())
        {
            var lid = Taps.Take(place).FirstOrDefault(other => other.Opens && other.Shadow == tap.Shadow && !shown.Contains(other));
            tap.IsFree = tap == next || tap.AtAnyTime && lid is null && !shown.Contains(tap);
            tap.Thing.WaitsFor = tap.IsFree || shown.Contains(tap) ? null : next?.Shadow;
            tap.Thing.HeldBy = lid?.Button;
        }
        group = Game.CurrentSplit;
        wanted.Off();
        if (next is { Shadow.Shown: true }) wanted.Glow(next.Shadow.Parent!);
        turnBegan = Stage.Time.Now;
        stirsNext = Stage.Time.Now + (next?.Call is null ? StirsEach : CallsAfter);
    }

    static void Open(ChestTap tap)
    {
        if (!tap.Opens) return;
        foreach (var thing in tap.Look.objectsToShow) thing!.Show();
        tap.Thing.Open(tap.Way, tap.Look.SetInteractionState);
    }
}
