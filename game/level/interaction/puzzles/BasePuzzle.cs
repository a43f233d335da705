using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What all games inside a level have in common: when the player may act, moves that can be cut off, and one end.</summary>
/// <remarks>
/// A puzzle says how it is set back (<see cref="SetBack"/>), when it is solved (<see cref="IsSolved"/>) and how it looks then (<see cref="ShowSolved"/>),
/// and hands everything that moves to <see cref="Play(IEnumerator)"/>. Its host's stop, continue, reset and skip reach it by themselves; the scene needn't bind them.
/// </remarks>
public abstract class BasePuzzle : Component
{
    readonly List<Move> moves = [];
    bool open = true, cutOff, solvedMeanwhile;

    /// <summary>The clue of the level's hints that it answers, or -1.</summary>
    public int HintID = -1;

    /// <summary>The key that says in the level's record that it is won, or nothing.</summary>
    public string SaveString = "";

    /// <summary>The frame around it.</summary>
    protected abstract ActivityHost Host { get; }

    /// <summary>Won or skipped. It stays as it is then, whoever sets it back.</summary>
    public bool IsWin { get; private set; }

    /// <summary>Something lies over it; clocks stand still.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>A move is under way.</summary>
    public bool IsMoving => moves.Count > 0;

    /// <summary>Whether the player may act now. Set to true it only takes back an earlier false: what is paused, moving or won stays closed.</summary>
    public bool CanPlay { get => open && !IsPaused && !IsMoving && !IsWin; set => open = value; }

    /// <summary>Goes on from where it was left when it is shown again, instead of from its start.</summary>
    protected virtual bool KeepsState => false;

    /// <summary>How long the solved puzzle can be looked at before its host hears of it, in seconds.</summary>
    protected virtual float EndSeconds => 1;

    /// <summary>Asked after each move.</summary>
    protected virtual bool IsSolved => false;

    /// <summary>Puts everything where it was at the start, each time the puzzle is opened or set back; what moves by itself begins here.</summary>
    protected abstract void SetBack();

    /// <summary>Puts everything where it is when the puzzle is solved, for who skips it or has solved it an earlier time.</summary>
    protected virtual void ShowSolved() { }

    /// <summary>Call the base when you override it.</summary>
    protected override void OnCreated()
    {
        var host = Host.Events;
        host.Stop.Add(() => IsPaused = true);
        host.Continue.Add(GoOn);
        host.Reset.Add(Restart);
        host.Skipped.Add(Skip);
    }

    void GoOn()
    {
        IsPaused = false;
        if (solvedMeanwhile) Solve();
    }

    /// <summary>Call the base when you override it.</summary>
    protected override void OnEnabled()
    {
        IsPaused = false;
        if (IsWin) return;
        if (BaseLevelManager.IsKeySaved(SaveString))
        {
            IsWin = true;
            ShowSolved();
            Host.PutKeysAway();
        }
        else if (KeepsState) CheckWin(); // The last move may have been cut off.
        else Restart();
    }

    /// <summary>Call the base when you override it.</summary>
    protected override void OnDisabled() => FinishMoves();

    /// <summary>Plays a move; the player can do nothing until its end. Cut off, it is brought to its end at once, and nothing is won by it.</summary>
    /// <param name="steps">Waits for tweens, frames, seconds or other steps.</param>
    protected void Play(IEnumerator steps)
    {
        var move = new Move(steps);
        moves.Add(move);
        if (!StartRoutine(Follow(move)).Done) return;
        move.Finish(); // Over already, or never begun: nothing moves while it is hidden.
        moves.Remove(move);
    }

    protected void Play(Tween move) => Play(Steps(move));

    static IEnumerator Steps(Tween move)
    {
        yield return move;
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
        if (!IsMoving && !move.IsCutOff) CheckWin();
    }

    void FinishMoves()
    {
        cutOff = true;
        foreach (var move in moves.ToArray()) move.Finish();
        moves.Clear();
        cutOff = false;
    }

    /// <summary>Plays one of the host's sounds.</summary>
    protected void PlaySound(int clip) => Host.AudioManager.Alive()?.StartPlayingAudio(clip);

    /// <summary>Ends the puzzle if it is solved.</summary>
    public virtual void CheckWin()
    {
        if (!IsWin && !cutOff && IsSolved) Solve();
    }

    /// <summary>The player has done it. It counts when nothing lies over the puzzle any more: a page may be asking whether to skip it.</summary>
    protected void Solve()
    {
        if (IsWin || cutOff) return;
        solvedMeanwhile = IsPaused;
        if (!IsPaused) End();
    }

    /// <summary>Back to the start, unless it is won.</summary>
    public void Restart()
    {
        if (IsWin) return;
        solvedMeanwhile = false;
        FinishMoves();
        SetBack();
    }

    /// <summary>Ends the puzzle without its being solved.</summary>
    public void Skip()
    {
        if (IsWin) return;
        FinishMoves();
        ShowSolved();
        End();
    }

    void End()
    {
        IsWin = true;
        Host.Decide();
        Save();
        After(EndSeconds, Win);
    }

    /// <summary>Keeps in the level's record that the puzzle is won.</summary>
    protected virtual void Save()
    {
        var level = Host.BaseLevelManager;
        level.AddCustomStringToSaveData(SaveString);
        if (HintID != -1) level.BaseHintManager.Alive()?.CompleteGivenHints(HintID);
    }

    /// <summary>Tells the host of the end.</summary>
    protected virtual void Win() => Host.Complete();
}
