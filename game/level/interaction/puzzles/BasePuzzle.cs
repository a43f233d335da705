using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What all games inside a level have in common: when the player may act, moves that can be cut off, and one end.</summary>
/// <remarks>
/// A puzzle says how it is set back (<see cref="SetBack"/>), when it is solved (<see cref="IsSolved"/>) and how it looks then (<see cref="ShowSolved"/>),
/// and hands everything that moves to <see cref="Play(IEnumerator)"/>. Its host's stop, continue, reset and skip reach it by themselves; the scene needn't bind them.
/// </remarks>
public abstract class BasePuzzle : LevelPart, IFinishesSteps
{
    readonly List<Move> moves = [];
    bool open = true;

    /// <summary>The clue of the level's hints that its end completes, or -1.</summary>
    public int HintID = -1;

    /// <summary>The key that says in the level's record that it is won, or nothing.</summary>
    public string SaveString = "";

    /// <summary>The frame around it, unless its class names one; a small thing in the scene has none.</summary>
    public ActivityHost? Frame;

    /// <summary>Tells the scene of the end, where there is no host to do so.</summary>
    public SceneEvent OnSolved = new();

    /// <summary>Tells the scene of each move that the player has made, so that a limit can count them.</summary>
    public SceneEvent OnMoved = new();

    protected virtual ActivityHost? Host => Frame;

    /// <summary>How far it has come. Solved or skipped, it stays as it is for good, whoever sets it back.</summary>
    public GameState State { get; private set; }

    /// <summary>Won or skipped.</summary>
    public bool IsWin => State is GameState.Solved or GameState.Skipped;

    /// <summary>Won without being solved.</summary>
    public bool IsSkipped => State == GameState.Skipped;

    /// <summary>It waits for its clue, or for a piece that is missing. No reset changes that.</summary>
    public bool IsLocked => !open;

    // Of a puzzle only its end is kept.
    public override bool IsLostByLeaving => State is GameState.Playing or GameState.SolvedBehindPage && (!BeginsAnew || Object.ShownInScene);

    public override bool IsLostByClosing => IsLostByLeaving && BeginsAnew;

    /// <summary>A page lies over it; clocks stand still.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>A move is under way.</summary>
    public bool IsMoving => moves.Count > 0;

    /// <summary>Something moves, and then the player may act again.</summary>
    protected bool IsBusy => IsMoving && !IsPaused && !IsWin;

    // Nothing is won by a move that is brought to its end by somebody else.
    bool IsCutOff => moves.Exists(move => move.IsCutOff);

    /// <summary>Whether the player may act now. Set to true it only takes back an earlier false: what is paused, moving or won stays closed.</summary>
    public bool CanPlay { get => open && !IsPaused && !IsMoving && !IsWin; set => open = value; }

    /// <summary>It stands at its start whenever it is opened. Otherwise it stays as the player has left it until he resets it; puzzles and mini games are set back by their hosts.</summary>
    protected virtual bool BeginsAnew => Host is HelpedHost;

    /// <summary>How long after it was solved or skipped its host hears of it, in seconds.</summary>
    protected virtual float EndSeconds => 1;

    /// <summary>While something moves, the player can touch nothing else in the level either.</summary>
    protected virtual bool CoversLevel => false;

    /// <summary>The player's reset is ignored while something moves.</summary>
    protected virtual bool ResetsOnlyAtRest => false;

    /// <summary>Asked after each move.</summary>
    protected virtual bool IsSolved => false;

    /// <summary>Puts everything where it was at the start.</summary>
    protected abstract void SetBack();

    /// <summary>Puts everything where it is when the puzzle is solved, for who skips it or has solved it an earlier time.</summary>
    protected virtual void ShowSolved() { }

    /// <summary>Call the base when you override it.</summary>
    protected override void OnCreated()
    {
        if (Host?.Events is not { } host) return;
        host.Stop.Add(() => IsPaused = true);
        host.Continue.Add(GoOn);
        host.Reset.Add(ResetAll);
        host.Skipped.Add(Skip);
    }

    /// <summary>The player has changed something.</summary>
    protected void Begin()
    {
        if (State == GameState.Untouched) State = GameState.Playing;
    }

    void GoOn()
    {
        IsPaused = false;
        if (State == GameState.SolvedBehindPage) Solve();
    }

    /// <summary>Call the base when you override it.</summary>
    protected override void OnEnabled()
    {
        IsPaused = false;
        if (IsWin) return;
        if (BaseLevelManager.IsKeySaved(SaveString))
        {
            State = GameState.Solved;
            ShowSolved();
            Host?.PutKeysAway();
        }
        else if (BeginsAnew || State == GameState.Untouched) BeginAnew();
        else CheckWin(); // The last move may have been cut off.
    }

    /// <summary>It was opened, and is to stand at its start.</summary>
    protected virtual void BeginAnew() => Restart();

    /// <summary>Call the base when you override it.</summary>
    protected override void OnDisabled() => FinishMoves();

    /// <summary>Plays a move; the player can do nothing until its end. Cut off, it is brought to its end at once, and nothing is won by it.</summary>
    /// <param name="steps">Waits for tweens, frames, seconds or other steps.</param>
    protected void Play(IEnumerator steps)
    {
        Begin();
        var move = new Move(CoversLevel ? Covered(steps) : steps);
        moves.Add(move);
        if (!StartRoutine(Follow(move)).Done) return;
        move.Finish(); // Over already, or never begun: nothing moves while it is hidden.
        moves.Remove(move);
    }

    protected void Play(Tween move) => Play(Steps(move));

    /// <summary>The player can do nothing for a moment.</summary>
    protected void KeepHandsOff(float seconds) => Play(Steps(Wait.Seconds(seconds)));

    static IEnumerator Steps(object step)
    {
        yield return step;
    }

    /// <summary>A step during which the player can touch nothing in the level.</summary>
    protected IEnumerator Covered(object step)
    {
        BaseLevelManager.SetFullScreenCanvasState(true);
        yield return step;
        BaseLevelManager.SetFullScreenCanvasState(false);
    }

    IEnumerator Follow(Move move)
    {
        try
        {
            while (move.Next()) yield return move.WaitsFor;
        }
        finally
        {
            moves.Remove(move);
        }
        if (IsMoving || move.IsCutOff) yield break;
        CheckWin(); // First, as the last move that is left may win.
        OnMoved.Raise();
        Rested();
    }

    /// <summary>All moves have come to their end, and the puzzle was judged.</summary>
    protected virtual void Rested() { }

    void FinishMoves()
    {
        for (int next = 0; next < moves.Count; next++) moves[next].Finish(); // The end of one may begin another.
        moves.Clear();
    }

    /// <summary>Plays one of the host's sounds.</summary>
    protected void PlaySound(int clip) => Host?.AudioManager.Alive()?.StartPlayingAudio(clip);

    /// <summary>Ends the puzzle if it is solved.</summary>
    public virtual void CheckWin()
    {
        if (!IsWin && !IsCutOff && IsSolved) Solve();
    }

    /// <summary>The player has done it. It counts when nothing lies over the puzzle any more: a page may be asking whether to skip it.</summary>
    protected void Solve()
    {
        if (IsWin || IsCutOff || BaseLevelManager.IsKeySaved(SaveString)) return; // The key tells of an end that came before the level was opened again.
        State = IsPaused ? GameState.SolvedBehindPage : GameState.Solved;
        if (IsWin) End();
    }

    // The player himself begins anew.
    void ResetAll()
    {
        if (IsMoving && ResetsOnlyAtRest) return;
        BaseLevelManager.BaseHintManager.Alive()?.HideHintGameObject(); // It may point at what was to be done next.
        Restart();
    }

    /// <summary>Back to the start, unless it is won.</summary>
    public void Restart()
    {
        if (IsWin) return;
        FinishMoves();
        SetBack();
        State = GameState.Untouched;
    }

    /// <summary>Ends the puzzle without its being solved.</summary>
    public void Skip()
    {
        if (IsWin) return;
        FinishMoves();
        State = GameState.Skipped;
        ShowSolved();
        End();
    }

    void End()
    {
        if (Host is { } host) host.Decide();
        else
        {
            BaseLevelManager.UnderWay.Begin(Step, 0);
            BaseLevelManager.Save();
        }
        Save();
        Celebrate();
        After(EndSeconds, Win);
    }

    /// <summary>It has just been solved or skipped.</summary>
    protected virtual void Celebrate() { }

    // Without a host it sees to it by itself that its end is told, even if the level is left before.
    string Step => $"Puzzle {Object.Path}";

    void IFinishesSteps.TellFinishes(StepsUnderWay steps) => steps.Finishes(Step, (_, _) => OnSolved.Raise());

    /// <summary>Keeps in the level's record that the puzzle is won.</summary>
    protected virtual void Save()
    {
        BaseLevelManager.AddCustomStringToSaveData(SaveString);
        if (HintID != -1) BaseLevelManager.BaseHintManager.Alive()?.CompleteGivenHints(HintID);
    }

    /// <summary>Tells the host of the end, or the scene.</summary>
    protected virtual void Win()
    {
        if (Host is { } host) host.Complete();
        else
        {
            OnSolved.Raise();
            BaseLevelManager.UnderWay.End(Step, 0);
        }
    }

    public override IEnumerable<string> Check()
    {
        if (!this.HasClue(HintID)) yield return $"there is no clue {HintID}";
    }
}
