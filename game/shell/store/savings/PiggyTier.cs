using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One line of the piggy bank's book: how far the stars have come, and what there is for them.</summary>
public sealed class PiggyTier : Component
{
    /// <summary>Fills with the stars since the line before.</summary>
    public required Picture StarFillImage;
    public required Label StarText;
    public required SceneObject Star, FreePanel, Collected;
    public required Button FreeCollectButton;

    /// <summary>One picture for each thing of the reward.</summary>
    public List<Picture> Signs = [];

    int id;

    public void Collect()
    {
        PageSounds.Play("reward");
        Object.GetInParents<PiggyBank>()!.CollectFreeReward(id);
    }

    internal void Show(int id, bool collected, int stars, int from, int to)
    {
        this.id = id;
        bool reached = stars >= to;
        StarText.Text = $"{Math.Min(stars, to)} / {to}";
        StarFillImage.Fill = reached ? 1 : stars <= from ? 0 : (stars - from) / (float)(to - from);
        Star.Shown = reached;
        FreePanel.Alpha = reached ? 1 : 0.55f;
        Collected.Shown = collected;
        FreeCollectButton.Object.Shown = !collected;
        FreeCollectButton.Interactable = reached;

        var reward = DataManager.PiggyBankReward(id);
        foreach (var (i, sign) in Signs.Index())
        {
            sign.Object.Shown = i < reward.Length;
            if (sign.Object.Shown) sign.Image = Pieces.Load(reward[i].Sign());
        }
    }
}
