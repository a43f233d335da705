using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Where the player chooses what to give a friend or ask him for, and how much, or grants a wish as it was made.</summary>
public sealed class ValuePanel : ListeningComponent
{
    const int MAX_SHARE = 20000;

    public required InputField valueField;
    public required Button ShareButton, RequestButton, GoldSelectButton, KeySelectButton, IncrementButton, DecrementButton;
    public required SceneObject GoldButtonGlow, keyButtonGlow;
    public required PlayerRow Friend;
    public required Picture SharingType;
    public required PopUpDisplay Popup;
    public RequestItemList requestItemList = null!; // named by the copy

    readonly SharingManager SM = new();
    SharingKind kind = SharingKind.Gold;
    SharingData? wish, unconfirmed;
    bool isProcessing;

    int? Amount => PlayerProfile.Number(valueField.Text);

    public void OpenForShareItems(PlayerProfile friend) => Open(friend, giving: true, null);
    public void OpenForRequestItems(PlayerProfile friend) => Open(friend, giving: false, null);
    public void OpenForAcceptRequest(SharingData ask) => Open(SharedItem.SenderOf(ask), giving: true, ask);

    void Open(PlayerProfile friend, bool giving, SharingData? ask)
    {
        if (isProcessing) return;
        (wish, unconfirmed) = (ask, null);
        Get<Furniture>()!.Open();
        Popup.Object.Hide();
        Friend.Show(friend);
        (ShareButton.Object.Shown, RequestButton.Object.Shown) = (giving, !giving);
        ShowKind(SharingKind.Of(ask?.type) ?? SharingKind.Gold);
        valueField.Text = $"{ask?.value ?? 0}";
        valueField.Interactable = IncrementButton.Interactable = DecrementButton.Interactable = ask is null;
        GoldSelectButton.Interactable = ask is null || kind == SharingKind.Gold;
        KeySelectButton.Interactable = ask is null || kind == SharingKind.Key;
    }

    public void setsharingType(string type)
    {
        if (SharingKind.Of(type) is not { } chosen || chosen == kind) return;
        ShowKind(chosen);
        valueField.Text = "0";
    }

    void ShowKind(SharingKind chosen)
    {
        (kind, SharingType.Image) = (chosen, chosen.Picture);
        (GoldButtonGlow.Shown, keyButtonGlow.Shown) = (chosen == SharingKind.Gold, chosen == SharingKind.Key);
    }

    public void incrementValue() => Step(kind.Step);
    public void decreamentvalue() => Step(-kind.Step);

    void Step(int by) => valueField.Text = $"{Math.Clamp((long)(Amount ?? 0) + by, 0, int.MaxValue)}";

    public void share() => Begin(kind.Balance(), PopUpDisplay.AmountHeigher, Give);
    public void request() => Begin(MAX_SHARE, PopUpDisplay.MaxShare, Ask);

    void Begin(int most, string tooMuch, Func<string, SharingData, Task<bool>> send)
    {
        if (isProcessing || Popup.Object.Shown || wish is not null && FriendsCloud.IsSettled(wish.SharingId)) return;
        if (Amount is not (> 0 and var amount)) Popup.openpopup(PopUpDisplay.NumbersOnly);
        else if (amount > most) Popup.openpopup(tooMuch);
        else Log.Watch(Send(amount, send), "Sharing");
    }

    async Task Send(int amount, Func<string, SharingData, Task<bool>> send)
    {
        // The same try again has the same id, for the first may have arrived after all; a wish gives its gift the id for good.
        if (unconfirmed is null || (unconfirmed.value, unconfirmed.type) != (amount, kind.Type))
            unconfirmed = new SharingData
            {
                value = amount, type = kind.Type, senderId = Manager.userData.PlayerID, senderName = Manager.userData.PlayerUserName,
                SharingId = wish is null ? Guid.NewGuid().ToString("N") : "for" + wish.SharingId,
            };
        SetProcessing(true);
        bool sent = await send(Friend.Player.Id, unconfirmed);
        if (sent) unconfirmed = null;
        if (this != null) SetProcessing(false);
        if (this != null && Active) Popup.openpopup(sent ? PopUpDisplay.Success : PopUpDisplay.Failed);
        else if (!sent) FriendsCloud.TellFailure();
    }

    void SetProcessing(bool busy) => ShareButton.Interactable = RequestButton.Interactable = !(isProcessing = busy);

    async Task<bool> Give(string friend, SharingData gift)
    {
        var given = new GiftsUnderWay.Gift(friend, gift.SharingId, gift.type, gift.value, wish?.SharingId);
        GiftsUnderWay.Note(given);
        if (!await SM.CreateShare(friend, gift)) return false;
        GiftsUnderWay.Charge(given);
        if (wish is not null)
        {
            _ = SM.RemoveRequest(Manager.userData.PlayerID, wish.SharingId);
            requestItemList.Alive()?.RefreshList();
        }
        UtilityClass.AnalyticsDonate();
        gift.SendNotification(friend, NotificationRequestType.Donate);
        return true;
    }

    async Task<bool> Ask(string friend, SharingData ask)
    {
        if (!await SM.CreateRequest(friend, ask)) return false;
        UtilityClass.AnalyticsBorrow();
        ask.SendNotification(friend, NotificationRequestType.Borrow);
        return true;
    }

    /// <summary>Takes the word away; a wish that is granted leaves nothing to do here.</summary>
    public void ClosePopUp()
    {
        Popup.Object.Hide();
        if (wish is not null && FriendsCloud.IsSettled(wish.SharingId)) deActivateObject();
    }

    public void deActivateObject() => Get<Furniture>()!.Close();
}
