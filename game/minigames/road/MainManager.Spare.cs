/*
 * Counts down an allowance of moves and restarts the level once it is used up; the other methods
 * set allowances, stored level and hints by hand. SpawnLevel fills moveCount from
 * moveCountsByLevel, so a changed list counts from the next spawn on, and a level it doesn't reach
 * gets 0.
 */
using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

// What a scene may bind, though ours doesn't: an allowance of moves, and the developers' controls.
public sealed partial class MainManager
{
    public List<int> moveCountsByLevel = [];
    public Label? movecountText;
    public InputField? levelNumberField;

    public int moveCount
    {
        get;
        private set
        {
            field = value;
            movecountText?.Text = $"{value}";
        }
    }

    public void decreaseMove()
    {
        if (--moveCount < 1) After(0.5f, checkMoves);
    }

    void checkMoves()
    {
        if (Level is { isWin: false }) RestartLevel();
    }

    public void setMoveCount() => moveCountsByLevel = [.. Enumerable.Repeat(99, LevelCount)];

    public void setLevelFromInputField()
    {
        // The index counts from 0 and is only stored: 4 stands for the fifth level, and the board
        // on screen stays.
        if (int.TryParse(levelNumberField?.Text, CultureInfo.InvariantCulture, out int index)) setLevel(index);
    }

    public void resetLevels()
    {
        Stage.Prefs.Set(LevelKey, 0);
        // With this at 0 the next start counts as the first and sets the hints to FirstHints.
        Stage.Prefs.Set(StartKey, 0);
        Hints = 5;
    }
}
