using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The pig that has a reward for each so many stars, once.</summary>
public sealed class PiggyBank : ListeningComponent
{
    /// <summary>The stars at which each tier is reached; the last two come together.</summary>
    static readonly int[] Stars = [12, 30, 45, 75, 105, 105];

    public List<PiggyTier> Tiers = [];
    public Label? TotalStarText;
    public StorePage? StorePageScript;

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
        PageSounds.Play("reward");
        Manager.PiggyBankFreeRewardCollect(id);
    }

    public void UpdateUI()
    {
        int stars = Math.Max(0, Game.TotalStarCount);
        TotalStarText?.Text = $"{stars}";
        for (int i = 0; i < Tiers.Count; i++) Tiers[i].Show(i + 1, stars, from: i == 0 ? 0 : Stars[i - 1], Stars[i], IsCollected(i + 1));
    }

    static bool IsCollected(int id) => Game.PiggyBankFreeReward1.ElementAtOrDefault(id - 1) == '1';
}
