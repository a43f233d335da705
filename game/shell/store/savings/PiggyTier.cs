using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One line of the piggy bank's book: how far the stars have come, and what there is for them.</summary>
public sealed class PiggyTier : Component
{
    /// <summary>The bar: first what the line before has asked for, then this line's own part.</summary>
    public required Picture Before, StarFillImage;
    public required Label StarText;
    public required SceneObject Star, FreePanel, Collected;
    public required Button FreeCollectButton;

    /// <summary>One picture for each thing of the reward; the first two stand where they were drawn.</summary>
    public List<Picture> Signs = [];

    int[] full = [];
    Vec? firstSign, secondSign, wholeBar;

    public void Collect()
    {
        PageSounds.Play("reward");
        foreach (int drawer in full) Object.GetInParents<PiggyBank>()!.CollectFreeReward(drawer);
    }

    /// <param name="drawers">What this line pays with, and which of it is still to be had.</param>
    internal void Show(int[] drawers, int[] stillFull, int stars, int from, int to)
    {
        full = stillFull;
        bool collected = full.Length == 0;
        bool reached = stars >= to;
        StarText.Text = $"{Math.Min(stars, to)} / {to}";
        StarFillImage.Fill = reached ? 1 : stars <= from ? 0 : (stars - from) / (float)(to - from);
        Before.Fill = reached ? 1 : Math.Min(stars, from) / (float)to;
        ShareBar(from / (float)to);
        Star.Shown = reached;
        FreePanel.Alpha = reached ? 1 : 0.55f;
        Collected.Shown = collected;
        FreeCollectButton.Object.Shown = !collected;
        FreeCollectButton.Interactable = reached;

        ShowReward([.. (collected ? drawers : full).SelectMany(DataManager.PiggyBankReward).Order()]);
    }

    // So the whole bar is as full as the numbers beside it say. The own part begins a little earlier, below the other: its round end would show.
    void ShareBar(float before)
    {
        const float overlap = 0.02f;
        var bar = StarFillImage.Object;
        float begin = Math.Max(0, before - overlap);
        bar.At = (wholeBar ??= bar.At) + Vec.Right * (bar.Size.X * begin / 2);
        bar.Scale = new Vec(1 - begin, 1);
    }

    // In a row from where the first was drawn; more than the line has room for are smaller.
    void ShowReward(Currency[] things)
    {
        var (first, second) = (firstSign ??= Signs[0].Object.At, secondSign ??= Signs[1].Object.At);
        float size = Math.Min(1, 2 / things.Sum(Width)), begin = -0.5f;
        foreach (var (i, sign) in Signs.Index())
        {
            sign.Object.Shown = i < things.Length;
            if (!sign.Object.Shown) continue;
            float width = Width(things[i]) * size;
            sign.Image = Pieces.Load(things[i].Sign());
            sign.Object.Scale = Vec.One * size;
            sign.Object.At = first + (second - first) * (begin + width / 2);
            begin += width;
        }
    }

    // Of a sign's square, as drawn: a lantern is slim.
    static float Width(Currency of) => of == Currency.Hint ? 0.65f : 1;
}
