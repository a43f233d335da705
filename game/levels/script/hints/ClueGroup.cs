namespace Zeza_Common;

/// <summary>Clues inside a view that belong to the clue which opens it.</summary>
/// <param name="Parent">Counts as the open view's clue when one of them is reached.</param>
/// <param name="Members">The ids of the clues inside.</param>
/// <param name="Closes">Whether the parent is done, and nothing left to do in the view, when all of them are done.</param>
public sealed record ClueGroup(int Parent, int[] Members, bool Closes = false)
{
    /// <summary>Whether the parent is done when all of them are, though the view may have more to offer.</summary>
    public bool Completes { get; init; } = Closes;

    /// <summary>The clues that must be done for that, if they aren't just the members.</summary>
    public int[] Needs { get; init; } = Members;

    /// <summary>The clue that comes next in the view once a member is reached, or none.</summary>
    public int? Next { get; init; }
}
