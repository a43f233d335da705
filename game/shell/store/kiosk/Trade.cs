/*
 * Holds the price list of the converter: Of turns a ticket's id and the chosen number of silver
 * keys into a cost and a gain, and Converter tests IsAffordable before it moves both amounts.
 */
using static Orun_Plix.Currency;

namespace Orun_Plix;

/// <summary>The trades on the changer's board.</summary>
public enum TradeID
{
    ConvertSilverCoin10, ConvertSilverCoin100, ConvertSilverCoin200, ConvertSilverCoin500, ConvertSilverCoin1000, ConvertSilverCoin2000,
    /// <summary>
    /// Only the first two of these take silver keys; 3 and 4 take silver, 5 and 6 take gold.
    /// </summary>
    ConvertSilverKeyButton1, ConvertSilverKeyButton2, ConvertSilverKeyButton3, ConvertSilverKeyButton4, ConvertSilverKeyButton5,
    ConvertSilverKeyButton6,
    KeyConvert1, KeyConvert2, KeyConvert3,

    /// <summary>As many silver keys as the player has chosen.</summary>
    ConvertSilverKey,
}

/// <summary>So much of one currency for so much of another.</summary>
sealed record Trade(int Cost, Currency Takes, int Gain, Currency Gives)
{
    /// <summary>
    /// The last arm serves ConvertSilverKey, and would catch an id added without a rate. Its
    /// division drops the remainder, so the choice must be a multiple of SilverKeysForOne, as
    /// Converter's steps keep it.
    /// </summary>
    public static Trade Of(TradeID id, int chosenSilverKeys) => id switch
    {
        TradeID.ConvertSilverCoin10 => new(10, Silver, 1, Gold),
        TradeID.ConvertSilverCoin100 => new(100, Silver, 10, Gold),
        TradeID.ConvertSilverCoin200 => new(200, Silver, 23, Gold),
        TradeID.ConvertSilverCoin500 => new(500, Silver, 54, Gold),
        TradeID.ConvertSilverCoin1000 => new(1000, Silver, 107, Gold),
        TradeID.ConvertSilverCoin2000 => new(2000, Silver, 215, Gold),
        TradeID.ConvertSilverKeyButton1 => new(10, SilverKey, 1, Key),
        TradeID.ConvertSilverKeyButton2 => new(20, SilverKey, 2, Key),
        TradeID.ConvertSilverKeyButton3 => new(50, Silver, 1, Key),
        TradeID.ConvertSilverKeyButton4 => new(100, Silver, 2, Key),
        TradeID.ConvertSilverKeyButton5 => new(10, Gold, 1, Key),
        TradeID.ConvertSilverKeyButton6 => new(20, Gold, 2, Key),
        TradeID.KeyConvert1 => new(1, Key, 5, Gold),
        TradeID.KeyConvert2 => new(5, Key, 25, Gold),
        TradeID.KeyConvert3 => new(10, Key, 50, Gold),
        _ => new(chosenSilverKeys, SilverKey, chosenSilverKeys / Balances.SilverKeysForOne, Key),
    };

    /// <summary>
    /// A balance equal to the cost is enough; the trade then leaves zero.
    /// </summary>
    public bool IsAffordable(GameData game) => game.Balance(Takes) >= Cost;
}
