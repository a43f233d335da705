/*
 * Keeps one array of marks for each mini game within gameData and answers three questions from it:
 * which level is done, how many are, and how many there are in all. The setters write 1 at the
 * level's place, and the getters add the marks up. The rest switches the loading cover and the
 * screen's orientation around a mini game.
 */
using Zeza.Engine;

namespace Orun_Plix;

// The completed levels of the mini games, counted from 0 here. Whoever marks one saves the record.
public sealed partial class DataManager
{
    public SceneObject? MiniGameLoading; // covers the screen while a mini game is loaded

    /// <summary>
    /// Looked up anew at each use, so the marks follow gameData if another record takes its place.
    /// </summary>
    MiniGameLevelData Marks => gameData.miniLevelData;

    /// <summary>
    /// Marking a level twice changes nothing, but a level outside the array throws, here and in the
    /// setters below.
    /// </summary>
    public void SetLevelCompletedScrewMiniGame(int level) => Marks.screwGameCount[level] = 1;
    public void SetLevelCompletedCarMiniGame(int level) => Marks.carCount[level] = 1;
    public void SetLevelCompletedHexaMiniGame(int level) => Marks.hexaCount[level] = 1;
    public void SetLevelCompletedEyesMiniGame(int level) => Marks.eyesCount[level] = 1;
    public void SetLevelCompletedFruitMiniGame(int level) => Marks.fruitsGameCount[level] = 1;
    public void SetLevelCompletedDotGame(int level) => Marks.dotCount[level] = 1;
    public void SetLevelCompletedBubbleShooterGame(int level) => Marks.bubbleShooterCount[level] = 1;
    public void SetLevelCompletedTileMatchMiniGame(int level) => Marks.tileMatchNewData[level] = 1;
    public void SetLevelCompletedTapToBlastGame(int level) => Marks.tapToBlastCount[level] = 1;
    public void SetLevelCompletedBusTrafficGame(int level) => Marks.busTrafficCount[level] = 1;

    /// <summary>
    /// The sum is the number of completed levels as long as the marks are 0 or 1: with levels 0 and
    /// 2 marked it is 2.
    /// </summary>
    public int GetLevelCompletedScrewGame() => Marks.screwGameCount.Sum();
    public int GetLevelCompletedCarGame() => Marks.carCount.Sum();
    public int GetLevelCompletedHexaGame() => Marks.hexaCount.Sum();
    public int GetLevelCompletedEyesBlasterGame() => Marks.eyesCount.Sum();
    public int GetLevelCompletedFruitsGame() => Marks.fruitsGameCount.Sum();
    public int GetLevelCompletedDotGame() => Marks.dotCount.Sum();
    public int GetLevelCompletedBubbleShooterGame() => Marks.bubbleShooterCount.Sum();
    public int GetLevelCompletedTileMatchGame() => Marks.tileMatchNewData.Sum();
    public int GetLevelCompletedTapToBlastGame() => Marks.tapToBlastCount.Sum();
    public int GetLevelCompletedBusTrafficGame() => Marks.busTrafficCount.Sum();

    // Three of the games have places for more levels than there are.
    public int TotalLevelScrewGame() => 150;
    /// <summary>
    /// Where the array's length is the total, resizing the array changes the number of levels too.
    /// </summary>
    public int TotalCarGame() => Marks.carCount.Length;
    public int TotalHexaGame() => Zeza_Common.Quilt.GameState.Levels;
    public int TotalEyesGame() => Marks.eyesCount.Length;
    public int TotalLevelFruitGame() => Marks.fruitsGameCount.Length;
    public int TotalDotGame() => Marks.dotCount.Length;
    public int TotalBubbleShooterGame() => Marks.bubbleShooterCount.Length;
    public int TotalTileMatchrGame() => 1000;
    public int TotalTapToBlastGame() => Marks.tapToBlastCount.Length;
    public int TotalBusTrafficGame() => Marks.busTrafficCount.Length;

    /// <summary>
    /// Does nothing when there is no live cover, so callers needn't check.
    /// </summary>
    public void EnableMiniGameLoading() => MiniGameLoading.Alive()?.Show();
    public void DisbleMiniGameLoading() => MiniGameLoading.Alive()?.Hide();

    // Some mini games stand upright.
    public void SetPortrait() => Stage.Screen.Portrait = true;
    public void SetLandscape() => Stage.Screen.Portrait = false;
}
