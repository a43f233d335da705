using UTF;

namespace Orun_Plix;

// What is taken from a copy and what is put into it. The first exchange on a device pulls, all later ones push.
public static partial class GooglePlaySaveManager
{
    static Action? OnGameDataLoaded(GameData copy)
    {
        var own = Data.gameData;
        if (own.firstTimeLogin)
        {
            Push(own, copy);
            return null;
        }
        Pull(own, copy);
        Data.SaveGameData();
        Data.InvokeUIUpdate();
        return () =>
        {
            own.firstTimeLogin = true;
            Data.SaveGameData();
        };
    }

    /// <summary>Lets a device begin with the larger balances of both, and with everything that was reached on either.</summary>
    public static void Pull(GameData own, GameData copy)
    {
        own.GoldCoinCount = Math.Max(own.GoldCoinCount, copy.GoldCoinCount);
        own.HintCount = Math.Max(own.HintCount, copy.HintCount);
        own.SkipCount = Math.Max(own.SkipCount, copy.SkipCount);
        own.VideoCount = Math.Max(own.VideoCount, copy.VideoCount);
        own.KeyCount = Math.Max(own.KeyCount, copy.KeyCount);
        own.TotalStarCount = Math.Max(own.TotalStarCount, copy.TotalStarCount);
        own.SpinCount = copy.SpinCount;
        UniteCompleted(own, copy);
        if (copy.savepromocode is not null) own.savepromocode = copy.savepromocode;
        UniteResults(own, copy);
    }

    /// <summary>Puts the device's values into the copy; what the copy alone has completed is kept in both.</summary>
    public static void Push(GameData own, GameData copy)
    {
        UniteCompleted(own, copy);
        TakeBalances(copy, own);
        copy.levelCompleted = own.levelCompleted;
        copy.savepromocode = own.savepromocode;
        copy.bestTimeCompletions = own.bestTimeCompletions;
        copy.AllCompletedLevels = own.AllCompletedLevels;
        copy.miniLevelData = own.miniLevelData;
    }

    /// <summary>Lets the copy replace the device's values, also where they are larger.</summary>
    public static void Restore(GameData own, GameData copy)
    {
        TakeBalances(own, copy);
        if (copy.levelCompleted is not null) own.levelCompleted = copy.levelCompleted;
        TakeResults(own, copy);
    }

    static void TakeBalances(GameData to, GameData from)
    {
        (to.GoldCoinCount, to.HintCount, to.SkipCount, to.VideoCount, to.KeyCount) =
            (from.GoldCoinCount, from.HintCount, from.SkipCount, from.VideoCount, from.KeyCount);
        to.TotalStarCount = from.TotalStarCount;
        to.SpinCount = from.SpinCount;
    }

    static void TakeResults(GameData own, GameData copy)
    {
        if (copy.bestTimeCompletions is { Length: > 0 } times) own.bestTimeCompletions = times;
        if (copy.AllCompletedLevels is { Count: > 0 } levels) own.AllCompletedLevels = levels;
        if (copy.miniLevelData is { screwGameCount.Length: > 0 } games) own.miniLevelData = games;
    }

    static void UniteResults(GameData own, GameData copy)
    {
        if (own.bestTimeCompletions is not { Length: > 0 }) own.bestTimeCompletions = copy.bestTimeCompletions;
        Take(own.bestTimeCompletions, copy.bestTimeCompletions, time => time is { initialCheck: true } ? -time.bestTimeCompletion : int.MinValue);
        var others = copy.AllCompletedLevels?.Where(entry => !own.AllCompletedLevels.Exists(known => known.LevelNo == entry.LevelNo)).ToList();
        own.AllCompletedLevels.InsertRange(0, others ?? []); // the latest come last
        foreach (var (to, from) in own.miniLevelData.All.Zip(copy.miniLevelData.All)) Take(to, from, mark => mark);
    }

    static void UniteCompleted(GameData own, GameData copy)
    {
        if (copy.levelCompleted is not null && own.levelCompleted is not null) UtilityClass.GainLevelComplete(copy.levelCompleted, own.levelCompleted);
    }

    static bool PlaysLevel => Data.gameData.isPlayerInLevel == 1;

    static Action? OnLevelDataLoaded(LevelData copy)
    {
        var own = Data.levelData;
        TakeProgress(copy);
        if (!own.FirstTimeLogin) Pull(own, copy);
        Data.SaveLevelData();
        if (own.FirstTimeLogin)
        {
            own.Chapters.CopyTo(copy.Chapters, 0);
            copy.GoldCoinsSpent = own.GoldCoinsSpent;
            return null;
        }
        if (PlaysLevel) return null; // its end counts on from the current level: the next exchange takes that, too
        return () =>
        {
            own.FirstTimeLogin = true;
            Data.SaveLevelData();
        };
    }

    /// <summary>Takes over from a copy how far the player has come in each chapter. Nothing is locked again, no star is lost, and nothing is paid back twice.</summary>
    public static void TakeProgress(LevelData copy)
    {
        UtilityClass.ChangeZezaLevelState(copy);
        foreach (var (to, from) in Data.levelData.Chapters.Zip(copy.Chapters))
        {
            Take(to.LevelState, from.LevelState, HowFar);
            Take(to.LevelStars, from.LevelStars, stars => stars);
            Take(to.HintRewardGiven, from.HintRewardGiven, given => given ? 1 : 0);
        }

        static int HowFar(int state) => state switch
        {
            UtilityData.COMPLETED_STATE => 2,
            0 or UtilityData.LOCK_STATE => 0,
            _ => 1,
        };
    }

    // What also goes back, as the current level does with a replay: after the first exchange the device knows better.
    static void Pull(LevelData own, LevelData copy)
    {
        Take(own.GoldCoinsSpent, copy.GoldCoinsSpent, coins => coins);
        foreach (var (to, from) in own.Chapters.Zip(copy.Chapters))
        {
            if (!PlaysLevel && !Data.IsLocked(from.CurrentLevel)) to.CurrentLevel = Math.Max(to.CurrentLevel, from.CurrentLevel);
            Take(to.HintSpent, from.HintSpent, spent => spent);
            Take(to.LevelSilverCoin, from.LevelSilverCoin, coins => coins);
            Take(to.LevelSilverKey, from.LevelSilverKey, keys => keys);
        }
    }

    /// <summary>Takes for each level what comes later in an order.</summary>
    static void Take<T>(T[]? to, T[]? from, Func<T, int> order)
    {
        for (var i = 0; i < Math.Min(to?.Length ?? 0, from?.Length ?? 0); i++)
            if (order(from![i]) > order(to![i])) to[i] = from[i];
    }
}
