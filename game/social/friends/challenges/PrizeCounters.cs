using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The gold and the stars of a challenge's page: a prize flies to the one, then to the other.</summary>
public sealed class PrizeCounters : ListeningComponent
{
    public required Label GoldCoinText, StarText;
    public required CollectEffect GoldEffect, StarEffect;

    protected override void OnShown() => (GoldCoinText.Text, StarText.Text) = ($"{Game.GoldCoinCount}", $"{Game.TotalStarCount}");

    /// <summary>Adds both in one save.</summary>
    public static void Pay(int gold, int stars)
    {
        Manager.AddStarEarnedCoinCount(stars, -1);
        Manager.AddGoldCoinCount(gold, -1);
    }

    /// <summary>Shows a prize that has been paid.</summary>
    public void Fly(int gold, int stars, Action done) => GoldEffect.ScaleAndMove(() =>
    {
        GoldCoinText.Text = $"{Game.GoldCoinCount}";
        StarEffect.ScaleAndMove(() =>
        {
            StarText.Text = $"{Game.TotalStarCount}";
            Manager.InvokeUIUpdate();
            After(0.5f, done);
        }, stars);
    }, gold);
}
