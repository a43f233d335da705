using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One player's place and time on a level's board.</summary>
public sealed class BoardLine : Component
{
    public required Label Rank, Name, Time;

    /// <summary>Marks the player's own line.</summary>
    public SceneObject? Lamp;

    /// <summary>Shows an entry; without one the line is gone.</summary>
    public void Show(PlayerData? entry, bool own)
    {
        Object.Shown = entry is not null;
        if (entry is null) return;
        (Rank.Text, Name.Text, Time.Text) = ($"{entry.Rank + 1}", entry.PlayerName, UtilityClass.MillisecondsToHoursFormat((float)entry.Score));
        Lamp?.Shown = own;
    }
}
