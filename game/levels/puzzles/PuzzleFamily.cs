using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The moments of a puzzle that are heard.</summary>
public enum PuzzleSound { Press, Move, Wrong, Solved }

/// <summary>What the families of puzzles have in common: how they sound, answer while they are locked, and look when they are won.</summary>
public abstract class PuzzleFamily : BasePuzzle
{
    // A piece that shows where it can be pulled: how far it leans there, in canvas units, and for how long.
    const float Sway = 18, SwaySeconds = 0.25f;

    Tween? flinch, swaying;
    Playback? pressed, heard;

    // In place of the family's own sounds.
    public Clip? PressSound;
    public Clip? MoveSound;
    public Clip? WrongSound;
    public Clip? SolvedSound;

    /// <summary>What is said, by its key, when the player tries it while it is locked.</summary>
    public string LockedLocalizationText = "";

    /// <summary>What goes and comes when it is solved or skipped.</summary>
    public InteractionState SolvedLook = new();

    /// <summary>The family's sounds for a press and for a move, among the effects.</summary>
    private protected virtual (string Press, string Move) Effects => ("wood_knock", "piece_slides");

    protected override void OnCreated()
    {
        base.OnCreated();
        SetUp();
        SetBack();
    }

    /// <summary>Takes the start from the scene and binds what is touched, once. Call the base when you override it.</summary>
    protected abstract void SetUp();

    /// <summary>Puts the pieces where they are in the solution, for who hasn't put them there just now.</summary>
    protected abstract void LayOutSolved();

    /// <summary>What shows that it is won besides, however it was won. Call the base when you override it.</summary>
    protected virtual void ShowWon() => SolvedLook.SetInteractionState();

    /// <summary>Who skips it leaves the pieces as they are.</summary>
    protected virtual bool StaysWhenSkipped => false;

    protected sealed override void ShowSolved()
    {
        if (!IsSkipped || !StaysWhenSkipped) LayOutSolved();
        ShowWon();
    }

    protected override void Celebrate()
    {
        Sound(PuzzleSound.Solved);
        if (!IsSkipped) ShowWon();
    }

    /// <summary>Asked when the player acts: whether it counts. A locked puzzle says why not.</summary>
    protected bool MayAct()
    {
        if (CanPlay)
        {
            Begin();
            BaseLevelManager.HideHintObject();
        }
        else if (IsLocked && !IsWin) BaseLevelManager.ShowAlphaText(LockedLocalizationText);
        return CanPlay;
    }

    /// <summary>Ends an act: the puzzle is judged now, or by the move that the act has begun.</summary>
    protected void Settle()
    {
        if (!IsMoving) CheckWin();
    }

    /// <summary>The moment that isn't heard.</summary>
    protected virtual PuzzleSound? Silent => null;

    /// <summary>A press is heard beside the other sounds, and cut off only by the next one.</summary>
    protected virtual bool PressSoundsOn => false;

    protected virtual void Sound(PuzzleSound moment)
    {
        if (Object.ShownInScene && moment != Silent) Sound(moment, ClipOf(moment));
    }

    /// <summary>The clip of an act cuts off the one before it, and goes on to its end when the view closes. What it has led to is heard beside it.</summary>
    protected void Sound(PuzzleSound moment, Clip clip)
    {
        if (moment is PuzzleSound.Wrong or PuzzleSound.Solved)
        {
            Stage.Mixer.Play(clip);
            return;
        }
        ref var voice = ref (PressSoundsOn && moment == PuzzleSound.Press ? ref pressed : ref heard);
        voice?.Stop();
        voice = Stage.Mixer.Play(clip);
    }

    /// <summary>What is dragged sounds at each move of the pointer, each time from the beginning.</summary>
    protected void SoundDrag(PuzzleSound moment) => Sound(moment, ClipOf(moment));

    Clip ClipOf(PuzzleSound moment)
    {
        var (own, effect) = moment switch
        {
            PuzzleSound.Press => (PressSound, Effects.Press),
            PuzzleSound.Move => (MoveSound, Effects.Move),
            PuzzleSound.Wrong => (WrongSound, "item_wrong"),
            _ => (SolvedSound, "puzzle_solved"),
        };
        return own ?? Effect(effect);
    }

    /// <summary>Plays one of the effects that all levels share.</summary>
    protected void PlayEffect(string name) => Sound(PuzzleSound.Move, Effect(name));

    Clip Effect(string name) => Stage.Sounds.Load($"sound/effects/{name}.ogg");

    /// <summary>Lets a thing say no.</summary>
    protected void Refuse(SceneObject? thing)
    {
        Sound(PuzzleSound.Wrong);
        Flinch(thing);
    }

    /// <summary>Lets a thing say no without a sound.</summary>
    protected void Flinch(SceneObject? thing)
    {
        flinch?.Finish();
        flinch = thing?.ShakeTurn(3, 0.3f);
    }

    /// <summary>Answers who taps a piece instead of pulling it: it goes the only way there is. Of several it shows which, and goes none that he may not have meant.</summary>
    protected void AnswerTap(SceneObject piece, IReadOnlyList<SwipeDirection> ways, Action<SwipeDirection> go)
    {
        StandStill();
        if (ways.Count == 1)
        {
            go(ways[0]);
            return;
        }
        Sound(PuzzleSound.Press);
        swaying = ways.Count == 0 ? piece.ShakeTurn(3, 0.3f) : SwayTowards(piece, ways);
    }

    static Tween SwayTowards(SceneObject piece, IReadOnlyList<SwipeDirection> ways) => piece.Tween(SwaySeconds * ways.Count, () =>
    {
        var rest = piece.At;
        return share =>
        {
            float at = share * ways.Count;
            piece.At = share >= 1 ? rest : rest + Sway * MathF.Sin(at % 1 * MathF.PI) * ways[(int)at].Ahead();
        };
    }).With(Ease.Linear);

    /// <summary>What sways is where it belongs at once, before something else moves it.</summary>
    protected virtual void StandStill() => swaying?.Finish();

    protected static void Bind(Button? button, Action act) => button.Alive()?.OnClick.Add(act);
}
