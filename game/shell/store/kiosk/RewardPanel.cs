using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What a poster has earned, on a saucer; the panel closes only when it is collected.</summary>
public sealed class RewardPanel : Component
{
    public Currency Of;
    public CollectEffect? Effect;

    public required Button CollectButton;
    public required Label AmountText;

    /// <summary>What lies on the saucer, and its tag: gone once it is collected.</summary>
    public required SceneObject CollectFrame;

    /// <summary>For how long the panel stays when all has landed.</summary>
    public float ClosesAfter = 0.5f;

    int waiting;

    static DataManager Manager => DataManager.Instance;

    /// <summary>Pays at once, so that nothing is lost if the game ends now; the counters wait until it is collected.</summary>
    public void Offer(int amount)
    {
        Manager.gameData.Balance(Of) += amount;
        Manager.SaveGameData();
        waiting += amount;
        AmountText.Text = Effect?.Told(waiting) ?? $"{waiting}";
        CollectButton.Interactable = CollectFrame.Shown = true;
        Get<Furniture>()!.Open();
    }

    public void Collect()
    {
        int collected = waiting;
        waiting = 0;
        CollectButton.Interactable = CollectFrame.Shown = false;
        Effect?.ScaleAndMove(() =>
        {
            Manager.InvokeUIUpdate();
            After(ClosesAfter, () =>
            {
                if (waiting == 0) Get<Furniture>()!.Close();
            });
        }, collected);
    }
}
