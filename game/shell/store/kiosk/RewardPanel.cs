using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What a poster has earned, on a saucer; the panel closes only when it is collected.</summary>
public sealed class RewardPanel : Component
{
    public Currency Of;
    public CollectEffect? Effect;

    public required Button CollectButton;
    public required Label AmountText;

    /// <summary>What lies on the saucer, and its tag: gone once it flies.</summary>
    public required SceneObject CollectFrame;

    int waiting;

    public void Offer(int amount)
    {
        waiting += amount;
        AmountText.Text = $"{waiting} {Effect?.Word(waiting)}";
        CollectButton.Interactable = CollectFrame.Shown = true;
        Get<Furniture>()!.Open();
    }

    public void Collect()
    {
        var manager = DataManager.Instance;
        manager.gameData.Balance(Of) += waiting;
        manager.SaveGameData();
        waiting = 0;
        CollectButton.Interactable = CollectFrame.Shown = false;
        Effect?.ScaleAndMove(() =>
        {
            manager.InvokeUIUpdate();
            if (waiting == 0) Get<Furniture>()!.Close();
        });
    }
}
