/*
 * Lets the player drag the chains of one board at a time. SetUp ties a grip to each chain's head,
 * whose events go to Take, Pull and Release. Pull walks the chain cell by cell through MoveTo, and
 * Release then asks whether the board is woven: GoOn leads to the next board, otherwise Settle is
 * called. SetBack lays the chains on the Start cells that SetUp reads from the scene, so SetUp
 * must have run first. The shared index decides which stage Current is.
 */
using Zeza.Engine;
using Zeza_Common;

namespace ZezaCommon.Quilrane.Level02.Puzzle01;

/// <summary>The loom: each woollen head is pulled over the board until its chain covers its own marks, stage after stage.</summary>
public sealed class Manager : PuzzleFamily
{
    readonly Spotlight spotlight = new();
    readonly List<Grip> grips = [];
    int index;
    bool isPulled;

    public List<LoomStage> Stages = [];

    /// <summary>Takes the place of the boards for who skips.</summary>
    public required SceneObject skipStage;

    /// <summary>From one cell to the next.</summary>
    public float Pitch = 110;

    LoomStage Current => Stages[index];

    protected override bool IsSolved => index == Stages.Count - 1 && Current.IsWoven;

    protected override void SetUp()
    {
        foreach (var stage in Stages)
            foreach (var chain in stage.playerControllers)
            {
                // The cells are found by place, one for each mask and in the same order. For a
                // mask on no cell CellAt gives null, and Check names that mask.
                chain.Start = chain.masks.ConvertAll(mask => stage.CellAt(mask.At, Pitch)!);
                grips.Add(Grip.Of(chain.masks[0], _ => Take(chain), e => Pull(chain, e), e => Release(chain, e)));
            }
    }

    // A stage that is woven stays so.
    protected override void SetBack()
    {
        grips.ForEach(grip => grip.Drop());
        spotlight.Off();
        StandStill();
        foreach (var stage in Stages) stage.Board.Shown = stage == Current;
        foreach (var chain in Current.playerControllers) chain.LieOn(chain.Start);
    }

    protected override void LayOutSolved()
    {
        foreach (var stage in Stages) stage.Board.Hide();
        skipStage.Show();
    }

    bool Take(PlayerController chain)
    {
        if (!MayAct()) return false;
        StandStill();
        isPulled = false;
        Sound(PuzzleSound.Press);
        spotlight.Glow(chain.masks[0]);
        return true;
    }

    // A quick hand is followed along a row or a column, never round a corner.
    void Pull(PlayerController chain, PointerEvent e)
    {
        if (!CanPlay || Current.CellAt(Current.Board.FromWorld(e.World), Pitch) is not { } goal) return;
        while (chain.Cells[0] != goal)
        {
            var way = goal.At - chain.Cells[0].At;
            // At a pitch of 110 a goal 220 to the right gives (1, 0), and the loop takes that step
            // twice. A goal one cell across and one up gives (1, 1), which ends the pull. Rounding
            // first keeps a small offset between cells of one row from looking like a corner.
            var step = new Vec(Math.Sign(Math.Round(way.X / Pitch)), Math.Sign(Math.Round(way.Y / Pitch)));
            bool isCorner = step is { X: not 0, Y: not 0 };
            var next = Current.CellAt(chain.Cells[0].At + step * Pitch, Pitch);
            if (isCorner || !IsFree(next)) return;
            MoveTo(chain, next!);
        }
    }

    bool IsFree(SceneObject? cell) => cell is not null && Current.IsFree(cell);

    SceneObject? Beside(PlayerController chain, SwipeDirection way) => Current.CellAt(chain.Cells[0].At + way.Ahead() * Pitch, Pitch);

    void MoveTo(PlayerController chain, SceneObject cell)
    {
        isPulled = true;
        Sound(PuzzleSound.Move);
        // LieOn keeps one cell per mask, so the last one falls away: three masks on A, B, C that
        // go to D then lie on D, A, B.
        chain.LieOn([cell, .. chain.Cells]);
    }

    void Release(PlayerController chain, PointerEvent e)
    {
        Pull(chain, e);
        spotlight.Off();
        // Asked after the final Pull, since that may still have moved the head and set isPulled.
        bool isTap = !isPulled && Current.CellAt(Current.Board.FromWorld(e.World), Pitch) == chain.Cells[0];
        if (isTap) AnswerTap(chain.masks[0], [.. Swipe.All.Where(way => IsFree(Beside(chain, way)))], way => MoveTo(chain, Beside(chain, way)!));
        if (Current.IsWoven && index < Stages.Count - 1) GoOn();
        else Settle();
    }

    void GoOn()
    {
        Sound(PuzzleSound.Solved);
        // The index must grow before SetBack, which shows and lays out whatever Current is by
        // then.
        index++;
        SetBack();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Stages.Count == 0) yield return "there is no stage";
        foreach (var stage in Stages)
            foreach (var mask in stage.playerControllers.SelectMany(chain => chain.masks).Where(mask => stage.CellAt(mask.At, Pitch) is null))
                yield return $"{mask.Name} lies on no cell";
    }
}
