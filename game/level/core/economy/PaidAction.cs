using Orun_Plix;

namespace Zeza_Common;

/// <summary>One thing that a level sells: what it costs, how the player is asked, and who is told when it is granted.</summary>
sealed record PaidAction
{
    /// <summary>Tells the level to carry it out.</summary>
    public required Action<ZezaGameManager> Grant { get; init; }

    /// <summary>The price in gold coins, and what the shell is told of it.</summary>
    public DeductGoldCoinCountID Coins { get; init; }
    public int BaseCoins { get; init; }

    /// <summary>The price where actions cost hints, skips or videos.</summary>
    public required CountPrice Count { get; init; }

    /// <summary>It costs its count also where everything else costs coins.</summary>
    public bool IsNeverInCoins { get; init; }

    /// <summary>What it costs this player now.</summary>
    public (int Amount, Currency In) Price =>
        BaseZezaCommonClass.UseOnlyCoins && !IsNeverInCoins ? (ZezaDataManager.PriceOf(Coins), Currency.Gold) : (Count.Price, Count.In);

    /// <summary>The question before it is paid, in coins and in counters; none means that it is paid at once.</summary>
    public (PopUpPageID Coins, PopPageID Count)? Asks { get; init; }

    /// <summary>Asked only when the player wants to be.</summary>
    public bool AsksOnWish { get; init; }

    /// <summary>The question once it is free; none means that it is granted at once.</summary>
    public (PopUpPageID Coins, PopPageID Count)? AsksWhenFree { get; init; }

    /// <summary>The places where it is marked as paid for, when an activity pays only once; and which activity it is.</summary>
    public Func<ZezaGameData, string?[]?>? Paid { get; init; }
    public Func<ZezaGameManager, int> Id { get; init; } = _ => 0;

    /// <summary>Counted as a hint: each time, and once more when it is paid for.</summary>
    public bool IsHint { get; init; }
    public bool IsHintWhenPaid { get; init; }

    /// <summary>What is reported when it was paid for: the chapter, the level in it, the activity.</summary>
    public Action<int, int, int>? Report { get; init; }

    /// <summary>What is reported besides when it was paid in coins: the level through all chapters, the activity.</summary>
    public Action<int, int>? ReportCoins { get; init; }

    /// <summary>The panel that offers ads for the skips that are missing.</summary>
    public (DeductSkipCountID Skips, PopPageID Panel)? NeedsSkips { get; init; }
}

/// <summary>A price in hints, skips or videos, how it is paid, and the tab of the store that sells more of them.</summary>
sealed record CountPrice(StorePageID Counter, int Price, Func<ZezaDataManager, bool> Pay)
{
    public Currency In => Counter switch
    {
        StorePageID.Hint => Currency.Hint,
        StorePageID.Video => Currency.Video,
        StorePageID.Skip => Currency.Skip,
        _ => Currency.Gold,
    };

    public static CountPrice Of(DeductHintCountID hints) => new(StorePageID.Hint, ZezaDataManager.PriceOf(hints), wallet => wallet.DeductHintCount(hints));
    public static CountPrice Of(DeductVideoCountID videos) => new(StorePageID.Video, ZezaDataManager.PriceOf(videos), wallet => wallet.DeductVideoCount(videos));
    public static CountPrice Of(DeductSkipCountID skips) => new(StorePageID.Skip, ZezaDataManager.PriceOf(skips), wallet => wallet.DeductSkipCount(skips));
}
