namespace Zeza_Common;

// Whole rules that most levels need. Each holds until something is done.
public abstract partial class LevelHints
{
    /// <summary>While one of the clues isn't done, leads to the one that opens their view, wherever that lies.</summary>
    /// <param name="clues">None, if it is the opener itself that has to be done.</param>
    protected HintRule Via(int opener, params ReadOnlySpan<int> clues) => (!AreDone(opener, clues), Redirect(opener));

    /// <summary>Like <see cref="Via"/>, for what lies in the same place.</summary>
    protected HintRule Show(int opener, params ReadOnlySpan<int> clues) => (!AreDone(opener, clues), PopUp(opener));

    /// <summary>Shows where an item goes of which all pieces were found.</summary>
    protected HintRule Use(int item, int clue) => (AllCollected(item) & !Done(clue), PopUp(clue));

    /// <summary>Shows where an item goes of which a piece lies on the bar.</summary>
    protected HintRule UseHeld(int item, int clue) => (Has(item) & !Done(clue), PopUp(clue));

    bool AreDone(int opener, ReadOnlySpan<int> clues) => clues.IsEmpty ? Done(opener) : Done(clues);
}
