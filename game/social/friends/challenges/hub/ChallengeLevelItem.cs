using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The ticket of a level that the player has completed, with his time.</summary>
public sealed class ChallengeLevelItem : Component
{
    public required Label ChapterName, LevelName, LevelTime;

    Action? select;

    public void Initialize((int Level, int Seconds) completed, bool chosen, ChallengeFriendsMainMenu hub)
    {
        (ChapterName.Text, LevelName.Text) = (ChallengeTitle.ChapterOf(completed.Level), ChallengeTitle.LevelOf(completed.Level));
        LevelTime.Text = UtilityClass.SecondsToHoursFormat(completed.Seconds);
        ChangeState(!chosen);
        select = () => hub.ShowFriendsListForLevelChallenge(completed.Level, completed.Seconds);
    }

    public void SelectLevel() => select?.Invoke();

    /// <summary>Whether it can be chosen; the one that is chosen can't be chosen again.</summary>
    public void ChangeState(bool value) => Get<Button>()!.Interactable = value;
}
