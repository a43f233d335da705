using Orun_Plix;

namespace Zeza_Common;

/// <summary>What a hint may take without asking: so much of a currency as the player has agreed to, and nothing of any other. The fields are the file.</summary>
public sealed class HintAgreement
{
    public int Hints;
    public int Gold;

    internal bool Covers((int Amount, Currency In) price) => price.Amount <= (price.In == Currency.Gold ? Gold : Hints);

    /// <param name="asks">He wants to be asked about every price again; otherwise no more about this one.</param>
    internal void Change(bool asks, (int Amount, Currency In) price)
    {
        if (asks) (Hints, Gold) = (0, 0);
        else if (price.In == Currency.Gold) Gold = price.Amount;
        else Hints = price.Amount;
    }
}
