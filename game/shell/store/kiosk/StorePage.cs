using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The kiosk: where the player earns and changes coins and keys. Nothing in it costs money.</summary>
public sealed partial class StorePage : ListeningComponent
{
    const int EarnedCoinsState = 5;

    /// <summary>What stands on the shelf, by state: coin, key, hint, skip, video, earned coins. States may share a shelf.</summary>
    public List<SceneObject> StateObjects = [];

    /// <summary>The light of the sign that belongs to each state.</summary>
    [AsLongAs(nameof(StateObjects))] public List<SceneObject> Arrows = [];

    /// <summary>Where the mini games are, if the scene has them.</summary>
    public SceneObject? MiniGamesHub;
    public Button? MiniGamesButton;

    /// <summary>Tells what mini games give, or in a scene without them where they are.</summary>
    public SceneObject? GamesPayNote, GamesElsewhereNote;

    /// <summary>The counter of silver keys. Who comes with too few for a key doesn't see it in this scene.</summary>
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
        Listen(Manager.enableAdsBtn, enableBtn);
        Listen(Manager.enableAdsKeysBtn, enableKeysBtn);
        Listen(Manager.OnGoldCoinCollectEffect, OnGoldCoinCollectEffect);
        Listen(Manager.OnKeyCollectEffect, OnKeyCollectEffect);
        Listen(Manager.OnSilverCoinCollectEffect, amount => SilverCoinCollectEffect?.ScaleAndMove(InvokeUIUpdate, amount));
        Listen(Manager.OnSilverKeyCollectEffect, amount => SilverKeyCollectEffect?.ScaleAndMove(InvokeUIUpdate, amount));
        Listen(Manager.OnHintCollectEffect, () => HintCollectEffect?.ScaleAndMove(InvokeUIUpdate));
        Listen(Manager.OnSkipCollectEffect, () => SkipCollectEffect?.ScaleAndMove(InvokeUIUpdate));
        Listen(Manager.OnVideoCollectEffect, () => VideoCollectEffect?.ScaleAndMove(InvokeUIUpdate));
        Listen(Manager.OnFreeSilverCoinWatchedAd, () => SilverCoinRewardAdPanel?.Offer(UtilityData.SilverCoinRewardAdValue));
        Listen(Manager.OnFreeKeyDoubleWatchedAd, () => KeyRewardAdPanel?.Offer(UtilityData.KeyRewardAdValue));

        bool hasGames = MiniGamesHub != null;
        MiniGamesButton?.Object.Shown = hasGames;
        GamesPayNote?.Shown = hasGames;
        GamesElsewhereNote?.Shown = !hasGames;
        ConverterPage?.Object.Hide();
        UpdateUI();
        enableBtn();
        enableKeysBtn();
        TurnTo(UtilityData.StorePageID);
    }

    protected override void OnStarted() => ConverterButton?.Shown = Game.KeyCount > 0;

    protected override void OnHidden()
    {
        UtilityData.storePageOpen = false;
        UtilityData.StorePageID = StorePageID.Coin;
    }

    /// <summary>Opens the page on the tab that <see cref="UtilityData.StorePageID"/> names. Under the changer lies the tab that was open last.</summary>
    public void OpenStorePage() => Get<Furniture>()!.Open();

    public void OpenStorePage(StorePageID id)
    {
        OpenStorePage();
        TurnTo(id);
    }

    void TurnTo(StorePageID id)
    {
        if (id is StorePageID.SilverCoin or StorePageID.SilverKey) OpenConverterPage();
        else if (id is StorePageID.EarnedCoins) ShowClickedType(EarnedCoinsState);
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
        if (Game.SilverKeyCount < Balances.SilverKeysForOne) SilverKeyObjects.ForEach(thing => thing.Hide());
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
