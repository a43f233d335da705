/*
 * Turns a Deal into a request that costs the player nothing, with one limit for every kind: 20000
 * passes, 20001 is refused.
 */
using UTF;

namespace Orun_Plix;

/// <summary>The player asks a friend for something.</summary>
public sealed class Asking(PlayerProfile friend) : Deal(friend)
{
    const int MAX_SHARE = 20000;

    public override string Word => PopUpDisplay.Asked;

    public override string? Refuse(int amount, SharingKind kind) => amount > MAX_SHARE ? PopUpDisplay.MaxShare : null;

    protected override async Task<bool> Write(SharingData parcel)
    {
        // On false Deal keeps the parcel and its id for another try.
        if (!await Cloud.CreateRequest(Friend.Id, parcel)) return false;
        UtilityClass.AnalyticsBorrow();
        parcel.SendNotification(Friend.Id, NotificationRequestType.Borrow);
        return true;
    }
}
