/*
 * Loads the waiting gifts when the list is shown and pays one out when its ticket is accepted.
 * What FriendsCloud has noted as settled decides what still shows, so a claimed ticket goes at
 * once, while its cloud document is removed without waiting.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The gifts that wait for the player.</summary>
public sealed class SharedItemList : ListeningComponent
{
    public required TicketList List;
    public StorePage? storePage;

    readonly SharingManager sharingManager = new();
    List<SharingData> gifts = [];

    protected override void OnShown()
    {
        Listen(ZezaUserProfileData.Changed, List.Redraw);
        RefreshList();
    }

    public void RefreshList()
    {
        if (!Active) return;
        List.Load(async () => gifts = await sharingManager.LoadShares(Manager.userData.PlayerID), "Error loading sharing records: ", Fill);
    }

    void Fill(SceneObject row, SharingData gift) => row.Get<SharedItem>()!.initializeSharedItem(gift, () => Claim(gift));

    // Noted and paid in one save: a document that outlives this is only deleted, the next time it is read.
    void Claim(SharingData gift)
    {
        // A second tap on the same ticket ends here instead of paying twice.
        if (FriendsCloud.IsSettled(gift.SharingId)) return;
        var kind = SharingKind.Of(gift.type)!;
        // Only the growth of the balance is paid: if the sum stops short of the whole gift, purse
        // and effects both get the smaller amount.
        int amount = Sense.Sum(kind.Balance(), gift.value) - kind.Balance();
        FriendsCloud.Settle(gift.SharingId);
        kind.Add(amount);
        if (kind == SharingKind.Gold) storePage?.OnGoldCoinCollectEffectForSharing(amount);
        if (kind == SharingKind.Key) storePage?.OnKeyCollectEffectForSharing(amount);
        List.Show(gifts.FindAll(other => !FriendsCloud.IsSettled(other.SharingId)), Fill);
        _ = SharingManager.RemoveTaken(Manager.userData.PlayerID, gift.senderId, gift.SharingId);
        gift.SendNotification(gift.senderId, NotificationRequestType.Claim);
    }
}
