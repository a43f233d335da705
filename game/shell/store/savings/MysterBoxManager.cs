using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Three parcels that nobody came for; who finishes a chapter may open one.</summary>
public sealed class MysterBoxManager : ListeningComponent
{
    /// <summary>What each of the three boxes may hold, all equally likely.</summary>
    static readonly (int Coins, int Keys)[][] Contents =
    [
        [(60, 0), (75, 0), (0, 12), (50, 5)],
        [(125, 0), (140, 0), (0, 25), (10, 25)],
        [(175, 0), (150, 10), (0, 40), (200, 0)],
    ];

    /// <summary>The parcels as they lie; which box lies where is drawn anew each time.</summary>
    public List<Button> Boxes = [];
    [AsLongAs(nameof(Boxes))] public List<SceneObject> OpenBoxes = [];

    public required CollectEffect GoldCoinCollectEffect, KeyCollectEffect;

    public SceneEvent OnClosed = new();

    readonly int[] boxAt = [0, 1, 2];

    static string Mark => $"boxes.{Game.CurrentLevelCategory}";

    protected override void OnShown()
    {
        Stage.Chance.Shuffle(boxAt);
        foreach (var box in Boxes) box.Interactable = box.Object.Shown = true;
        OpenBoxes.ForEach(box => box.Hide());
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

    public void OpenBox(int place)
    {
        Boxes.ForEach(box => box.Interactable = false);
        Boxes[place].Object.Hide();
        OpenBoxes[place].Show();
        Stage.Prefs.Set(Mark, "opened");
        var contents = Contents[boxAt[place]];
        var (coins, keys) = contents[Stage.Chance.Next(contents.Length)];
        Grant(coins, keys);
    }

    /// <summary>Pays at once; the coins fly, then the keys, then the page closes.</summary>
    public void Grant(int coins, int keys)
    {
        Manager.AddGoldCoinCount(coins, -1);
        Manager.AddKeyCount(keys, -1);
        Fly(GoldCoinCollectEffect, coins, () => Fly(KeyCollectEffect, keys, () =>
        {
            Manager.InvokeUIUpdate();
            this.AfterRealSeconds(0.8f, Get<Furniture>()!.Close);
        }));
    }

    static void Fly(CollectEffect flight, int amount, Action then)
    {
        if (amount > 0) flight.ScaleAndMove(then, amount);
        else then();
    }
}
