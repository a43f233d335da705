using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>How a level looks in each of its states.</summary>
public sealed class LevelSpriteSO
{
    public Image? unlockStateSprite, completedLevelSprite, currentlyPlayingSprite, resumeStateSprite;

    /// <summary>Locked; and not out yet.</summary>
    public Image? defaultSprite, wrappedSprite;

    public Image? Of(int state) => state switch
    {
        UtilityData.UNLOCK_STATE => unlockStateSprite,
        UtilityData.COMPLETED_STATE => completedLevelSprite,
        UtilityData.CURRENTLY_PLAYING_STATE => currentlyPlayingSprite,
        UtilityData.RESUME_STATE => resumeStateSprite,
        _ => defaultSprite,
    };
}
