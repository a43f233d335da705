/*
 * Runs a puzzle in which coloured drops are stacked in flasks until each flask holds its colours
 * in the right order. A flask and a drop are chosen by their buttons, and both ways end in Fill,
 * which books the drop into the flask and then lets Drop animate it. The flasks' own lists, not
 * the positions on the screen, decide whether it is solved. LetGo clears whatever is chosen or
 * shining, for a reset as well as for a win.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Quilrane.Level_13.Puzzle_1;

/// <summary>The flask lamps: choose a flask, then drops; they fall into it one upon the other. Nothing gets them out again but a reset.</summary>
public sealed class Manager : PuzzleFamily
{
    const float Nudge = 0.08f, NudgeSeconds = 0.3f, Pressed = 0.9f, PressSeconds = 0.3f, BackSeconds = 0.2f;

    /// <summary>
    /// The first marks the chosen drop, the second only scales the colour switches, so that turning
    /// off the mark is a separate matter.
    /// </summary>
    readonly Spotlight spotlight = new(), sizes = new();
    readonly List<Grip> grips = [];

    public List<Flasks> flasks = [];
    public List<ColorTriangle> triangles = [];
    public List<ColorButton> Switches = [];

    /// <summary>How fast a drop flies to a flask's mouth and falls into it, in world units a second.</summary>
    public float movingSpeed = 14, gravitySpeed = 9;

    ColorButton? lasetSelectedButton;
    Flasks? lastSelectedFlask;
    ColorTriangle? selectedCt;

    private protected override (string, string) Effects => ("bubble_clings", "water_drop");

    protected override float EndSeconds => 0.7f;
    /// <summary>
    /// Order counts from the bottom up: a flask that asks for 2, 1 is right with 2 below 1, and
    /// wrong the other way round.
    /// </summary>
    protected override bool IsSolved => flasks.TrueForAll(flask => flask.winCheck());

    protected override void SetUp()
    {
        foreach (var flask in flasks) flask.Get<Button>()!.Pressed += () => Choose(flask);
        foreach (var drop in triangles)
        {
            // Must be read before anything moves, because SetBack returns the drops to it.
            drop.startPos = drop.Object.At;
            drop.Get<Button>()!.Pressed += () => Choose(drop);
        }
        grips.AddRange(Switches.Select(GripOf));
    }

    protected override void SetBack()
    {
        LetGo();
        flasks.ForEach(flask => flask.resetFlask());
        foreach (var drop in triangles)
        {
            drop.Object.At = drop.startPos;
            drop.isFixed = false;
        }
    }

    protected override void LayOutSolved()
    {
        // Frees all drops first, since the search below takes only those that aren't fixed. Take
        // fixes each at once, so two places of one colour get two different drops. First would
        // throw if a colour ran out, which Check rules out.
        SetBack();
        foreach (var flask in flasks)
            foreach (int colour in flask.colorCode)
            {
                var drop = triangles.First(drop => !drop.isFixed && drop.colorCode == colour);
                drop.Object.WorldAt = flask.Take(drop).WorldAt;
            }
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        LetGo();
    }

    void LetGo()
    {
        grips.ForEach(grip => grip.Drop());
        lasetSelectedButton?.offDepths();
        Switches.ForEach(colour => sizes.Resize(colour.Object, 1, 0));
        spotlight.Off();
        flasks.ForEach(flask => flask.glow.Hide());
        lasetSelectedButton = null;
        lastSelectedFlask = null;
        selectedCt = null;
    }

    // It shines once it is let go.
    Grip GripOf(ColorButton colour)
    {
        return Grip.Of(colour.Object, _ => Press(), null, _ => Shine());

        bool Press()
        {
            if (!MayAct()) return false;
            Sound(PuzzleSound.Press);
            sizes.Resize(colour.Object, Pressed, PressSeconds);
            return true;
        }

        void Shine()
        {
            // Comes before the check, so that the switch regains its size even if play has stopped
            // meanwhile.
            sizes.Resize(colour.Object, 1, BackSeconds);
            if (!CanPlay) return;
            lasetSelectedButton?.offDepths();
            lasetSelectedButton = colour;
            colour.onDepths();
        }
    }

    void Choose(Flasks flask)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Move);
        lastSelectedFlask?.glow.Hide();
        lastSelectedFlask = flask;
        flask.glow.Show();
        Fill(flask);
    }

    void Choose(ColorTriangle drop)
    {
        if (drop.isFixed || !MayAct()) return;
        Sound(PuzzleSound.Press);
        if (lastSelectedFlask is not { } flask)
        {
            flasks.ForEach(other => other.Object.Punch(Nudge, NudgeSeconds)); // They want to be chosen first.
            return;
        }
        selectedCt = drop;
        spotlight.Glow(drop.Object);
        Fill(flask);
    }

    void Fill(Flasks flask)
    {
        // With a full flask the drop stays chosen, and goes into the next flask chosen that has
        // room.
        if (selectedCt is not { } drop || flask.IsFull) return;
        lasetSelectedButton?.offDepths();
        // Take runs before the flight begins, so the place is taken and the drop can't be chosen
        // again while it is in the air.
        Play(Drop(drop.Object, flask.outerPoint, flask.Take(drop)));
    }

    IEnumerator Drop(SceneObject drop, SceneObject mouth, SceneObject place)
    {
        drop.ToFront();
        // Each leg is timed when it starts, from where the drop is then: 7 units to the mouth at
        // speed 14 take half a second, and so do 4.5 units down at speed 9. The target is turned
        // into the parent's coordinates for the move.
        foreach (var (to, speed) in new[] { (mouth, movingSpeed), (place, gravitySpeed) })
            yield return this.Together(Vec.Distance(drop.WorldAt, to.WorldAt) / speed, (drop, drop.Parent!.FromWorld(to.WorldAt)));
        spotlight.Off();
        selectedCt = null;
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        // Compares both lists sorted, so the number of drops of each colour must match exactly,
        // whichever flask wants them.
        if (!flasks.SelectMany(flask => flask.colorCode).Order().SequenceEqual(triangles.Select(drop => drop.colorCode).Order()))
            yield return "the drops aren't those that the flasks ask for";
    }
}
