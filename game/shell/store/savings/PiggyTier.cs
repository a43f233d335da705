using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One line of the piggy bank's book: how far the stars have come, and what there is for them.</summary>
public sealed class PiggyTier : Component
{
    public required Picture StarFillImage;
    public required Label StarText;
    public required SceneObject Star, FreePanel, Collected;
    public required Button FreeCollectButton;

    /// <summary>One picture for each thing of the reward.</summary>
    public List<Picture> Signs = [];

    int id;

    public void Collect() => Object.GetInParents<PiggyBank>()!.CollectFreeReward(id);

    internal void Show(int tier, int stars, int from, int to, bool collected)
    {
        id = tier;
        bool reached = stars >= to;
        StarText.Text = $"{Math.Min(stars, to)} / {to}";
        StarFillImage.Fill = reached ? 1 : stars <= from ? 0 : (stars - from) / (float)(to - from);
        Star.Shown = reached;
        FreePanel.Alpha = reached ? 1 : 0.55f;
        Collected.Shown = collected;
        FreeCollectButton.Object.Shown = !collected;
        FreeCollectButton.Interactable = reached;

        var reward = DataManager.PiggyBankReward(tier);
        for (int i = 0; i < Signs.Count; i++)
        {
            Signs[i].Object.Shown = i < reward.Length;
            if (i < reward.Length) Signs[i].Image = Pieces.Load(reward[i].Sign());
        }
    }
}
