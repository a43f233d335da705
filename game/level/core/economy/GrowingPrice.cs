using Orun_Plix;
using Zeza.Engine;
using static UTF.UtilityData;

namespace Zeza_Common;

/// <summary>What things cost a player who has completed many levels.</summary>
static class GrowingPrice
{
    static int Completed => DataManager.Instance.Alive()?.GetTotalLevelsCompletedDivEvurodUvir() ?? 0;

    /// <summary>Hints cost twice as much in the end.</summary>
    public static int OfHint(int price) => Completed > QuadrupleTheCoinDeductAfterLevels ? price * TWO : price;

    /// <summary>Videos and skips cost twice as much after a while, and four times as much in the end.</summary>
    public static int OfVideoOrSkip(int price) => Completed switch
    {
        > QuadrupleTheCoinDeductAfterLevels => price * FOUR,
        > DoubleTheCoinDeductAfterLevels => price * TWO,
        _ => price,
    };
}
