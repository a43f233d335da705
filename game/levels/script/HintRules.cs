namespace Zeza_Common;

/// <summary>What to point at if something holds. The first rule of a list that holds is followed.</summary>
/// <param name="Act">What is done; nothing means what hints do by themselves.</param>
public readonly record struct HintRule(bool Holds, Action? Act)
{
    public static implicit operator HintRule((bool Holds, Action? Act) rule) => new(rule.Holds, rule.Act);

    /// <summary>What is done if no rule before it holds.</summary>
    public static implicit operator HintRule(Action otherwise) => new(true, otherwise);
}

/// <summary>Lists of rules by what they are for: the id of a clue, or the number of a background or solving.</summary>
public sealed class HintRules : Dictionary<int, HintRule[]>;

/// <summary>Clues inside a view that belong to the clue which opens it.</summary>
/// <param name="Parent">Counts as the open view's clue when one of them is done.</param>
/// <param name="Members">The ids of the clues inside.</param>
/// <param name="Closes">Whether nothing is left to do in the view when all of them are done.</param>
public sealed record ClueGroup(int Parent, int[] Members, bool Closes = false);
