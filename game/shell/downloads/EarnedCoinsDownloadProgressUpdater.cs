using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The bar on a mini game's card while the game is downloaded.</summary>
public sealed class EarnedCoinsDownloadProgressUpdater : Component
{
    public int gameIndex;
    public required Picture progressImg;
    public required SceneObject gameObj;

    protected override void OnEnabled()
    {
        DataManager.Instance.MiniGamesProgressUpdater.Add(UpdateProgress);
        DataManager.Instance.DownloadCompleted.Add(DownloadCompleted);
    }

    protected override void OnDisabled()
    {
        DataManager.Instance.MiniGamesProgressUpdater.Remove(UpdateProgress);
        DataManager.Instance.DownloadCompleted.Remove(DownloadCompleted);
        gameObj.Alive()?.Hide(); // the download may end unheard; one that goes on shows the bar again
    }

    void UpdateProgress((int Id, float Progress) download)
    {
        if (download.Id != gameIndex) return;
        gameObj.Show();
        progressImg.Fill = download.Progress;
    }

    void DownloadCompleted((int Id, bool Good) download)
    {
        if (download.Id == gameIndex) gameObj.Hide();
    }
}
