using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Keeps the number of a counter current.</summary>
public class UpdateBalance : ListeningComponent
{
    public Currency Of;

    /// <summary>The label it writes on; the one on the same object, if the scene names none.</summary>
    public Label? text;

    protected override void OnShown()
    {
        text ??= Get<Label>();
        text?.Wrap = false;
        text?.Shrink = 0.5f; // millions have to fit too
        if (Object.Parent is { } counter && counter.Get<Picture>() is not null) CounterTag.Hang(counter, Of);
        Follow(UpdateValue);
    }

    public void UpdateValue() => text?.Text = $"{Game.Balance(Of)}";
}

/// <summary>The counter of gold coins.</summary>
public sealed class UpdateGold : UpdateBalance;

/// <summary>The counter of keys; when it comes into view, all other counters are written anew with it.</summary>
public sealed class UpdateKey : UpdateBalance
{
    public UpdateKey() => Of = Currency.Key;

    protected override void OnShown()
    {
        base.OnShown();
        Manager.InvokeUIUpdate();
    }
}
