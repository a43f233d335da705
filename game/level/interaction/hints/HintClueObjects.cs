using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A clue of a level: a step that a hint can point at.</summary>
/// <remarks>
/// Four things keep a hint out, and they aren't the same. <see cref="IsCompleted"/>: the clue's own step is done, and hints go on with the clue after it.
/// The others are about the view that it opens. <see cref="IsClose"/>: nothing is left there, and hints lead out. <see cref="CanClick"/> off: there are none in there.
/// And a view that a hint has just led out of (<see cref="DeadEnds"/>) isn't led into again before the player has done something.
/// </remarks>
public sealed class HintClueObjects
{
    public string Name = "";

    [Unique]
    public int UniqueID;

    /// <summary>What the hint points at. The player's click on it is the clue's step.</summary>
    public Button? Button;

    public HintType HintType;

    /// <summary>The item that the step needs, or -1.</summary>
    public int InventoryObjectUniqueID = -1;

    public int DirectCollectID = -1; // the author's note

    /// <summary>The clue shown while the item isn't held; -1 means the next one in order.</summary>
    public int RedirectHintID = -1;

    /// <summary>Which of the level's solvings it stands for, or -1.</summary>
    public int SolvingHintID = -1;

    /// <summary>Off, clicks do nothing and the view it stands for gives no hints.</summary>
    public bool CanClick = true;

    /// <summary>Nothing is left to do in the view it stands for: hints point at the way out.</summary>
    public bool IsClose;

    public bool IsCompleted;

    /// <summary>Was shown before, and costs nothing any more.</summary>
    public bool IsShown;

    /// <summary>Is shown without being paid for. Each level begins with none, whatever its scene says: only code can set it.</summary>
    public bool IsFreeHint;

    /// <summary>Its click completes all clues of its group.</summary>
    public bool IsLast;

    public bool UseRedirectHints;
    public List<HintRedirectID> RedirectHints = [];
    public bool UseCustomRedirectHints;
    public List<CustomHintRedirectID> CustomRedirectHints = [];

    /// <summary>The clues that are completed with this one, itself among them. None for one that only opens a view: the last clue behind it names it too.</summary>
    public List<int> OrderIDs = [];

    /// <summary>The clue that comes next inside the view it opens. Left out it is 0, not -1, and hints go on with clue 0.</summary>
    public int NextHintID;

    /// <summary>The clue that counts again when the view it opens is closed, or -1.</summary>
    public int BackHintID = -1;

    /// <summary>The ids of all clues that this one leads to.</summary>
    internal IEnumerable<int> Names() => new[] { RedirectHintID, BackHintID }.Where(id => id != -1)
        .Concat(NextHintID == 0 ? [] : [NextHintID])
        .Concat(OrderIDs)
        .Concat(RedirectHints.Select(entry => entry.HintID))
        .Concat(CustomRedirectHints.SelectMany(entry => new[] { entry.CheckHintID, entry.RedirectHintID }));
}
