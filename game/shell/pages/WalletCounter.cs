using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A counter of one currency in a level or at its end. A tap opens the store where that currency is to be had.</summary>
public sealed class WalletCounter : Component
{
    public Currency Of;
    public required Label Text;

    // Silver and hints are shown only once there are some, silver keys once there are enough to change them.
    bool IsWorthShowing => Of switch
    {
        Currency.Silver or Currency.Hint => Count > 0,
        Currency.SilverKey => Count > 9,
        _ => Of.BuysSomething(),
    };

    int Count => DataManager.Instance.gameData.Balance(Of);

    public void LeadTo(Action<StorePageID> openStore)
    {
        if (Get<Button>() is not { } button) return;
        button.On = true;
        button.OnClick.Add(() => openStore(Of.Tab()));
    }

    public void Refresh()
    {
        Text.Text = $"{Count}";
        Text.Wrap = false;
        Text.Shrink = 0.5f;
        Object.Shown = IsWorthShowing;
    }
}
