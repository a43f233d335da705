using Zeza.Engine;

namespace Zeza_Common;

// Words for the level's hints, and for the games whose clues the player finds.
public abstract partial class LevelScript
{
    /// <summary>Completes these clues, each with its group.</summary>
    protected Action CompleteGivenHints(params int[] clues) => Word(OnClues(clues, (hints, clue) => hints.CompleteGivenHints(clue)));

    /// <summary>Reports these clues as if the player had clicked them.</summary>
    protected Action OnHintObjectSolved(params int[] clues) => Word(OnClues(clues, (hints, clue) => hints.OnHintObjectSolved(clue)));

    /// <summary>Lets a clue count as that of the open view.</summary>
    protected Action SelectClue(int clue) => Word(OnClues([clue], (hints, _) => hints.SelectClue(clue)));

    /// <summary>The same, and from now on another clue comes next in that view.</summary>
    protected Action SelectClue(int clue, int next) => SelectClue(clue) + LinkClue(clue, next);

    /// <summary>Changes which clue comes next in a clue's view. The record keeps it, and a replay doesn't undo a later change.</summary>
    protected Action LinkClue(int clue, int next) => With($"clue {next}", () => FindClue(next),
        Word(OnClues([clue], (hints, _) => hints.LinkClue(clue, next)), has: () => BaseHintManager.IsLinked(clue)));

    /// <summary>Nothing is left to do in a clue's view.</summary>
    protected Action CloseClue(int clue) => Word(OnClues([clue], (hints, _) => hints.CloseClue(clue)));

    protected Action SetCanClickClue(int clue, bool value) => Word(OnClues([clue], (hints, _) => hints.GetHintClueObject(clue)!.CanClick = value));

    /// <summary>Completes clues of a hidden-object game that are no finds, such as a lid to lift.</summary>
    protected Action CompleteGivenHints(HiddenGameManager game, params int[] clues)
    {
        foreach (int clue in clues) mentions.Need($"clue {clue} in its hidden-object game", () => FindClue(game, clue));
        return Word(() => Array.ForEach(clues, clue => FindClue(game, clue)!.IsCompleted = true));
    }

    /// <summary>The player has read one of a lock's clues.</summary>
    protected Action ClueViewed(BaseNumberSolving numberLock, int clue = 0) => Allowing("opens a number lock",
        With($"clue {clue} among a lock's NumberOfClues", () => clue < numberLock.NumberOfClues.Count ? numberLock : null, Word(() => numberLock.ClueViewed(clue))));

    /// <summary>Opens a puzzle that waits for its clue or a missing piece. No reset locks it again.</summary>
    protected Action Unlock(BasePuzzle puzzle) => Allowing("unlocks a puzzle", Word(() => puzzle.CanPlay = true));

    /// <summary>A solving has its keys from now on.</summary>
    protected Action CanShowSolvingCanvas(SolvingManager solving) => Allowing("gives a solving its keys", Word(() =>
    {
        solving.CanShowSolvingCanvas = true;
        solving.ShowSolvingCanvas();
    }, has: () => solving.CanShowSolvingCanvas || solving.IsDecided || solving.IsWon));

    protected Action ShowSolvingSideHint(SolvingManager solving) => Word(() => solving.ShowSolvingSideHint());
    protected Action ShowSideHintClue(BaseNumberSolving numberLock) => Word(() => numberLock.ShowSideHintClue());
    protected Action MiniGameOpen(MiniGameManager game) => Word(() => game.MiniGameOpen());

    Action OnClues(int[] clues, Action<BaseHintManager, int> act)
    {
        foreach (int clue in clues) mentions.Need($"clue {clue}", () => FindClue(clue));
        return () =>
        {
            if (BaseLevelManager.BaseHintManager.Alive() is { } hints) Array.ForEach(clues, clue => act(hints, clue));
        };
    }

    HintClueObjects? FindClue(int clue) => Find<BaseHintManager>()?.GetHintClueObject(clue);
    static HintClueObjects? FindClue(HiddenGameManager game, int clue) => game.BaseHiddenGameHintManager?.GetHintClueObject(clue);
}
