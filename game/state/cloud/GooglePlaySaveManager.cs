using System.Text.Json;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Keeps a copy of the player's records with the games service, so that his progress outlives this device.</summary>
public static partial class GooglePlaySaveManager
{
    const int MostTries = 5;
    const string JoinedAccount = "cloud.account", Pulled = "cloud.pulled.";
    const string Running = "Running on Android!";

    static readonly PerRun<bool> saving = new(() => false);
    static readonly PerRun<Task<Claim>?> claim = new(() => null);
    static readonly PerRun<long> playedBefore = new(() => Stage.Current.Prefs.Int("played"));

    /// <summary>Which copies the player was asked about, and whether he has said that they are his.</summary>
    sealed record Claim(string[] Copies, bool IsHis);

    static DataManager Data => DataManager.Instance;

    /// <summary>Whether the game record is being exchanged; nothing else is begun meanwhile. The level record may take longer, and go on beside the next exchange.</summary>
    public static bool isSaving => saving.Value;

    /// <summary>Brings the player's records and their copies together; nothing happens while he isn't signed in.</summary>
    public static void SaveGame()
    {
        Log.Info(Running);
        if (GamesService.LocalUser is not { } user || isSaving) return;
        BeginAnewFor(user.Id);
        saving.Value = true;
        Log.Info("Running on started!");
        Log.Watch(SaveBoth(), "Saving to the cloud");
    }

    static async Task<bool> SaveBoth()
    {
        bool[] written = await Task.WhenAll(ExchangeGame(), ExchangeLevels());
        return written.All(good => good);
    }

    /// <summary>Whether this device's records may be brought together with those of an account. If others have played under it, the player is asked.</summary>
    /// <exception cref="HttpRequestException">They can't be looked at now.</exception>
    public static async Task<bool> MayJoin(Account account)
    {
        if (Stage.Current.Prefs.Text(JoinedAccount) == account.Id || Stage.Current.Prefs.Has(Pulled + account.Id)) return true;
        return (await (claim.Value = Ask(account))).IsHis;
    }

    static async Task<Claim> Ask(Account account)
    {
        var game = await GamesService.Open(account, UtilityData.onlineSaveFileName);
        var levels = await GamesService.Open(account, UtilityData.onlineLevelDataSaveFileName);
        var (his, progress) = (Read<GameData>(game), Read<LevelData>(levels));
        string[] copies = [game.Data, levels.Data];
        if ((his is null && progress is null) || Data.claimPage.Alive() is not { } page) return new Claim(copies, true);
        if (!await page.Ask(account, his ?? new GameData(), progress ?? new LevelData(), game.Written ?? levels.Written)) return new Claim(copies, false);
        Seal.Trust(game, UtilityData.onlineSaveFileName);
        Seal.Trust(levels, UtilityData.onlineLevelDataSaveFileName);
        return new Claim(copies, true);
    }

    // What one account has pushed says nothing of another's copies: those are pulled first. Each keeps its marks
    // for when the player comes back to it, as friends do who take turns as hosts.
    static void BeginAnewFor(string account)
    {
        var kept = Stage.Current.Prefs;
        if (kept.Text(JoinedAccount, account) is var last && last != account)
        {
            kept.Set(Pulled + last, $"{Data.gameData.firstTimeLogin} {Data.levelData.FirstTimeLogin}");
            string pulled = kept.Text(Pulled + account);
            (Data.gameData.firstTimeLogin, Data.levelData.FirstTimeLogin) = (pulled.StartsWith($"{true}"), pulled.EndsWith($"{true}"));
            Data.SaveGameData();
            Data.SaveLevelData();
        }
        kept.Set(JoinedAccount, account);
    }

    /// <summary>The player's record begins anew: no account has given anything to this one.</summary>
    public static void ForgetPulls() => Stage.Current.Prefs.DeleteAll(Pulled);

    /// <param name="merge">Changes the player's record, its copy or both, and gives what to do once the copy is written.</param>
    /// <returns>Whether it was written.</returns>
    static async Task<bool> Exchange<T>(string name, Func<T> own, Func<T, Action?> merge) where T : class
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            if (await TryOpen(name) is not { } opened) return false;
            var read = await Stage.Current.Await(Task.Run(() => Read<T>(opened)));
            var copy = own();
            Action? written;
            try
            {
                if (read is not null && !await IsHis(opened, name)) read = null;
                if (GamesService.LocalUser?.Id != opened.Owner.Id) return false; // he has signed out meanwhile
                copy = read ?? own();
                written = merge(copy);
                if (read is null && opened.Data != "") await PutAside(name, opened);
                string text = Seal.Put(JsonSerializer.Serialize(copy, RecordJson.Options), name, opened.Owner.Id);
                if (!await GamesService.Commit(name, opened, text, Played(opened))) continue;
            }
            catch (HttpRequestException e)
            {
                Log.Error((copy is LevelData ? "Save Level Data Error: " : "Failed to save game: ") + e.Message);
                return false;
            }
            Log.Info("Game saved successfully.");
            written?.Invoke();
            return true;
        }
        Log.Error($"Failed to save game: other devices write {name} all the time");
        return false;
    }

    static async Task<bool> IsHis(SavedGame copy, string name) => Seal.IsGood(copy, name) || await IsClaimed(copy);

    // Whoever knows an account can write to it, at any time. The player is asked whether it was he, on another device;
    // a yes is for what lay there, a no for the whole run.
    static async Task<bool> IsClaimed(SavedGame copy)
    {
        if (claim.Value is null or { IsFaulted: true } || (claim.Value.IsCompleted && claim.Value.Result is { IsHis: true } said && !said.Copies.Contains(copy.Data)))
            claim.Value = Ask(copy.Owner);
        var answer = await claim.Value;
        return answer.IsHis && answer.Copies.Contains(copy.Data);
    }

    // What can't be read here may have been written by a newer game, or by another player.
    static async Task PutAside(string name, SavedGame copy)
    {
        name += "Damaged";
        await GamesService.Commit(name, await GamesService.Open(copy.Owner, name), copy.Data, copy.Played);
    }

    static async Task<bool> ExchangeGame()
    {
        try { return await Exchange<GameData>(UtilityData.onlineSaveFileName, () => Data.gameData, OnGameDataLoaded); }
        finally { saving.Value = false; }
    }

    static async Task<bool> ExchangeLevels()
    {
        try { return await Exchange<LevelData>(UtilityData.onlineLevelDataSaveFileName, () => Data.levelData, OnLevelDataLoaded); }
        catch (Exception e)
        {
            Log.Error("SAVE LEVEL DATA ERROR : " + e);
            return false;
        }
    }

    static T? Read<T>(SavedGame game) where T : class
    {
        Log.Info($"Json {typeof(T).Name}: {game.Data}");
        if (game.Data == "")
        {
            Log.Info(typeof(T) == typeof(GameData) ? "Loaded Game GameData: " : "Loaded Game levelData: ");
            return null;
        }
        try
        {
            var copy = JsonSerializer.Deserialize<T>(game.Data, RecordJson.Options);
            if (copy is GameData balances) Sense.Mend(balances, Data.gameData);
            if (copy is LevelData progress) Sense.Mend(progress, Data.levelData);
            return copy;
        }
        catch (JsonException e)
        {
            Log.Error("Failed to load game: " + e.Message);
            return null;
        }
    }

    // In seconds, on all devices one after the other.
    static long Played(SavedGame opened)
    {
        var now = (long)Stage.Current.Time.RealNow;
        playedBefore.Value = Math.Max(playedBefore.Value, opened.Played - now);
        Stage.Current.Prefs.Set("played", (int)(playedBefore.Value + now));
        return playedBefore.Value + now;
    }
}
