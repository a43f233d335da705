/*
 * Hands each saved run of this mini game to the button of its level and has that button redraw
 * itself. Buttons without a run are left as the scene has them.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The levels of one mini game, with the stars of their best runs.</summary>
public sealed class MinigameLevelSelectionPage : Component
{
    public MiniGameType.MiniGameName miniGameName;

    /// <summary>The buttons, from level 1 on.</summary>
    public List<MiniGameLevel> miniGameLevels = [];
    public required Image GreenTv, RedTv;
    public required Label goldCoinText;

    protected override void OnStarted() => updateminiGamesDatas();

    public void updateminiGamesDatas()
    {
        if (DataManager.Instance.Alive()?.gameData is not { } game) return;
        goldCoinText.Text = $"{game.GoldCoinCount}";
        foreach (var run in game.miniGames.Where(run => run.minigameName == miniGameName))
        {
            // LevelNumber counts from 1 and the list from 0: level 3 takes index 2, while 0 or a
            // number past the end finds no button and is skipped.
            if (miniGameLevels.ElementAtOrDefault(run.LevelNumber - 1) is not { } button) continue;
            button.setMiniGameData(run);
            button.updateMinigameLevelButton();
        }
    }
}
