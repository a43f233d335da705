using UTF;

namespace Orun_Plix;

/// <summary>What the amount panel is open for: its rules, and the one parcel that is under way.</summary>
public abstract class Deal(PlayerProfile friend)
{
    protected static readonly SharingManager Cloud = new();

    SharingData? underWay;

    protected static DataManager Manager => DataManager.Instance;

    public PlayerProfile Friend => friend;

    /// <summary>Whether there is nothing left to do.</summary>
    public virtual bool IsDone => false;

    protected virtual string NewId => Guid.NewGuid().ToString("N");

    /// <summary>Says why an amount won't do; none if it will.</summary>
    public abstract string? Refuse(int amount, SharingKind kind);

    /// <summary>Tells whether it has arrived. The same try again has the same id, for the first may have arrived after all.</summary>
    public async Task<bool> Send(int amount, SharingKind kind)
    {
        if (underWay is null || (underWay.value, underWay.type) != (amount, kind.Type)) underWay = Pack(amount, kind);
        if (!await Write(underWay)) return false;
        underWay = null;
        return true;
    }

    protected abstract Task<bool> Write(SharingData parcel);

    SharingData Pack(int amount, SharingKind kind) => new()
    {
        value = amount, type = kind.Type, senderId = Manager.userData.PlayerID, senderName = Manager.userData.PlayerUserName, SharingId = NewId,
    };
}

/// <summary>The player asks a friend for something.</summary>
public sealed class Asking(PlayerProfile friend) : Deal(friend)
{
    const int MAX_SHARE = 20000;

    public override string? Refuse(int amount, SharingKind kind) => amount > MAX_SHARE ? PopUpDisplay.MaxShare : null;

    protected override async Task<bool> Write(SharingData parcel)
    {
        if (!await Cloud.CreateRequest(Friend.Id, parcel)) return false;
        UtilityClass.AnalyticsBorrow();
        parcel.SendNotification(Friend.Id, NotificationRequestType.Borrow);
        return true;
    }
}

/// <summary>The player gives a friend something of his own.</summary>
public class Giving(PlayerProfile friend) : Deal(friend)
{
    protected virtual string? Wish => null;

    public override string? Refuse(int amount, SharingKind kind) => amount > kind.Balance() ? PopUpDisplay.AmountHeigher : null;

    protected override async Task<bool> Write(SharingData parcel)
    {
        var gift = new GiftsUnderWay.Gift(Friend.Id, parcel.SharingId, parcel.type, parcel.value, Wish);
        GiftsUnderWay.Note(gift);
        if (!await Cloud.CreateShare(Friend.Id, parcel)) return false;
        GiftsUnderWay.Charge(gift);
        UtilityClass.AnalyticsDonate();
        parcel.SendNotification(Friend.Id, NotificationRequestType.Donate);
        return true;
    }
}

/// <summary>The player gives what a friend has wished for. The wish names its gift, so that it is granted once.</summary>
public sealed class Granting(SharingData wish) : Giving(SharedItem.SenderOf(wish))
{
    public override bool IsDone => FriendsCloud.IsSettled(wish.SharingId);
    protected override string Wish => wish.SharingId;
    protected override string NewId => "for" + wish.SharingId;

    protected override async Task<bool> Write(SharingData parcel)
    {
        if (!await base.Write(parcel)) return false;
        _ = Cloud.RemoveRequest(Manager.userData.PlayerID, wish.SharingId);
        return true;
    }
}
