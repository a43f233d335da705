using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A counter of one currency in a level or at its end. A tap opens the store where that currency is to be had.</summary>
public sealed class WalletCounter : Component
{
    public Currency Of;
    public required Label Text;

    // Some are shown only once there are any.
    bool IsWorthShowing => Of is not (Currency.Silver or Currency.SilverKey or Currency.Hint) || DataManager.Instance.gameData.Balance(Of) > 0;

    protected override void OnCreated() => CounterTag.Hang(Object, Of);

    public void LeadTo(Action<StorePageID> openStore)
    {
        if (Get<Button>() is not { } button) return;
        button.On = true;
        button.OnClick.Add(() => openStore(Of.Tab()));
    }

    public void Refresh()
    {
        Text.Text = DataManager.Instance.gameData.Counted(Of);
        Text.Wrap = false;
        Text.Shrink = 0.5f;
        Object.Shown = IsWorthShowing;
    }
}
