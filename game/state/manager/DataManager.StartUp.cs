using System.Collections;
using System.Globalization;
using UTF;
using Zeza;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// What every start of the game brings up to date, in this order.
public sealed partial class DataManager
{
    IEnumerator StartUp()
    {
        yield return Wait.EndOfFrame;
        UtilityData.analyticsReady = 1; // events only go to the data folder
        SetNewLevelData();
        CheckVersionUpdate();
        CheckPurchaseTimerEasyP1(gameData.easyMemoryGameTimeData);
        CheckMoveGameLifeLeft(gameData.lifeLeftBallShooterGame);
        LoadMusicGroupVolume();
        if (!gameData.IsOldUsers) GreetNewPlayer();
        PayLevelReward(keys: 1); // The game was closed before the player had taken it.
        gameData.CurrentLevelCategory = UtilityData.CurrentCategory;
        SaveGameData();
        SetRatingString();
        StartRoutine(TellWhenNothingIsSaved());
        if (Settings.Current.Fault is not null)
            DereDevuvaraDuziruz.Instance?.SendCustomInGameNotification(LocalizationManager.Localize("Settings_Unreadable", "settings.json"));
        if (MeetingPlace.LacksWord) DereDevuvaraDuziruz.Instance?.SendCustomInGameNotification(LocalizationManager.Localize("Settings_Word"));

        // The game's own server may still be on its way. Nobody waits for its answers.
        yield return Wait.Until(() => Settings.Current.Server.Length > 0);
        AskServerTime(CheckServerTime);
        CheckIfPlayerIsInRussia(NoteRegion);
        CheckAdBlocker();
        Log.Watch(SignInAtStart(), "Signing in");
        if (DereDevuvaraDuziruz.Instance is { } push) Log.Watch(push.Begin(), "Messages");
        ReferralManager.Instance?.Begin();
        foreach (var link in Stage.Options.Arguments) Instance_LinkActivated(link);
        yield return Wait.Until(() => UtilityData.KnowsContentServer);
        DownloadXML();
    }

    void GreetNewPlayer()
    {
        if (gameData.currentLanguage == 0) ChooseLanguage(Languages.ENGLISH);
        StartRoutine(LoadLocalizationFromResources(gameData.currentLanguage.ToString(CultureInfo.InvariantCulture)));
        gameData.IsOldUsers = true;
    }

    /// <summary>Gives back what is due by the server's time; the smallest date stands for an answer that made no sense.</summary>
    public void CheckServerTime(DateTime now)
    {
        if (now == DateTime.MinValue)
        {
            FailedCheckFreeSpinWheel();
            Log.Info("Failed to get valid DateTime.");
            return;
        }
        GotServerTime = true;
        CheckFreeSpinWheel(now);
        CheckDailyGift(now);
    }
}
