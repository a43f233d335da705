using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// The cards of the mini games: their counts, and whether they are kept on this device.
public sealed partial class MainMenuUpdated
{
    public required MiniGameCards miniGames;
    public required Furniture offlinePanel;
    public required LocalizeText DownloadText;
    public required Label SizeText;
    public required SceneObject CommonDownloadBtn, CommonDeleteBtn;

    (OfflineGameStatus Card, bool Delete)? currentGame;

    public void StartOfflineMiniGamewStatus()
    {
        foreach (var card in miniGames.Cards) card.Refresh();
    }

    /// <summary>One of a card's two buttons was pressed.</summary>
    public void SetOfflineCurrentGame(OfflineGameStatus card, bool delete)
    {
        if (!delete && !UtilityClass.CanDownload())
        {
            Manager.NoInternetPopUp.Raise();
            return;
        }
        currentGame = (card, delete);
        if (Game.DontShowMiniGame)
        {
            DownloadOrDeleteBtn();
            return;
        }
        DownloadText.LocalizationKey = delete ? "Zeza_C_B429" : "Zeza_C_B428";
        SizeText.Text = LocalizationManager.Localize("Download_Size", card.Game.Size);
        (CommonDownloadBtn.Shown, CommonDeleteBtn.Shown) = (!delete, delete);
        offlinePanel.Open();
    }

    /// <summary>Does what was pressed, if it is still to be done.</summary>
    public void DownloadOrDeleteBtn()
    {
        offlinePanel.Close();
        if (currentGame is not var (card, delete)) return;
        currentGame = null;
        if (delete) card.Game.Delete();
        else card.Game.Download();
        card.Refresh();
    }

    public void MiniGameToggle(bool value)
    {
        Game.DontShowMiniGame = value;
        Manager.SaveGameData();
    }
}
