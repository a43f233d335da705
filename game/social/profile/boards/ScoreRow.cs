using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A place on a board of times, in milliseconds.</summary>
public sealed record BoardEntry(long Rank, string Name, double Time)
{
    public static BoardEntry Of(Zeza.Server.Score score) => new(score.Rank, score.Name, score.Value);
}

/// <summary>Shows a place on a board of times.</summary>
public sealed class ScoreRow : Component
{
    public required Label Name, Time;
    public Label? Rank;

    /// <summary>Without an entry the row is gone.</summary>
    public void Show(BoardEntry? entry)
    {
        Object.Shown = entry is not null;
        if (entry is null) return;
        (Name.Text, Name.Tags, Name.Wrap, Name.Shrink) = (entry.Name, false, false, 0.45f);
        Time.Text = UtilityClass.MillisecondsToHoursFormat((float)entry.Time);
        Rank?.Text = entry.Rank < 1 ? "" : $"{entry.Rank}.";
    }
}
