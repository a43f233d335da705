/*
 * Lets the player weigh the progress in the cloud against that on the device. RestoreProgress
 * opens the slip and asks for the game data, then for the levels; once both are there, Compare
 * stores them in shown and replaces the slip by the panel. LoadFromCloud and LoadFromDevice only
 * open a confirmation pop-up. The exchange itself runs through Keep, when the Manager's events
 * reach LoadingCloud or LoadingDevice.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Shows the progress in the cloud beside that on the device, and keeps the one that the player chooses.</summary>
public sealed class RestoreProgressPage : ListeningComponent
{
    public required Furniture RestoreProgressPanel;
    public required PopUpPage popUpPage;
    public required Label CoinsOffline, KeysOffline, LevelsCompletedOffline, totalCashOnline, totalKeysOnline, totalLevelCompletedOnline;

    /// <summary>Tells that the cloud is being asked, and how that ended.</summary>
    public required Furniture Slip;
    public required LocalizeText SlipText;
    public required SceneObject SignInButton;

    /// <summary>
    /// The number of the latest request, by which Answer tells a late reply from the one awaited.
    /// </summary>
    int asked;
    (GameData Game, LevelData Levels) shown;

    protected override void OnShown()
    {
        Follow(UIUpdate);
        Listen(Manager.showConfirmationLoadingCloud, LoadingCloud);
        Listen(Manager.showConfirmationLoadingDevice, LoadingDevice);
    }

    public void RestoreProgress()
    {
        // If two requests get the turns 1 and 2, the reply to turn 1 finds asked at 2 and is
        // dropped.
        int turn = ++asked;
        if (!UtilityClass.IsConnectedToInternet()) Tell("Restore_Offline");
        else if (GamesService.LocalUser is null) Tell("Restore_SignedOut");
        else
        {
            Tell("Restore_Asking");
            GooglePlaySaveManager.LoadGameData(game =>
            {
                // Without game data the levels aren't asked for, and Answer reports the failure at
                // once.
                if (game is null) Answer(null, null);
                else GooglePlaySaveManager.LoadLevelData(levels => Answer(game, levels));
            });
        }

        void Answer(GameData? game, LevelData? levels)
        {
            if (!Active || turn != asked || Slip is not { Active: true, Closing: false }) return; // the player has stopped waiting
            if (game is null || levels is null) Tell("Restore_NoServer");
            else Compare(game, levels);
        }
    }

    void Compare(GameData game, LevelData levels)
    {
        // Kept so that LoadingCloud later loads the very data whose numbers the player has
        // compared.
        shown = (game, levels);
        totalCashOnline.Text = $"{game.GoldCoinCount}";
        totalKeysOnline.Text = $"{game.KeyCount}";
        totalLevelCompletedOnline.Text = $"{Manager.GetTotalLevelsCompleted(levels)}";
        UIUpdate();
        Slip.Object.Hide();
        RestoreProgressPanel.Open();
    }

    public void UIUpdate() =>
        (CoinsOffline.Text, KeysOffline.Text, LevelsCompletedOffline.Text) =
            ($"{Game.GoldCoinCount}", $"{Game.KeyCount}", $"{Manager.GetTotalLevelsCompleted()}");

    public void LoadFromCloud() => popUpPage.ShowPopup(POPUPID.CONFIRMATION_CLOUD_LOADING_PANEL);
    public void LoadFromDevice() => popUpPage.ShowPopup(POPUPID.CONFIRMATION_DEVICE_LOADING_PANEL);
    public void LoadingCloud() => Keep(() => GooglePlaySaveManager.LoadGame(shown.Game, shown.Levels));
    public void LoadingDevice() => Keep(() => GooglePlaySaveManager.SaveGameCallBack(_ => { }));

    void Keep(Action exchange)
    {
        // A confirmation that comes while the panel isn't active exchanges nothing.
        if (!RestoreProgressPanel.Active) return;
        RestoreProgressPanel.Object.Hide();
        exchange();
    }

    void Tell(string key)
    {
        SlipText.LocalizationKey = key;
        SignInButton.Shown = key == "Restore_SignedOut";
        Slip.Open();
    }
}
