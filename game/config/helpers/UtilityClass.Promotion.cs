using System.Globalization;
using Orun_Plix;

namespace UTF;

// When other games are promoted.
public static partial class UtilityClass
{
    /// <summary>How many pictures a kind of promoted games has.</summary>
    public static int FullPromotionData(FullPromotionType type) => PromotedGames.Of(type).Length;

    public static void FullPromotionReset()
    {
        var game = DataManager.Instance.gameData;
        (game.newPromotionIndex, game.newPromotionScenarioCompleted) = (0, 0);
        DataManager.Instance.SaveGameData();
    }

    /// <summary>Counts the levels entered until the promotion is due; in stage "110" one entry can count twice.</summary>
    public static void CheckPromotionForEnterLevels()
    {
        if (DataManager.Instance.promoImg is null) return;
        var game = DataManager.Instance.gameData;
        if (game.promotionCondition == "110" && !CountLevelEntry(game.numOfTimeAppClose)) return;
        if (game.newPromotionIndex == 1) CountLevelEntry(UtilityData.newPromotionAppClose_10);
        else if (game.promotionCondition == "111") CountLevelEntry(UtilityData.newPromotionAppClose_6);
    }

    static bool CountLevelEntry(int limit)
    {
        if (DataManager.Instance.gameData.promotionNormallyGoToLevel > limit) return false;
        DataManager.Instance.gameData.promotionNormallyGoToLevel++;
        DataManager.Instance.SaveGameData();
        return true;
    }

    /// <summary>Whether there are newer daily puzzles than the player's.</summary>
    public static bool CheckPuzzleUpdate(string version) =>
        int.Parse(version, CultureInfo.InvariantCulture) > DataManager.Instance.gameData.DailyPuzzleVersion;
}
