/*
 * Runs one deal at a time: Open picks the deal and resets the page, the buttons and the field set
 * kind and amount, and Begin checks them and hands them to Send. The amount lives only in the text
 * field and is parsed anew at each use. While a deal is being sent, isProcessing holds back
 * another start.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Where the player chooses what to give a friend or to ask him for, and how much, or grants a wish as it was made.</summary>
public sealed class ValuePanel : ListeningComponent
{
    public required InputField valueField;
    public required Button ShareButton, RequestButton, GoldSelectButton, KeySelectButton, IncrementButton, DecrementButton;
    public required SceneObject GoldButtonGlow, keyButtonGlow;
    public required PlayerRow Friend;
    public required Picture SharingType;
    public required PopUpDisplay Popup;
    public RequestItemList requestItemList = null!; // named by the copy

    // By what they are for: who tries again after an answer was lost sends the same parcel.
    readonly Dictionary<string, Deal> deals = [];
    Deal? deal;
    SharingKind kind = SharingKind.Gold;
    bool isProcessing, isWriting;

    int? Amount => PlayerProfile.Number(valueField.Text);

    public void OpenForShareItems(PlayerProfile friend) => Open(new Giving(friend));
    public void OpenForRequestItems(PlayerProfile friend) => Open(new Asking(friend));

    public void OpenForAcceptRequest(SharingData wish)
    {
        // Must come before Fix, since Open sets gold, 0 and free controls, which would undo the
        // wish's own.
        Open(new Granting(wish));
        Fix(wish.value, SharingKind.Of(wish.type)!);
    }

    void Open(Deal next)
    {
        deal = GoOnWith(next);
        Get<Furniture>()!.Open();
        Popup.resetPopUp();
        Friend.Show(deal.Friend);
        RequestButton.Object.Shown = deal is Asking;
        ShareButton.Object.Shown = !RequestButton.Object.Shown;
        ShowKind(SharingKind.Gold);
        valueField.Text = "0";
        foreach (Widget choice in new Widget[] { valueField, IncrementButton, DecrementButton, GoldSelectButton, KeySelectButton })
            choice.Interactable = true;
    }

    /// <summary>
    /// An unfinished deal for the same purpose is taken up again; otherwise the new one replaces
    /// it. The caller must therefore go on with the result, not with what it passed in.
    /// </summary>
    Deal GoOnWith(Deal next) => deals.TryGetValue(next.Purpose, out var before) && before.IsUnderWay ? before : deals[next.Purpose] = next;

    // A wish is granted as it is, or not.
    void Fix(int amount, SharingKind wished)
    {
        ShowKind(wished);
        valueField.Text = $"{amount}";
        valueField.Interactable = IncrementButton.Interactable = DecrementButton.Interactable = false;
        GoldSelectButton.Interactable = wished == SharingKind.Gold;
        KeySelectButton.Interactable = wished == SharingKind.Key;
    }

    // Who taps the number writes another one: a 3 beside the 0 would be thirty.
    protected override void OnFrame()
    {
        // Marks only in the first frame of focus; marking in each frame would let every digit
        // overwrite the one before.
        if (valueField.Focused && !isWriting) valueField.MarkAll();
        isWriting = valueField.Focused;
    }

    public void setsharingType(string type)
    {
        // Choosing the kind already shown keeps the amount; a real change starts again from 0.
        if (SharingKind.Of(type) is not { } chosen || chosen == kind) return;
        ShowKind(chosen);
        valueField.Text = "0";
    }

    void ShowKind(SharingKind chosen)
    {
        kind = chosen;
        SharingType.Image = chosen.Picture;
        GoldButtonGlow.Shown = chosen == SharingKind.Gold;
        keyButtonGlow.Shown = chosen == SharingKind.Key;
    }

    /// <summary>
    /// Added as long, so that a step beyond int.MaxValue is capped in Write instead of wrapping to
    /// a negative number.
    /// </summary>
    public void incrementValue() => Write((long)(Amount ?? 0) + kind.Step);
    /// <summary>
    /// With gold's step of 10, 25 becomes 15 and 7 becomes 0. Text that is no number becomes 0.
    /// </summary>
    public void decreamentvalue() => Write(Amount > 0 ? Math.Max(0, Amount.Value - kind.Step) : Amount ?? 0);

    void Write(long amount) => valueField.Text = $"{Math.Min(amount, int.MaxValue)}";

    public void share() => Begin();
    public void request() => Begin();

    void Begin()
    {
        // A null Amount is not less than 1, so unreadable text gets past here and is answered with
        // a popup, while 0 does nothing.
        if (deal is null || isProcessing || Popup.Object.Shown || Amount < 1) return;
        if (deal.IsDone) deal = GoOnWith(new Giving(deal.Friend)); // The wish is granted: whoever gives again makes a present.
        if (Amount is not { } amount) Popup.openpopup(PopUpDisplay.NumbersOnly);
        else if (deal.Refuse(amount, kind) is not { } word) Log.Watch(Send(deal, amount), "Sharing");
        else if (word != "") Popup.openpopup(word);
    }

    async Task Send(Deal begun, int amount)
    {
        SetProcessing(true);
        bool sent = await begun.Send(amount, kind);
        // The page may be destroyed or closed during the wait, so it is touched only if still
        // there; a failure is then told through FriendsCloud.
        if (this != null) SetProcessing(false);
        if (this != null && Active) Popup.openpopup(sent ? begun.Word : PopUpDisplay.Failed);
        else if (!sent) FriendsCloud.TellFailure();
        if (begun.IsDone) requestItemList.Alive()?.RefreshList();
    }

    void SetProcessing(bool busy)
    {
        isProcessing = busy;
        ShareButton.Interactable = RequestButton.Interactable = !busy;
    }

    public void deActivateObject() => Get<Furniture>()!.Close();
}
