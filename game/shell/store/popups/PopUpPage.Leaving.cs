using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What Escape asks, in a scene of its own over whatever is open.
public sealed partial class PopUpPage
{
    /// <summary>The frame for the poster of another game; what holds it is shown when a poster has come.</summary>
    public Picture? gamePromotionImg;
    public Label? gameTypeText;

    Action? wayOut;

    public void LoadGameExit() => ShowPopup(POPUPID.EXITCONFORMATIONPANEL);

    public void LoadLevelExit() => ShowPopup(POPUPID.QUIT_LEVEL_POP_UP);
    public void LoadRateUsPopUp() => ShowPopup(POPUPID.RATEUSPOP_1);

    public void QuitButtonYes()
    {
        Log.Info("quit");
        Stage.Quit();
    }

    public void LevelQuitYes()
    {
        Panel.TakeAnswers(false);
        Stage.Scenes.Load(UtilityData.newMainMenuSceneName);
        if (Game.newPromotionScenarioCompleted is 5 or 6)
        {
            Game.appExit++;
            Manager.SaveGameData();
        }
        int chapter = (int)Game.CurrentLevelCategory, level = UtilityClass.GetCurrentLevelNumberFromCategory(chapter, Game.CurrentLevel);
        UtilityClass.AnalyticsLevelExitToLevelQuitEvent(chapter, level, (int)SaveManager.LevelData.currentLevelProgress);
        Log.Watch(Manager.OnChallengeLeftAsync(), "Giving up the challenge");
    }

    /// <summary>Asks before the player takes a way out of the level that costs him something.</summary>
    internal void AskBefore(Action way, Question question)
    {
        wayOut = way;
        Ask(question with { OnYes = page => page.TakeWayOut() });
    }

    internal void TakeWayOut()
    {
        Close();
        wayOut?.Invoke();
    }

    void ShowPromotion(bool wanted)
    {
        if (gamePromotionImg is not { Object.Parent: { } holder } frame) return;
        holder.Hide();
        if (!wanted || !PosterWay.IsOpen) return;
        Manager.UpdateDownloadedFullPromotionImage(frame, shown =>
        {
            if (holder == null) return;
            holder.Shown = shown && asked is { Promotes: true };
            gameTypeText?.Text = Manager.PromotionCaption;
        });
    }

    public void OpenFullPromotionDynamicUrl()
    {
        if (Stage.Find.First<MainMenuPage>() is not null) Close(); // there the poster leads through the hall itself
        PosterWay.FollowLast();
    }
}
