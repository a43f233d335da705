using Zeza.Engine;

namespace Orun_Plix;

/// <summary>How the store's pages ask for a poster that pays.</summary>
static class PosterOrder
{
    static readonly PerRun<Func<bool>?> wanted = new(() => null);

    /// <summary>Tells whether the one who is just asking still waits for what the poster pays.</summary>
    public static Func<bool>? IsWanted => wanted.Value;

    /// <summary>Tests the line, notes what the poster is to pay, and asks for it.</summary>
    public static void Place(Component page, Throbber? throbber, PosterReward reward, Action ask)
    {
        throbber?.Show();
        Connection.Check(page, good =>
        {
            if (good && IsOpen(page)) AskFor(page, reward, ask);
        });
    }

    /// <summary>Notes what the poster is to pay, and asks for it without a test.</summary>
    public static void AskFor(Component page, PosterReward reward, Action ask)
    {
        DataManager.Instance.gameData.RewardedAdID = (int)reward;
        AskFor(page, ask);
    }

    /// <summary>Asks for a poster that comes only as long as the page is open: later the page would miss what it pays.</summary>
    public static void AskFor(Component page, Action ask) => AskWhile(() => IsOpen(page), ask);

    public static void AskWhile(Func<bool> isWanted, Action ask)
    {
        wanted.Value = isWanted;
        try { ask(); }
        finally { wanted.Value = null; }
    }

    static bool IsOpen(Component page) => page.Alive() is { Active: true } && page.Get<Furniture>() is not { Closing: true };

    public static void FromStoreSlot() => RewardedIntertitialAds.Instance?.ShowRewardedIntertitialAdsCorForStore();
}
