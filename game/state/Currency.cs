using Zeza_Common;

namespace Orun_Plix;

/// <summary>What a player can have some of.</summary>
public enum Currency { Gold, Silver, Key, SilverKey, Hint, Skip, Video }

/// <summary>Where each currency is found: in the player's record, among the drawings, in the store.</summary>
public static class Balances
{
    /// <summary>So many make a key; only who has them sees the counter of silver keys.</summary>
    public const int SilverKeysForOne = 10;

    public static ref int Balance(this GameData game, Currency currency)
    {
        switch (currency)
        {
            case Currency.Silver: return ref game.SilverCoinCount;
            case Currency.Key: return ref game.KeyCount;
            case Currency.SilverKey: return ref game.SilverKeyCount;
            case Currency.Hint: return ref game.HintCount;
            case Currency.Skip: return ref game.SkipCount;
            case Currency.Video: return ref game.VideoCount;
            default: return ref game.GoldCoinCount;
        }
    }

    /// <summary>The small picture that stands for it on tags and tickets.</summary>
    public static string Sign(this Currency currency) => currency switch
    {
        Currency.Silver => "widgets.svg#coin-silver",
        Currency.Key => "icons.svg#icon-key",
        Currency.SilverKey => "goods.svg#key-silver",
        Currency.Hint => "icons.svg#icon-hint",
        Currency.Skip => "icons.svg#icon-skip",
        Currency.Video => "icons.svg#icon-film",
        _ => "widgets.svg#coin-gold",
    };

    /// <summary>The tab of the store where it is to be had.</summary>
    public static StorePageID Tab(this Currency currency) => currency switch
    {
        Currency.Silver => StorePageID.SilverCoin,
        Currency.Key => StorePageID.Key,
        Currency.SilverKey => StorePageID.SilverKey,
        Currency.Hint => StorePageID.Hint,
        Currency.Skip => StorePageID.Skip,
        Currency.Video => StorePageID.Video,
        _ => StorePageID.Coin,
    };
}
