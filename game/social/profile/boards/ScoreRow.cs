using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows a place on a board of times.</summary>
public sealed class ScoreRow : Component
{
    public required Label Name, Time;
    public Label? Rank;

    /// <summary>What stands behind the rank.</summary>
    public string RankEnd = ".";

    /// <summary>Marks the player's own place among others.</summary>
    public SceneObject? Lamp;

    /// <summary>Without an entry the row is gone.</summary>
    public void Show(BoardEntry? entry, bool own = false)
    {
        Object.Shown = entry is not null;
        if (entry is null) return;
        (Name.Text, Name.Tags, Name.Wrap, Name.Shrink) = (PlayerIdentity.CalledOnBoard(entry.Player, entry.Name), false, false, 0.45f);
        Time.Text = UtilityClass.MillisecondsToHoursFormat((float)entry.Time);
        Rank?.Text = entry.Rank < 1 ? "" : entry.Rank + RankEnd;
        Lamp?.Shown = own;
    }
}
