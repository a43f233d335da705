using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The wheel that pays gold for each of the day's free spins, and for a spin that a poster has earned.</summary>
public sealed partial class FreeSpinWheel : ListeningComponent
{
    public required Button SpinWheelButton, CloseButton;

    /// <summary>Spins the one that a poster has earned.</summary>
    public required Button SpinBtn;

    /// <summary>Asks for that poster, while the stock is empty and no spin waits.</summary>
    public required Button WatchButton;

    /// <summary>The numbers on the wheel, clockwise from the paw.</summary>
    public List<Label> FreeSpintexts = [];

    /// <summary>One for each spin that is left.</summary>
    public List<SceneObject> Tickets = [];
    float fanAside;

    /// <summary>The counter of keys, for who has come with some.</summary>
    public required SceneObject KeyObj;

    /// <summary>Counters of a page below, which those of the wheel would half cover: they aren't seen meanwhile.</summary>
    public SceneObject? PurseBelow;

    public CollectEffect? GoldCoinCollectEffect;
    public Throbber? LoadingThrobber;

    protected override void OnShown()
    {
        foreach (var (label, coins) in FreeSpintexts.Zip(UtilityData.spinWheelTextValue)) label.Text = $"{coins}";
        Follow(UpdateUI);
        Listen(Manager.WatchAdSpin, UpdateUI);
        PurseBelow?.Alpha = 0;
    }

    protected override void OnStarted() => KeyObj.Shown = Game.KeyCount > 0;

    protected override void OnHidden()
    {
        StopCountdown();
        PurseBelow.Alive()?.Alpha = 1;
    }

    protected override void OnFrame()
    {
        if (_isStarted) Turn();
        if (SpinOverCountdown.Shown) CountDown();
    }

    public void OpenFreeSpinWheel() => OpenFreeSpinWheelCallBack(null);

    /// <summary>Opens the page if the connection is good, and tells whether it was.</summary>
    public void OpenFreeSpinWheelCallBack(Action<bool>? action) => Connection.Check(this, good =>
    {
        if (good) Get<Furniture>()!.Open();
        action?.Invoke(good);
    });

    public void CloseSpinWheel()
    {
        if (!_isStarted) Get<Furniture>()!.Close();
    }

    public void UpdateUI()
    {
        int spins = Game.FreeSpinCount = Math.Max(0, Game.FreeSpinCount);
        bool earnedSpinWaits = spins == 0 && Game.FreeSpinBought && !_isStarted;
        SpinWheelButton.Label?.Text = $"{LocalizationManager.Localize("Zeza_Common_Spin")} {spins}";
        SpinWheelButton.Object.Shown = !earnedSpinWaits;
        SpinBtn.Object.Shown = earnedSpinWaits;
        WatchButton.Object.Shown = spins == 0 && !Game.FreeSpinBought;
        FanOut(earnedSpinWaits ? 1 : spins);
        SpinOverCountdown.Shown = spins == 0;
        if (spins > 0) StopCountdown();
        SetKeys();
    }

    // By themselves after a spin: what is left of the stock is told when the coins have landed.
    void SetKeys()
    {
        SpinWheelButton.Interactable = Game.FreeSpinCount > 0 && !_isStarted;
        CloseButton.Interactable = !_isStarted;
    }

    // They lie by turns left and right of the first: an even number of them has its middle beside it.
    void FanOut(int tickets)
    {
        const float halfAway = 12;
        float aside = tickets is 2 or 4 ? halfAway : 0;
        for (int i = 0; i < Tickets.Count; i++)
        {
            Tickets[i].Shown = i < tickets;
            Tickets[i].At += new Vec(aside - fanAside, 0);
        }
        fanAside = aside;
    }

    public void ShowAdsForSpinWheel() => PosterOrder.Place(this, LoadingThrobber, PosterReward.Spin,
        () => StorePage.AskStoreSlot(button: null, UtilityClass.AnalyticsRewardedBtnFreeSpinWheelClicked));
}
