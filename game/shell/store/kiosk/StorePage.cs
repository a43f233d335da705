using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The kiosk: where the player earns and changes coins and keys. Nothing in it costs money.</summary>
public sealed partial class StorePage : ListeningComponent
{
    const int CoinState = 0, EarnedCoinsState = 5;

    /// <summary>All of the kiosk but what opens over it, and its counters.</summary>
    public required SceneObject Stall;

    /// <summary>What stands on the shelf, by state: coin, key, hint, skip, video, earned coins. States may share a shelf.</summary>
    public List<SceneObject> StateObjects = [];

    /// <summary>The light of the sign that belongs to each state.</summary>
    [AsLongAs(nameof(StateObjects))] public List<SceneObject> Arrows = [];

    /// <summary>The sign of the last state; it hangs only while there is a hub to go to, or a friend to share with.</summary>
    public Button? EarnedCoinsbtn;
    public SceneObject? MiniGamesHub;
    public Button? MiniGamesButton;

    /// <summary>The counter of silver keys: it is there for who has found some.</summary>
    public List<SceneObject> SilverKeyObjects = [];

    public CollectEffect? GoldCoinCollectEffect, SilverCoinCollectEffect, KeyCollectEffect, SilverKeyCollectEffect;
    public CollectEffect? HintCollectEffect, SkipCollectEffect, VideoCollectEffect;
    public CollectEffect? CoinCollectEffectForSharing, KeyCollectEffectForSharing;

    // What the next video takes: in all and seen already on its price, and beside the bar how many posters are left.
    public Label? VideoPriceText, VideoWatchAdCountText;
    public Picture? VideoWatchAdImage;

    public Converter? ConverterPage;

    /// <summary>A second way to the converter, for those who come with keys.</summary>
    public SceneObject? ConverterButton;

    public SecondaryStorePage secondaryStorePage = null!;
    public FreeSpinWheel? FreeSpinWheelPage;
    public PiggyBank? piggyBank;

    /// <summary>The player has closed the page.</summary>
    public SceneEvent OnStoreClosed = new();

    protected override void OnShown()
    {
        UtilityData.storePageOpen = true;
        Listen(Manager.OnUIUpdate, UpdateUI);
        Listen(Manager.OpenConvertPage, OpenConvertPage);
        Listen(Manager.OnGoldCoinCollectEffect, OnGoldCoinCollectEffect);
        Listen(Manager.OnKeyCollectEffect, OnKeyCollectEffect);
        Listen(Manager.OnSilverCoinCollectEffect, amount => SilverCoinCollectEffect?.ScaleAndMove(InvokeUIUpdate, amount));
        Listen(Manager.OnSilverKeyCollectEffect, amount => SilverKeyCollectEffect?.ScaleAndMove(InvokeUIUpdate, amount));
        Listen(Manager.OnHintCollectEffect, () => HintCollectEffect?.Fly(InvokeUIUpdate, 1));
        Listen(Manager.OnSkipCollectEffect, () => SkipCollectEffect?.Fly(InvokeUIUpdate, 1));
        Listen(Manager.OnVideoCollectEffect, () => VideoCollectEffect?.Fly(InvokeUIUpdate, 1));
        Listen(Manager.OnFreeSilverCoinWatchedAd, () => SilverCoinRewardAdPanel?.Offer(UtilityData.SilverCoinRewardAdValue));
        Listen(Manager.OnFreeKeyDoubleWatchedAd, () => KeyRewardAdPanel?.Offer(UtilityData.KeyRewardAdValue));

        MiniGamesButton?.Object.Shown = MiniGamesHub != null;
        EarnedCoinsbtn?.Object.Shown = HasEarnedCoins;
        ConverterPage?.Object.Hide();
        UpdateUI();
        ShowClickedType(CoinState);
        TurnTo(UtilityData.StorePageID);
        LeaveWith(ConverterPage);
    }

    protected override void OnStarted() => ConverterButton?.Shown = Game.KeyCount > 0;

    protected override void OnHidden()
    {
        UtilityData.storePageOpen = false;
        UtilityData.StorePageID = StorePageID.Coin;
    }

    bool HasEarnedCoins => MiniGamesHub != null || secondaryStorePage.CanShare;

    /// <summary>Opens the page on the tab that <see cref="UtilityData.StorePageID"/> names.</summary>
    public void OpenStorePage() => Get<Furniture>()!.Open();

    public void OpenStorePage(StorePageID id)
    {
        bool wasOpen = Active && !Get<Furniture>()!.Closing;
        OpenStorePage();
        TurnTo(id);
        if (!wasOpen) LeaveWith(ConverterPage);
    }

    /// <summary>The player has come only for this page: he doesn't see the kiosk below it, and goes back with it to where he was.</summary>
    internal void LeaveWith(Component? page)
    {
        if (page is not { Active: true }) return;
        page.Get<Furniture>()!.Bearer = Get<Furniture>();
        Stall.Hide();
    }

    void TurnTo(StorePageID id)
    {
        if (id is StorePageID.SilverCoin or StorePageID.SilverKey) OpenConverterPage();
        else if (id is StorePageID.EarnedCoins && HasEarnedCoins) ShowClickedType(EarnedCoinsState);
        else if (id <= StorePageID.Video) ShowClickedType((int)id);
    }

    public void OpenConvertPage() => OpenStorePage(StorePageID.SilverCoin);

    public void CloseStorePage()
    {
        Object.Hide();
        OnStoreClosed.Raise();
    }

    public void ShowClickedType(int id)
    {
        Stall.Show();
        foreach (var state in StateObjects) state.Shown = state == StateObjects[id];
        foreach (var light in Arrows) light.Shown = light == Arrows[id];
    }

    public void EarnCoinRewardBtnFunc()
    {
        ShowClickedType(EarnedCoinsState);
        UtilityClass.AnalyticsEarnedCoinPuzzleBtn();
    }

    public void OpenMiniGames() => MiniGamesHub?.Show();
    public void OpenPiggyBank() => piggyBank?.OpenPiggyBank();
    public void OpenFreeSpinWheel() => FreeSpinWheelPage?.OpenFreeSpinWheel();

    public void OpenConverterPage()
    {
        ConverterPage?.Get<Furniture>()!.Open();
        ConverterPage?.ResetConverterPage();
    }

    public void UpdateUI()
    {
        SilverKeyObjects.ForEach(thing => thing.Shown = Game.SilverKeyCount > 0);
        int seen = DataManager.AdsForOneVideo - Game.VideoCountAdsWatchCount;
        VideoPriceText?.Text = LocalizationManager.Localize("Store_Video_Price", DataManager.AdsForOneVideo, seen);
        VideoWatchAdCountText?.Text = $"{Game.VideoCountAdsWatchCount}";
        VideoWatchAdImage?.Fill = (float)seen / DataManager.AdsForOneVideo;
    }

    /// <summary>A flight has ended: all counters show the new balance.</summary>
    public void InvokeUIUpdate() => Manager.InvokeUIUpdate();

    public void OnGoldCoinCollectEffect(int amount) => GoldCoinCollectEffect?.ScaleAndMove(InvokeUIUpdate, amount);
    public void OnKeyCollectEffect(int amount) => KeyCollectEffect?.ScaleAndMove(InvokeUIUpdate, amount);

    // For a friend's gift that has been added.
    public void OnGoldCoinCollectEffectForSharing(int amount) => CoinCollectEffectForSharing?.ScaleAndMove(InvokeUIUpdate, amount);
    public void OnKeyCollectEffectForSharing(int amount) => KeyCollectEffectForSharing?.ScaleAndMove(InvokeUIUpdate, amount);
}
