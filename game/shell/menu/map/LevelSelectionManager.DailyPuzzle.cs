using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// A puzzle that may be played once in a while. No page offers one at present.
public sealed partial class LevelSelectionManager
{
    public Label? timeLeftText;

    /// <summary>Runs DisplayTime.</summary>
    public Routine? displayTimeCoroutine;

    /// <summary>How long the player waits for the next one.</summary>
    public int Days, Hours, Minutes, Seconds;

    static ref bool Waits => ref Game.inprogress[Game.DAILYPUZZLE];

    public void LoadDailyPuzzle()
    {
        if (!Waits) mainMenuPage.loadingPage.showLoadingPage(UtilityData.LOADPUZZLEID);
    }

    public void StartTimer()
    {
        if (Waits) return;
        Waits = true;
        Game.TimerStart[Game.DAILYPUZZLE] = DeviceClock.Now;
        Game.TimerEnd[Game.DAILYPUZZLE] = DeviceClock.Now + new TimeSpan(Days, Hours, Minutes, Seconds);
        Manager.SaveGameData();
    }

    public void InitializeWindow() => displayTimeCoroutine?.Stop();

    public IEnumerator DisplayTime()
    {
        while (Waits)
        {
            var left = Game.LeftOf(Game.DAILYPUZZLE);
            Waits = left > TimeSpan.Zero;
            timeLeftText.Alive()?.Text = Waits ? UtilityClass.FormatTimer(left) : "Finished";
            yield return Wait.Frame;
        }
    }
}
