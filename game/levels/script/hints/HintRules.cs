namespace Zeza_Common;

/// <summary>What to point at if something holds. The first rule of a list that holds is followed.</summary>
public readonly record struct HintRule(bool Holds, NextHint Hint)
{
    public static implicit operator HintRule((bool Holds, NextHint Hint) rule) => new(rule.Holds, rule.Hint);
    public static implicit operator HintRule((bool Holds, Action Act) rule) => new(rule.Holds, new() { Also = rule.Act });

    // What is done if no rule before it holds.
    public static implicit operator HintRule(NextHint otherwise) => new(true, otherwise);
    public static implicit operator HintRule(Action otherwise) => new(true, new() { Also = otherwise });
}

/// <summary>Lists of rules by what they are for: the id of a clue, or the number of a background or solving.</summary>
public sealed class HintRules : Dictionary<int, HintRule[]>
{
    /// <summary>One list for several.</summary>
    public HintRule[] this[int[] entries]
    {
        set => Array.ForEach(entries, entry => this[entry] = value);
    }
}
