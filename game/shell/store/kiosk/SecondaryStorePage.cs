using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The part of the store that pays gold for a poster, and leads to sharing coins and keys with friends.</summary>
public sealed class SecondaryStorePage : ListeningComponent
{
    /// <summary>The first child of each is its badge.</summary>
    public Button? DonateBtn, BorrowBtn;

    // The sharing panel with its views, each of which bears its title.
    public SharingPanel? SharingPanel;
    public SceneObject? DonateObj, RequestObj, BorrowObj, ClaimObj;

    /// <summary>Has the key to sign in, for who isn't.</summary>
    public SceneObject? loginpanel;
    public RewardPanel? GoldCoinRewardAdPanel;

    /// <summary>Silver is seen by who comes with some, a key as long as he has one.</summary>
    public SceneObject? silverCoinText, keyObj;

    public Throbber? LoadingThrobber;

    /// <summary>Off from the moment its poster is asked for until it comes, or can't be had.</summary>
    public Button? FreeGoldCoinWatchAdButton;

    protected override void OnShown()
    {
        Listen(Manager.SignInCompleted, CloseLoginPanel);
        Listen(Manager.enableAdsBtn, EnableBtn);
        Listen(Manager.OnFreeGoldCoinWatchedAd, () => GoldCoinRewardAdPanel?.Offer(UtilityData.GoldCoinAdValue));
        loginpanel?.Shown = GamesService.LocalUser is null;
        Follow(CheckKeyNeed);
    }

    protected override void OnStarted() => UpdateChanges();

    public void CheckKeyNeed() => keyObj?.Shown = Game.KeyCount > 0;

    public void UpdateChanges()
    {
        if (Game.SilverCoinCount <= 0) silverCoinText?.Hide();
    }

    /// <param name="asked">Friends have asked for something: their list comes in place of the one to give to.</param>
    public void Donate(bool asked) => SharingPanel?.Open(asked ? RequestObj : DonateObj);

    /// <param name="given">Friends have given something: their list comes in place of the one to ask.</param>
    public void Borrow(bool given) => SharingPanel?.Open(given ? ClaimObj : BorrowObj);

    public void OpenRequestPage()
    {
        if (UtilityClass.IsConnectedToInternet()) Donate(true);
    }

    public void OpenClaimPage()
    {
        if (UtilityClass.IsConnectedToInternet()) Borrow(true);
    }

    public void DonateCheck() => OpenByBadge(DonateBtn, Donate);
    public void BorrowCheck() => OpenByBadge(BorrowBtn, Borrow);

    public void FreeGoldCoinWatchAdCheck() =>
        PosterOrder.Place(this, LoadingThrobber, PosterReward.GoldOnSaucer, () => StorePage.AskStoreSlot(FreeGoldCoinWatchAdButton));

    public void EnableBtn()
    {
        if (Game.RewardedAdID == (int)PosterReward.GoldOnSaucer) FreeGoldCoinWatchAdButton?.Interactable = true;
    }

    public void Login() => Manager.StartSignIn();
    public void CloseLoginPanel() => loginpanel?.Hide();

    static void OpenByBadge(Button? button, Action<bool> show)
    {
        if (UtilityClass.IsConnectedToInternet()) show(button?.Object.Children is [{ Shown: true }, ..]);
        else Manager.NoInternetPopUp.Raise();
    }
}
