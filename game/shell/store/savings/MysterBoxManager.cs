using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Three parcels that nobody came for, and some gold; who finishes a chapter may choose one thing.</summary>
public sealed class MysterBoxManager : ListeningComponent
{
    /// <summary>What each of the three boxes may hold, all equally likely.</summary>
    static readonly (int Coins, int Keys)[][] Contents =
    [
        [(60, 0), (75, 0), (0, 12), (50, 5)],
        [(125, 0), (140, 0), (0, 25), (10, 25)],
        [(175, 0), (150, 10), (0, 40), (200, 0)],
    ];

    public List<Button> Boxes = [];
    [AsLongAs(nameof(Boxes))] public List<SceneObject> OpenBoxes = [];

    /// <summary>Gold for who wants no surprise.</summary>
    public required Button MysteryBoxCoin75Purchase, MysteryBoxCoin10Btn;

    /// <summary>Further choices, for a scene that has them.</summary>
    public Button? Coin15Btn, Coin20Btn, Coin30Btn, Coin35Btn, Coin5Key1Btn;

    public required CollectEffect GoldCoinCollectEffect, KeyCollectEffect;

    public SceneEvent OnClosed = new();

    IEnumerable<Button> Choices =>
        new[] { MysteryBoxCoin75Purchase, MysteryBoxCoin10Btn, Coin15Btn, Coin20Btn, Coin30Btn, Coin35Btn, Coin5Key1Btn }.OfType<Button>().Concat(Boxes);

    static string Mark => $"boxes.{Game.CurrentLevelCategory}";

    protected override void OnShown()
    {
        foreach (var choice in Choices) choice.Interactable = choice.Object.Shown = true;
        OpenBoxes.ForEach(box => box.Hide());
        Listen(Manager.OnGoldCoinCollectEffect, OnGoldCoinCollectEffect);
        Listen(Manager.OnKeyCollectEffect, OnKeyCollectEffect);
    }

    protected override void OnHidden()
    {
        if (!Destroyed) OnClosed.Raise();
    }

    /// <summary>Opens the page unless the current chapter has had its box, and tells whether it did.</summary>
    public bool OfferForChapter()
    {
        if (Stage.Prefs.Has(Mark)) return false;
        Object.Show();
        return true;
    }

    public void OpenBox(int box)
    {
        OpenBoxes[box].Show();
        var (coins, keys) = Contents[box][Stage.Chance.Next(Contents[box].Length)];
        Choose(Boxes[box], coins, keys);
    }

    public void Purchase75Coins() => Choose(MysteryBoxCoin75Purchase, 75, keys: 0);
    public void Get10Coins() => Choose(MysteryBoxCoin10Btn, 10, keys: 0);
    public void Get15Coins() => Choose(Coin15Btn, 15, keys: 0);
    public void Get20Coins() => Choose(Coin20Btn, 20, keys: 0);
    public void Get30Coins() => Choose(Coin30Btn, 30, keys: 0);
    public void Get35Coins() => Choose(Coin35Btn, 35, keys: 0);
    public void Get5Coins1Keys() => Choose(Coin5Key1Btn, 5, keys: 1);

    // Moments that the clips of a scene may name; the page does nothing at them.
    public void StateOne() { }
    public void StateTwo() { }
    public void StateThree() { }
    public void StateFour() { }

    void Choose(Button? choice, int coins, int keys)
    {
        foreach (var other in Choices) other.Interactable = false;
        choice?.Object.Hide();
        Stage.Prefs.Set(Mark, "opened");
        Grant(coins, keys);
    }

    /// <summary>Pays at once. Gold or keys alone fly on every page that shows such rewards; of both, the coins fly here first, then the keys.</summary>
    public void Grant(int coins, int keys)
    {
        Manager.AddGoldCoinCount(coins, -1);
        Manager.AddKeyCount(keys, -1);
        if (keys == 0) Manager.InvokeOnGoldCoinCollect(coins);
        else if (coins == 0) Manager.InvokeOnKeyCollect(keys);
        else GoldCoinCollectEffect.ScaleAndMove(() => OnKeyCollectEffect(keys), coins);
    }

    public void OnGoldCoinCollectEffect(int coins) => GoldCoinCollectEffect.ScaleAndMove(InvokeUIUpdate, coins);
    public void OnKeyCollectEffect(int keys) => KeyCollectEffect.ScaleAndMove(InvokeUIUpdate, keys);

    /// <summary>All has landed. Once the player has chosen, the page closes.</summary>
    public void InvokeUIUpdate()
    {
        Manager.InvokeUIUpdate();
        if (Stage.Prefs.Has(Mark)) this.AfterRealSeconds(0.8f, Get<Furniture>()!.Close);
    }
}
