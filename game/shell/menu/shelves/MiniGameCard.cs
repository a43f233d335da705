using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What a mini game's card on the shelves adds to its row in <see cref="MiniGame.All"/>.</summary>
public sealed class MiniGameCard
{
    // The games that count their levels, by their number.
    static readonly Dictionary<int, Func<DataManager, (int Completed, int Total)>> Counts = new()
    {
        [2] = data => (data.GetLevelCompletedFruitsGame(), data.TotalLevelFruitGame()),
        [10] = data => (data.GetLevelCompletedHexaGame(), data.TotalHexaGame()),
        [11] = data => (data.GetLevelCompletedCarGame(), data.TotalCarGame()),
        [12] = data => (data.GetLevelCompletedEyesBlasterGame(), data.TotalEyesGame()),
        [13] = data => (data.GetLevelCompletedScrewGame(), data.TotalLevelScrewGame()),
        [14] = data => (data.GetLevelCompletedDotGame(), data.TotalDotGame()),
        [15] = data => (data.GetLevelCompletedTileMatchGame(), data.TotalTileMatchrGame()),
        [16] = data => (data.GetLevelCompletedBubbleShooterGame(), data.TotalBubbleShooterGame()),
        [17] = data => (data.GetLevelCompletedTapToBlastGame(), data.TotalTapToBlastGame()),
        [19] = data => (data.GetLevelCompletedBusTrafficGame(), data.TotalBusTrafficGame()),
    };

    /// <summary>The game's number.</summary>
    public int gameIndex;

    /// <summary>Its shelf, 0 to 2; and its place there when the easiest stands first.</summary>
    public int Row, Difficulty;

    /// <summary>The file of a game that comes as one; the others come as bundles of the content.</summary>
    public string bundleName = "";

    /// <summary>In MB, rounded up.</summary>
    public float Size = 1;

    static DataManager Data => DataManager.Instance;
    static Stage Stage => Stage.Current;

    MiniGame Game => MiniGame.Of(gameIndex)!;

    public bool IsOut => MiniGame.Of(gameIndex) is { IsOut: true };

    /// <summary>The card's number, as the player's record keeps it.</summary>
    public int MiniGameID => Game.Card;

    public bool isCustomGames => Game.IsDownloadable;
    public string TitleKey => Game.TitleKey;
    public string Picture => Game.Picture;

    public (int Completed, int Total) Levels => Counts.TryGetValue(gameIndex, out var count) ? count(Data) : (0, 0);

    // Only a plain name: anything else would lead to what isn't this game's.
    string? File =>
        bundleName is not ("" or "." or "..") && bundleName.IndexOfAny(['/', '\\']) < 0 ? Path.Combine(Data.CustomGames, bundleName) : null;
    string Folder => Downloads.FolderOf(Stage.Downloads.BundlesOf(UtilityClass.GetTheAddressableKeyForMiniGame(gameIndex))[^1]);

    public bool IsHere => isCustomGames ? System.IO.File.Exists(File) : Stage.Downloads.Holds(Folder);

    public void Download()
    {
        if (IsHere) return;
        if (!isCustomGames) Data.DownloadSpecificLevel(gameIndex);
        else if (File is not null) Data.DownloadCustomGamesAssetBundle(bundleName, gameIndex);
    }

    public void Delete()
    {
        if (!IsHere) return;
        if (isCustomGames) System.IO.File.Delete(File!);
        else Stage.Downloads.Delete(Folder);
        Data.MiniGamesDownloadStatusChecker.Raise();
    }
}
