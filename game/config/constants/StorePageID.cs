namespace Orun_Plix;

/// <summary>The tabs of the store.</summary>
public enum StorePageID { Coin, Key, Hint, Skip, Video, OfferPack, SilverCoin, SilverKey, EarnedCoins }
