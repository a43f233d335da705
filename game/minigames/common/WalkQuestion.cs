using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Asks whether a level's walkthrough is to be bought, and tells the price.</summary>
public sealed class WalkQuestion : Component
{
    public required Furniture Page;
    public required Label PriceText;

    Action? agreed;

    public void Ask(int price, Action whenAgreed)
    {
        (PriceText.Text, agreed) = ($"{price}", whenAgreed);
        Page.Open();
    }

    /// <summary>The player said yes.</summary>
    public void Agree()
    {
        Page.Close();
        agreed?.Invoke();
    }
}
