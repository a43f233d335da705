using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

// For a game that is played against time.
public sealed partial class EarnedCoinsPuzzleManager
{
    const string ResultScene = "MinigameCongratulationPage";
    const int QuickSeconds = 300, SteadySeconds = 600;

    public void onLevelComplete() => Log.Info("level is completed");

    /// <summary>Scores a level by its seconds, keeps the best run of each, and shows this one in place of the game.</summary>
    public void onLevelComplete(int levelNumber, int timer)
    {
        var game = DataManager.Instance.gameData;
        var run = new MiniGamesData
        {
            LevelNumber = levelNumber, Timing = timer, minigameName = minigameName,
            score = timer < QuickSeconds ? 10000 : timer < SteadySeconds ? 5000 : 4000,
            star = timer <= QuickSeconds ? 3 : timer <= SteadySeconds ? 2 : 1,
        };
        bool SameLevel(MiniGamesData other) => other.minigameName == minigameName && other.LevelNumber == levelNumber;
        game.miniGames.RemoveAll(other => SameLevel(other) && other.Timing > timer);
        if (!game.miniGames.Exists(SameLevel)) game.miniGames.Add(run);
        game.LastCompletedMinigame = run;
        DataManager.Instance.SaveGameData();
        Stage.Scenes.Load(ResultScene);
        onLevelComplete();
    }
}
