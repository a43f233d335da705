using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The pig that has a reward for each so many stars, once.</summary>
public sealed class PiggyBank : ListeningComponent
{
    /// <summary>The stars that open each drawer.</summary>
    static readonly int[] Stars = [12, 30, 45, 75, 105, 105];

    /// <summary>The lines of the pig's book: drawers that open together share one.</summary>
    static readonly (int Stars, int[] Drawers)[] Lines =
        [.. Enumerable.Range(1, Stars.Length).GroupBy(id => Stars[id - 1]).Select(line => (line.Key, line.ToArray()))];

    /// <summary>One for each line.</summary>
    public List<PiggyTier> Tiers = [];
    public Label? TotalStarText;
    public StorePage? StorePageScript;

    /// <summary>A drawer is open, and nobody has emptied it.</summary>
    public static bool HasReward => Array.Exists(Lines, line => Game.TotalStarCount >= line.Stars && !Array.TrueForAll(line.Drawers, IsCollected));

    /// <summary>All its drawers were emptied: no star fills it any more.</summary>
    public static bool IsEmpty => Array.TrueForAll(Lines, line => Array.TrueForAll(line.Drawers, IsCollected));

    public override IEnumerable<string> Check() => Tiers.Count == Lines.Length ? [] : [$"Tiers: {Lines.Length} are needed"];

    protected override void OnShown() => Follow(UpdateUI);

    public void OpenPiggyBank() => Get<Furniture>()!.Open();
    public void ClosePiggyBank() => Get<Furniture>()!.Close();

    public void OpenStorePage(StorePageID storePageID)
    {
        Object.Hide();
        StorePageScript?.OpenStorePage(storePageID);
    }

    /// <param name="id">The drawer, from 1.</param>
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
        foreach (var (tier, line) in Tiers.Zip(Lines))
        {
            tier.Show(line.Drawers, Array.FindAll(line.Drawers, id => !IsCollected(id)), stars, from, line.Stars);
            from = line.Stars;
        }
    }

    static bool IsCollected(int id) => Game.PiggyBankFreeReward1.ElementAtOrDefault(id - 1) == '1';
}
