using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// Looking into the copies, and putting them in place of the player's records because he says so.
public static partial class GooglePlaySaveManager
{
    /// <summary>Gives the copy of the game record; the player's own when there is no copy yet, none when it can't be read now.</summary>
    public static void LoadGameData(Action<GameData?> callback) =>
        Log.Watch(Look(UtilityData.onlineSaveFileName, () => Data.gameData, callback), "Reading the cloud");

    /// <summary>The same for the level record.</summary>
    public static void LoadLevelData(Action<LevelData?> callback) =>
        Log.Watch(Look(UtilityData.onlineLevelDataSaveFileName, () => Data.levelData, callback), "Reading the cloud");

    static async Task Look<T>(string name, Func<T> own, Action<T?> callback) where T : class => callback(await Find(name, own));

    // What stands in for a copy that is missing, or somebody else's; none if nobody can tell now.
    static async Task<T?> Find<T>(string name, Func<T?> otherwise) where T : class
    {
        try
        {
            if (await TryOpen(name) is not { } opened) return null;
            return Read<T>(opened) is { } copy && await IsHis(opened, name) ? copy : otherwise();
        }
        catch (HttpRequestException e)
        {
            Log.Error("Failed to load game: " + e.Message);
            return null;
        }
    }

    static async Task<SavedGame?> TryOpen(string name)
    {
        if (GamesService.LocalUser is null) return null;
        try { return await GamesService.Open(name); }
        catch (HttpRequestException e)
        {
            Log.Error("Failed to open saved game: " + e.Message);
            return null;
        }
    }

    /// <summary>Writes the player's records over their copies, and tells whether that worked.</summary>
    public static void SaveGameCallBack(Action<bool> Callback)
    {
        Log.Watch(Save(), "Saving to the cloud");

        async Task Save()
        {
            while (isSaving) await Task.Delay(50);
            saving.Value = true;
            Callback(await SaveBoth());
        }
    }

    /// <summary>Puts the copies in place of the player's records.</summary>
    public static void LoadGame() => LoadGameCallBack(_ => { });

    /// <summary>The same, and tells whether there was something to load.</summary>
    public static void LoadGameCallBack(Action<bool> Callback) => Log.Watch(RestoreBoth(Callback), "Loading from the cloud");

    static async Task RestoreBoth(Action<bool> callback)
    {
        Log.Info(Running);
        var game = await Find<GameData>(UtilityData.onlineSaveFileName, () => null);
        if (game is not null) LoadGame(game, await Find<LevelData>(UtilityData.onlineLevelDataSaveFileName, () => null));
        callback(game is not null);
    }

    /// <summary>Puts copies in place of the player's records that he has looked at; others may lie in the cloud by now.</summary>
    public static void LoadGame(GameData game, LevelData? levels)
    {
        Restore(Data.gameData, game);
        Data.SaveGameData();
        if (levels is not null)
        {
            Data.levelData = levels;
            Data.SetNewLevelData();
        }
        Data.InvokeUIUpdate();
        Log.Info("GameData loaded successfully!");
    }
}
