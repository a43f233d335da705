using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A silver coin in the scene.</summary>
public struct SilverCoin
{
    [Unique] public int ID;
    public Button? SilverCoinButton;
    public int SilverCoinAmount;
    public bool ShowEffect; // the coins fly to their counter
}

/// <summary>A silver key in the scene.</summary>
public struct SilverKey
{
    [Unique] public int ID;
    public Button? SilverKeyButton;
    public int SilverKeyAmount;
    public bool ShowEffect;
}
