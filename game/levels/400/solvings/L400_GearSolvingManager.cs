/*
 * Runs a puzzle in which each gear carries the number of its peg, and which is solved once each
 * number equals the gear's finalId. SetUp notes the pegs and gives each gear a grip, whose pointer
 * events go to Take and Drop. Drop exchanges two numbers or leaves them as they are, and Home
 * turns a number into the place to glide to. The pegs must be noted before LayOut or Home runs,
 * since both index into them.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>The gears of the hall door: one that is dropped on another changes pegs with it.</summary>
public sealed class L400_GearSolvingManager : PuzzleFamily
{
    // How far beside a gear's rim another may be let go, in world units.
    const float Reach = 0.3f;
    const float ExchangeSeconds = 0.25f, BackSeconds = 0.15f;

    readonly Spotlight spotlight = new();
    Vec[] pegs = [];

    public List<L400_GearTile> gearTiles = [];

    /// <summary>A gear was only tapped.</summary>
    public SceneEvent OnTapped = new();

    private protected override (string, string) Effects => ("gear_turns", "gear_turns");

    protected override bool BeginsAnew => true;

    // Counted from the drop, not from the end of the exchange.
    protected override float EndSeconds => IsSkipped ? 1 : 1 - ExchangeSeconds;

    protected override bool IsSolved => gearTiles.TrueForAll(tile => tile.currentId == tile.finalId);

    protected override void SetUp()
    {
        pegs = [.. gearTiles.Select(tile => tile.Gear.At)];
        foreach (var tile in gearTiles) tile.Grip = Grip.Of(tile.Gear, _ => Take(tile), e => tile.Gear.WorldAt = e.World, e => Drop(tile, e));
    }

    /// <summary>
    /// Gear 2 of the list begins on peg 2, the place it was drawn at, so the drawn layout is the
    /// starting one.
    /// </summary>
    protected override void SetBack() => LayOut(gearTiles.IndexOf);
    protected override void LayOutSolved() => LayOut(tile => tile.finalId);

    void LayOut(Func<L400_GearTile, int> pegOf)
    {
        spotlight.Off();
        foreach (var tile in gearTiles)
        {
            tile.Grip.Drop();
            tile.currentId = pegOf(tile);
            tile.Gear.At = pegs[tile.currentId];
        }
    }

    bool Take(L400_GearTile tile)
    {
        if (!MayAct()) return false;
        Sound(PuzzleSound.Press);
        spotlight.On(tile.Gear);
        return true;
    }

    void Drop(L400_GearTile tile, PointerEvent e)
    {
        spotlight.Off();
        Sound(PuzzleSound.Move);
        // MinBy gives null when no gear is near enough, and the dropped one then glides back to
        // its own peg.
        if (CanPlay && gearTiles.Where(other => other != tile && Gap(other) < Reach).MinBy(Gap) is { } met)
        {
            (tile.currentId, met.currentId) = (met.currentId, tile.currentId);
            Play(this.Together(ExchangeSeconds, Home(tile), Home(met)));
            return;
        }
        Play(this.Together(BackSeconds, Home(tile)));
        if (e.At == e.PressedAt) OnTapped.Raise();

        float Gap(L400_GearTile other)
        {
            var middle = other.Gear.WorldAt;
            var rim = other.Gear.ToWorld(new Vec(other.Gear.Size.X / 2, 0));
            // Negative inside the rim: with a radius of 1, a drop 1.2 from the middle gives 0.2
            // and counts, one at 1.4 gives 0.4 and doesn't.
            return Vec.Distance(e.World, middle) - Vec.Distance(rim, middle);
        }
    }

    (SceneObject, Vec) Home(L400_GearTile tile) => (tile.Gear, pegs[tile.currentId]);

    protected override void Celebrate()
    {
        base.Celebrate();
        // They only bite: it is the player who turns them.
        foreach (var tile in gearTiles) tile.Gear.TurnBy(tile.finalId % 2 == 0 ? 45 : -45, 0.6f);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        // finalId indexes the pegs, so in order they must read 0, 1, 2 and on; 0, 1, 1 is
        // reported.
        if (!gearTiles.Select(tile => tile.finalId).Order().SequenceEqual(Enumerable.Range(0, gearTiles.Count))) yield return "each gear needs a peg of its own";
    }
}
