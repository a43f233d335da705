using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A row of the player's balances; each opens the store on its tab.</summary>
public sealed class CurrencyBar : ListeningComponent
{
    const int FewestSilverKeys = 10;

    /// <summary>One balance.</summary>
    public sealed class Counter
    {
        public StorePageID Tab;
        public required Button Button;

        /// <summary>A page that opens without any of it has no counter for it.</summary>
        public bool HiddenWhenEmpty;
    }

    public required MainMenuPage Hub;
    public List<Counter> Counters = [];

    /// <summary>A longer row is made smaller.</summary>
    public float Widest = float.PositiveInfinity;

    protected override void OnCreated()
    {
        foreach (var counter in Counters)
        {
            counter.Button.OnClick.Add(() => Hub.OpenStorePage(counter.Tab));
            if (counter.HiddenWhenEmpty && Balance(counter.Tab) < 1 || !BuysSomething(counter.Tab)) counter.Button.Object.Hide();
        }
    }

    protected override void OnShown() => Follow(UpdateUi);

    void UpdateUi()
    {
        foreach (var counter in Counters)
        {
            counter.Button.Label!.Text = $"{Balance(counter.Tab)}";
            if (counter.Tab == StorePageID.SilverKey && Game.SilverKeyCount < FewestSilverKeys) counter.Button.Object.Hide();
        }
        Get<Layout>()?.Arrange();
        Object.Scale = Vec.One * MathF.Min(1, Widest / Object.Size.X);
    }

    static bool BuysSomething(StorePageID tab) => tab switch
    {
        StorePageID.Hint => !BaseZezaCommonClass.UseOnlyCoins,
        StorePageID.Video => !BaseZezaCommonClass.UseOnlyCoins && UtilityData.HasWalkthroughs,
        _ => true,
    };

    static int Balance(StorePageID tab) => tab switch
    {
        StorePageID.Key => Game.KeyCount,
        StorePageID.Hint => Game.HintCount,
        StorePageID.Skip => Game.SkipCount,
        StorePageID.Video => Game.VideoCount,
        StorePageID.SilverCoin => Game.SilverCoinCount,
        StorePageID.SilverKey => Game.SilverKeyCount,
        _ => Game.GoldCoinCount,
    };
}
