using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets the player pass on a picture of a level's end, or of its board.</summary>
public sealed class LevelCompleteRewardShare : ChallengeShare
{
    public Button? LeaderboardShareBtn;

    protected override void OnCreated() => LeaderboardShareBtn?.OnClick.Add(LeaderboardShare);

    public void LeaderboardShare() => Capture(() =>
    {
        var game = DataManager.Instance.gameData;
        UtilityClass.AnalyticsLevelCategoryLeaderboardShare((int)game.CurrentLevelCategory, UtilityClass.ReturnCurrentLevelFromCatagory(game));
    });
}
