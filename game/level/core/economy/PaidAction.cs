using Orun_Plix;

namespace Zeza_Common;

/// <summary>One thing that a level sells: what it costs, how the player is asked, and who is told when it is granted.</summary>
sealed record PaidAction
{
    /// <summary>Tells the level to carry it out.</summary>
    public required Action<ZezaGameManager> Grant { get; init; }

    /// <summary>The price in the action's own tickets: hints, skips or videos.</summary>
    public required CountPrice Count { get; init; }

    /// <summary>The price in gold, for players whose tickets don't suffice; for some it grows with the levels completed.</summary>
    public DeductGoldCoinCountID Coins { get; init; }

    /// <summary>No price: what the level's record notes as spent when it was paid in gold. The drawer at the end gives a part of that back.</summary>
    public int BaseCoins { get; init; }

    /// <summary>No gold can stand in for its tickets.</summary>
    public bool IsNeverInCoins { get; init; }

    /// <summary>What it costs now, for a player who has so many of its tickets: these, as long as they last.</summary>
    public (int Amount, Currency In) PriceWith(int tickets) =>
        tickets >= Count.Price || IsNeverInCoins || !BaseZezaCommonClass.GoldStandsIn ? (Count.Price, Count.In) : (ZezaDataManager.PriceOf(Coins), Currency.Gold);

    /// <summary>Tells a player how many of its tickets he has, and where they don't suffice, why gold is taken. Of tickets that he hasn't got nothing is said.</summary>
    public string? OfTickets(int tickets) => tickets == 0 ? null : TooFew(tickets)?.InWords ?? LocalizationManager.Localize("Level_Owned", tickets);

    /// <summary>The player's tickets, if he has some and still pays gold.</summary>
    public TooFewTickets? TooFew(int tickets) => tickets > 0 && PriceWith(tickets).In != Count.In ? new(Count.In, tickets, Count.Price) : null;

    /// <summary>Tells what is missing for a price, if anything; then the question leads to the kiosk, as a yes would do nothing.</summary>
    public static string? Lack(int amount, int owned) => owned < amount ? LocalizationManager.Localize("Level_Short", amount, owned) : null;

    /// <summary>The question before it is paid, in coins and in counters; none means that it is paid at once.</summary>
    public (PopUpPageID Coins, PopPageID Count)? Asks { get; init; }

    /// <summary>A hint that points at one thing: asked only when the player wants to be.</summary>
    public bool AsksOnWish { get; init; }

    /// <summary>The question once it is free; none means that it is granted at once.</summary>
    public (PopUpPageID Coins, PopPageID Count)? AsksWhenFree { get; init; }

    /// <summary>The places where it is marked as paid for, when an activity pays only once; and which activity it is.</summary>
    public Func<ZezaGameData, string?[]?>? Paid { get; init; }
    public Func<ZezaGameManager, int> Id { get; init; } = _ => 0;

    /// <summary>Such places of another action that shows this as well: whoever has paid for that has both.</summary>
    public Func<ZezaGameData, string?[]?>? PaidWith { get; init; }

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

/// <summary>Tickets of which a player has some, but fewer than he needs.</summary>
sealed record TooFewTickets(Currency Kind, int Owned, int Needed)
{
    public string InWords => LocalizationManager.Localize($"Level_Needs_{Kind}", Needed, Owned);
}

/// <summary>A price in tickets, and how it is paid.</summary>
sealed record CountPrice(Currency In, int Price, Func<ZezaDataManager, bool> Pay)
{
    public static CountPrice Of(DeductHintCountID hints) => new(Currency.Hint, ZezaDataManager.PriceOf(hints), wallet => wallet.DeductHintCount(hints));
    public static CountPrice Of(DeductVideoCountID videos) => new(Currency.Video, ZezaDataManager.PriceOf(videos), wallet => wallet.DeductVideoCount(videos));
    public static CountPrice Of(DeductSkipCountID skips) => new(Currency.Skip, ZezaDataManager.PriceOf(skips), wallet => wallet.DeductSkipCount(skips));
}
