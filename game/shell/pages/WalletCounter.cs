using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A counter of one currency in a level or at its end. A tap opens the store where that currency is to be had.</summary>
public sealed class WalletCounter : Component
{
    public Currency Of;
    public required Label Text;

    int Balance => DataManager.Instance.gameData.Balance(Of);

    /// <summary>There is some silver, or enough silver keys for a key; other counters are always there.</summary>
    public bool IsDue => Balance >= Of switch { Currency.Silver => 1, Currency.SilverKey => Balances.SilverKeysForOne, _ => int.MinValue };

    protected override void OnCreated() => CounterTag.Hang(Object, Of);

    public void LeadTo(Action<StorePageID> openStore)
    {
        if (Get<Button>() is not { } button) return;
        button.On = true;
        button.OnClick.Add(() => openStore(Of.Tab()));
    }

    public void Refresh()
    {
        Text.Text = $"{Balance}";
        Text.Wrap = false;
        Text.Shrink = 0.5f;
    }
}
