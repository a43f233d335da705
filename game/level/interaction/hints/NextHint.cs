using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What a hint is going to show, and whether it costs something. As long as it is only chosen, nothing is shown, paid or kept.</summary>
public readonly record struct NextHint
{
    /// <summary>None is shown, and nothing else is looked for in its place.</summary>
    public static NextHint Nothing => new() { IsNothing = true };

    public bool IsNothing { get; private init; }

    /// <summary>What is to be done next.</summary>
    public HintClueObjects? Clue { get; init; }

    /// <summary>A place that needs no clue, such as the way out of a view.</summary>
    public SceneObject? Place { get; init; }

    /// <summary>Whether the open view may be closed, or the background changed, to show it; null leaves that to the clue that led to it.</summary>
    public bool? LeadsAway { get; init; }

    /// <summary>What happens besides, as soon as it is shown.</summary>
    public Action? Also { get; init; }

    /// <summary>It helps with a game that can't be played yet.</summary>
    public bool IsTooEarly { get; init; }

    /// <summary>Who chooses instead, for a rule that only hands the clue in question on.</summary>
    internal Func<HintClueObjects?, NextHint>? Ask { get; init; }

    /// <summary>It belongs to one that was paid for.</summary>
    public bool IsPaid { get; init; }

    /// <summary>A clue is paid for once.</summary>
    public bool Costs => !IsPaid && Clue is { IsFreeHint: false, IsShown: false };

    public static implicit operator NextHint(HintClueObjects? clue) => new() { Clue = clue };

    public static NextHint operator +(NextHint hint, Action also) => hint with { Also = hint.Also + also };
    public static NextHint operator +(Action also, NextHint hint) => hint with { Also = also + hint.Also };
}
