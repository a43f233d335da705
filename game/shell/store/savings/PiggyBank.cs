using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The pig that has a reward for each so many stars, once.</summary>
public sealed class PiggyBank : ListeningComponent
{
    /// <summary>The stars that open each tier.</summary>
    static readonly int[] Stars = [12, 30, 45, 75, 105, 105];

    static readonly int[] Ids = [.. Enumerable.Range(1, Stars.Length)];

    public List<PiggyTier> Tiers = [];
    public Label? TotalStarText;
    public StorePage? StorePageScript;

    /// <summary>A tier is open, and its reward wasn't taken.</summary>
    public static bool HasReward => Array.Exists(Ids, id => Game.TotalStarCount >= Stars[id - 1] && !IsCollected(id));

    /// <summary>All its rewards were taken: no star fills it any more.</summary>
    public static bool IsEmpty => Array.TrueForAll(Ids, IsCollected);

    public override IEnumerable<string> Check() => Tiers.Count == Stars.Length ? [] : [$"Tiers: {Stars.Length} are needed"];

    protected override void OnShown() => Follow(UpdateUI);

    public void OpenPiggyBank() => Get<Furniture>()!.Open();
    public void ClosePiggyBank() => Get<Furniture>()!.Close();

    public void OpenStorePage(StorePageID storePageID)
    {
        Object.Hide();
        StorePageScript?.OpenStorePage(storePageID);
    }

    /// <param name="id">The tier, from 1.</param>
    public void CollectFreeReward(int id)
    {
        if (Game.TotalStarCount < Stars[id - 1] || IsCollected(id)) return;
        Manager.PiggyBankFreeRewardCollect(id);
    }

    public void UpdateUI()
    {
        int stars = Math.Max(0, Game.TotalStarCount);
        TotalStarText?.Text = $"{stars}";
        int from = 0;
        foreach (var (tier, id) in Tiers.Zip(Ids))
        {
            tier.Show(id, IsCollected(id), stars, from, to: Stars[id - 1]);
            from = Stars[id - 1];
        }
    }

    static bool IsCollected(int id) => Game.PiggyBankFreeReward1.ElementAtOrDefault(id - 1) == '1';
}
