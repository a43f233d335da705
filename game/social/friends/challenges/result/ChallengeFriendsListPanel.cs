/*
 * Opens the friends list for the level just completed, showing its chapter, name and time and
 * giving the same level and time to the sender, whose friends list it also refreshes.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets the player challenge friends to beat the time that he has just made.</summary>
public sealed class ChallengeFriendsListPanel : ListeningComponent
{
    public required ChallengeSender Sender;
    public required Label ChapterText, LevelText, TimeText;

    public void OpenChallengeFriendsList()
    {
        Get<Furniture>()!.Open();
        (ChapterText.Text, LevelText.Text) = (ChallengeTitle.ChapterOf(Game.CurrentLevel), ChallengeTitle.LevelOf(Game.CurrentLevel));
        TimeText.Text = UtilityClass.SecondsToHoursFormat(Game.lastLevelCompletedTime);
        // Set before the sender opens, so that it doesn't open with the target of an earlier
        // visit.
        Sender.Target = (Game.CurrentLevel, Game.lastLevelCompletedTime);
        Sender.Open();
    }

    public void ClickRefreshChallengeFriends() => Sender.Friends.Refresh();
    public void HideChallengeFriendsList() => Get<Furniture>()!.Close();
}
