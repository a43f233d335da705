/*
 * Lists the player's completed levels and hands the chosen one, with its time, to the Sender as
 * its target, which turns on the keys beside the friends. Opening starts without a target, and
 * searching only reorders the levels shown last. Once a row is chosen, the send-all key can
 * challenge the listed friends in turn.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The player's completed levels, beside the friends to challenge on one of them.
public sealed partial class ChallengeFriendsMainMenu
{
    public required ChallengeSender Sender;
    public required ReusingList ChallengeLevelList;
    public required InputField ChallengeLevelSearchInputField;
    public required SceneObject ChallengeLevelSearchClearButton, ChallengesLevelFriendsNoLevelText;
    public required Button ChallengeFriendsSendAllButton;

    List<(int Level, int Seconds)> levels = [];

    void OpenChallengeLevelList()
    {
        Sender.Target = null;
        ChallengeFriendsSendAllButton.Object.Shown = UtilityData.bIsAdmin == 1;
        // The latest entry of a level wins: completions (3, 50 s), (5, 40 s), (3, 45 s) give level
        // 3 with 45, then level 5 with 40. Best times only add levels missing there, and the one
        // at index 0 is level 1.
        ShowLevels(CompletedLevels());
        Sender.Open();
    }

    // The one that was bettered last comes first.
    static List<(int Level, int Seconds)> CompletedLevels() =>
    [
        .. Game.AllCompletedLevels.Select(entry => (Level: entry.LevelNo, Seconds: entry.LevelTime)).Reverse()
            .Concat(from best in (Game.bestTimeCompletions ?? []).Index()
                    where best.Item is { initialCheck: true }
                    select (Level: best.Index + 1, Seconds: best.Item.bestTimeCompletion))
            .DistinctBy(level => level.Level),
    ];

    /// <summary>Brings the levels of the chapters that match to the top, and hides none.</summary>
    public void SearchLevels(string search)
    {
        if (Sender.Friends.IsRefreshing) return;
        if (search == "")
        {
            ShowLevels([.. levels.OrderBy(level => level.Level)]);
            return;
        }
        // False sorts before true, so titles that begin with the search precede those that only
        // contain it: for "sa", "Sands" comes before "Mesa". Union then adds the other levels in
        // their former order.
        var matches = from level in levels
                      let title = ChallengeTitle.ChapterOf(level.Level)
                      let place = title.IndexOf(search, StringComparison.OrdinalIgnoreCase)
                      where place >= 0
                      orderby place > 0, title
                      select level;
        ShowLevels([.. matches.Union(levels)]);
        ChallengeLevelList.View!.VerticalPlace = 1;
    }

    /// <summary>
    /// The field is emptied first, since ShowLevels reads it to hide the clear key.
    /// </summary>
    public void RemoveSearchLevelCompletedList() => SearchLevels(ChallengeLevelSearchInputField.Text = "");

    void ShowLevels(List<(int Level, int Seconds)> listed)
    {
        levels = listed;
        ChallengeLevelSearchClearButton.Shown = ChallengeLevelSearchInputField.Text != "";
        ChallengesLevelFriendsNoLevelText.Shown = listed.Count == 0;
        ChallengeLevelList.Fill = (row, index) => row.Get<ChallengeLevelItem>()!.Initialize(listed[index], listed[index] == Sender.Target, this);
        ChallengeLevelList.Count = listed.Count;
    }

    public void ShowFriendsListForLevelChallenge(int levelNo, int levelTimer)
    {
        (Sender.Target, ChallengeFriendsSendAllButton.Interactable) = ((levelNo, levelTimer), true);
        // Setting the target redraws only the friends; the level rows need this to move the mark
        // to the chosen one.
        ChallengeLevelList.Refresh();
    }

    public void SendChallengeToAllButton()
    {
        // Stays off, even if the round stops early, until a level is chosen again.
        ChallengeFriendsSendAllButton.Interactable = false;
        Log.Watch(Sender.SendChallengeToAllYourFriendsAsync(), "Challenging all friends");
    }
}
