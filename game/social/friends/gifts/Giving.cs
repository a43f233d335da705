/*
 * Turns a Deal into a gift from the player's own balance, while GiftsUnderWay does the charging
 * once the gift is confirmed.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The player gives a friend something of his own.</summary>
public class Giving(PlayerProfile friend) : Deal(friend)
{
    protected virtual string? Wish => null;

    /// <summary>
    /// The empty word at the end still refuses, as only null lets an amount pass.
    /// </summary>
    public override string? Refuse(int amount, SharingKind kind) =>
        amount <= kind.Balance() ? null
        : kind == SharingKind.Gold ? PopUpDisplay.AmountHeigherGold
        : kind == SharingKind.Key ? PopUpDisplay.AmountHeigherKey
        : "";

    protected override async Task<bool> Write(SharingData parcel)
    {
        var gift = new GiftsUnderWay.Gift(Friend.Id, parcel.SharingId, parcel.type, parcel.value, Wish);
        if (!await GiftsUnderWay.Give(gift, () => Cloud.CreateShare(Friend.Id, parcel))) return false;
        UtilityClass.AnalyticsDonate();
        parcel.SendNotification(Friend.Id, NotificationRequestType.Donate);
        return true;
    }
}
