/*
 * Moves the player's promotion progress, kept in fields of Game, and shows the release scene when
 * a step is reached. PromotionCheck advances promotionCondition and then newPromotionIndex; the
 * two addon methods work with Step and Launches and both end in ClimbByLaunches. Progress is saved
 * before LoadPopScene is called. PromotionCheck and the addon methods return at once when
 * newPromotionIndex equals lastPromotionIndex.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Three ladders decide when the newest game of the house is shown. Each step is taken once, and saved.
public sealed partial class MainMenuPage
{
    const float ReleaseDelay = 2;
    const int FirstLaunchStep = 2, LaunchesOfStep = 3, LevelQuits = 3;

    /// <summary>Shows the release panel unasked, at once or a little later.</summary>
    public void LoadPopScene(bool isDelay)
    {
        if (isDelay) After(ReleaseDelay, DelayLoadPopUp);
        else DelayLoadPopUp();
        // Reported when the panel is asked for, even if DelayLoadPopUp then decides against it.
        UtilityClass.AnalyticsNewRelease();
    }

    void DelayLoadPopUp()
    {
        // Checked after the delay, since a level may have begun to load meanwhile.
        if (UtilityData.MayAdvertise && !LoadingPage.isLoading) LoadPromo();
    }

    public void LoadPromo()
    {
        if (!Stage.Scenes.IsOpen(UtilityData.newReleaseGame)) Stage.Scenes.Add(UtilityData.newReleaseGame);
        InvokeUIUpdate();
    }

    /// <summary>The ladder of levels entered.</summary>
    public void PromotionCheck()
    {
        if (Game.newPromotionIndex == UtilityData.lastPromotionIndex) return;
        int entered = Game.promotionNormallyGoToLevel;
        // At most one step a call: "000", "100", "110", "111", after which the index is counted
        // up. Where no step is due the method returns, so nothing is saved or shown.
        switch (Game.promotionCondition)
        {
            case "000" when Game.promotionLvlCompletion is [1, 1]: Game.promotionCondition = "100"; break;
            case "100" when Game.promotionappClose < Game.numOfTimeAppClose: Game.promotionCondition = "110"; break;
            // Keeps a waiting "100" from reaching the case below that takes any condition.
            case "100": return;
            case "110" when entered >= Game.numOfTimeAppClose: Game.promotionCondition = "111"; break;
            case "111" when entered >= UtilityData.newPromotionAppClose_6 && Game.newPromotionIndex == 0:
            case not null when entered >= UtilityData.newPromotionAppClose_10 && Game.newPromotionIndex == 1:
                Game.newPromotionIndex++;
                break;
            default: return;
        }
        Manager.SaveGameData();
        LoadPopScene(isDelay: true);
    }

    /// <summary>The ladder of the first day and of the starts of the game.</summary>
    public void NewPromotionAddon()
    {
        if (Game.newPromotionIndex == UtilityData.lastPromotionIndex) return;
        if (Game.newPromotionScenario == 0 || Game.secondDayTime is null) BeginFirstDay();
        // The first day is reckoned back from the saved second day, so only secondDayTime has to
        // be there.
        var began = UtilityClass.stringtoDateTime(Game.secondDayTime!).AddDays(-1);
        bool firstDay = UtilityClass.Left(began, TimeSpan.FromDays(1), DeviceClock.Now) > TimeSpan.Zero;
        if (Step == 0 && (!firstDay || Manager.GetTotalLevelsCompleted() > 2)) Climb(1);
        // The third start leads to step 2 from 0 or 1 alike, but shows the panel only during the
        // first day.
        if (Step < FirstLaunchStep && Launches == LaunchesOfStep) Climb(FirstLaunchStep, show: firstDay);
        ClimbByLaunches();
    }

    /// <summary>The same by starts alone.</summary>
    public void NewPromotionAddonIOS()
    {
        if (Game.newPromotionIndex == UtilityData.lastPromotionIndex) return;
        if (Step == 0 && Manager.GetTotalLevelsCompleted() > 2) Climb(1);
        // Needs step 1, which the line before may have reached in this same call.
        if (Step == 1 && Launches == LaunchesOfStep) Climb(FirstLaunchStep);
        ClimbByLaunches();
    }

    static int Step => Game.newPromotionScenarioCompleted;
    static int Launches => Game.afterfirstdayScenarioAppOpenClose;

    static void BeginFirstDay()
    {
        Game.firstDayTime = UtilityClass.datetimeToString(DeviceClock.Now);
        Game.secondDayTime = UtilityClass.datetimeToString(DeviceClock.Now.AddDays(1));
        Game.newPromotionScenario = 1;
        Manager.SaveGameData();
    }

    // At the 6th, 9th, 12th and 15th start; from then on whenever three levels were left unfinished.
    void ClimbByLaunches()
    {
        // The count must match exactly: at step 2 it takes 2 * 3 = 6 starts to reach step 3.
        if (Step is >= FirstLaunchStep and < UtilityData.NewlastPromotionIndex && Launches == Step * LaunchesOfStep) Climb(Step + 1);
        if (Step != UtilityData.NewlastPromotionIndex || Game.appExit < LevelQuits) return;
        // Set back and saved before showing, so that three more unfinished levels are needed for
        // the next time.
        Game.appExit = 0;
        Manager.SaveGameData();
        LoadPopScene(isDelay: false);
    }

    void Climb(int step, bool show = true)
    {
        Game.newPromotionScenarioCompleted = step;
        Manager.SaveGameData();
        if (show) LoadPopScene(isDelay: true);
    }
}
