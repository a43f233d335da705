using Orun_Plix;

namespace Zeza_Common;

/// <summary>One thing that a level sells: what it costs, how the player is asked, and who is told when it is granted.</summary>
sealed record PaidAction
{
    /// <summary>Tells the level to carry it out.</summary>
    public required Action<ZezaGameManager> Grant { get; init; }

    /// <summary>The price in gold; for some it grows with the levels completed.</summary>
    public DeductGoldCoinCountID Coins { get; init; }

    /// <summary>The price in the action's own tickets, for players whose gold doesn't suffice: hints, skips or videos.</summary>
    public required CountPrice Count { get; init; }

    /// <summary>No price: what the level's record notes as spent for it. The drawer at the end gives a part of that back.</summary>
    public int BaseCoins { get; init; }

    /// <summary>It is paid in its tickets alone.</summary>
    public bool IsNeverInCoins { get; init; }

    /// <summary>What it costs a player who owns so much: gold, or its tickets where only these suffice.</summary>
    public (int Amount, Currency In) PriceWith(int gold, int tickets)
    {
        int price = ZezaDataManager.PriceOf(Coins);
        return IsNeverInCoins || !BaseZezaCommonClass.UseOnlyCoins || gold < price && tickets >= Count.Price ? (Count.Price, Count.In) : (price, Currency.Gold);
    }

    /// <summary>The question before it is paid, in coins and in counters; none means that it is paid at once.</summary>
    public (PopUpPageID Coins, PopPageID Count)? Asks { get; init; }

    /// <summary>A hint for which the player can choose not to be asked.</summary>
    public bool AsksOnWish { get; init; }

    /// <summary>The question once it is free; none means that it is granted at once.</summary>
    public (PopUpPageID Coins, PopPageID Count)? AsksWhenFree { get; init; }

    /// <summary>The places where it is marked as paid for, when an activity pays only once; and which activity it is.</summary>
    public Func<ZezaGameData, string?[]?>? Paid { get; init; }
    public Func<ZezaGameManager, int> Id { get; init; } = _ => 0;

    /// <summary>Whether the activity with that id is over, or what a hint would show is done: then no help is needed any more.</summary>
    public Func<MainContainerLevelManager, int, bool>? IsOver { get; init; }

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

/// <summary>A price in tickets, and how it is paid.</summary>
sealed record CountPrice(Currency In, int Price, Func<ZezaDataManager, bool> Pay)
{
    public static CountPrice Of(DeductHintCountID hints) => new(Currency.Hint, ZezaDataManager.PriceOf(hints), wallet => wallet.DeductHintCount(hints));
    public static CountPrice Of(DeductVideoCountID videos) => new(Currency.Video, ZezaDataManager.PriceOf(videos), wallet => wallet.DeductVideoCount(videos));
    public static CountPrice Of(DeductSkipCountID skips) => new(Currency.Skip, ZezaDataManager.PriceOf(skips), wallet => wallet.DeductSkipCount(skips));
}
