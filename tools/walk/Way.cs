namespace Zeza.Tools;

/// <summary>How a level is walked.</summary>
internal sealed record Way
{
    public bool Solves { get; init; }
    public bool Kills { get; init; }
    public int? StraySeed { get; init; }
    public int? FreeSeed { get; init; }

    /// <summary>Whether games may be found as a player has left them.</summary>
    public bool IsErratic => StraySeed is not null || FreeSeed is not null;

    /// <summary>The folder for the pictures, if any are wanted.</summary>
    public string? Sheets { get; init; }

    public bool IsPlain => !Solves && !Kills && !IsErratic;

    public override string ToString() =>
        IsPlain ? "plain" : $"{(Solves ? " --solve" : "")}{(Kills ? " --kill" : "")}{(StraySeed is { } stray ? $" --stray {stray}" : "")}{(FreeSeed is { } free ? $" --free {free}" : "")}".Trim();
}

/// <summary>Why a walk didn't come to a good end, and what was done last.</summary>
internal sealed class StuckException(string why) : Exception(why);
