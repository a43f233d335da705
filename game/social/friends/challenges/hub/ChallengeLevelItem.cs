using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The ticket of a level that the player has completed, with his time.</summary>
public sealed class ChallengeLevelItem : Component
{
    public required Label ChapterName, LevelName, LevelTime;
    public required SceneObject Chosen;

    Action? select;

    public void Initialize((int Level, int Seconds) completed, bool chosen, ChallengeFriendsMainMenu hub)
    {
        (ChapterName.Text, LevelName.Text) = (ChallengeTitle.ChapterOf(completed.Level), ChallengeTitle.LevelOf(completed.Level));
        (LevelTime.Text, Chosen.Shown) = (UtilityClass.SecondsToHoursFormat(completed.Seconds), chosen);
        select = () => hub.ShowFriendsListForLevelChallenge(completed.Level, completed.Seconds);
    }

    public void SelectLevel() => select?.Invoke();
}
