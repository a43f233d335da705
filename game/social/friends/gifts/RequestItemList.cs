/*
 * Lists the requests that wait for the player; a row either opens valuePanel to grant its request
 * or removes it from the cloud. Both ways check declined first, which holds the ids whose removal
 * has begun.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What friends have asked the player for. Who is refused isn't told.</summary>
public sealed class RequestItemList : ListeningComponent
{
    public required TicketList List;
    public required ValuePanel valuePanel;

    readonly SharingManager sharingManager = new();
    readonly HashSet<string> declined = [];

    protected override void OnShown()
    {
        Listen(ZezaUserProfileData.Changed, List.Redraw);
        RefreshList();
    }

    public void RefreshList()
    {
        // A removal can end while the page is hidden; OnShown loads the list anyway.
        if (!Active) return;
        List.Load(() => sharingManager.LoadRequest(Manager.userData.PlayerID), "Error loading request records: ", Fill);
    }

    void Fill(SceneObject row, SharingData ask) => row.Get<SharedItem>()!.initializeSharedItem(ask,
        () => selectuser(ask), () => Log.Watch(decline(ask), "Declining a wish"));

    void selectuser(SharingData ask)
    {
        if (!declined.Contains(ask.SharingId)) valuePanel.OpenForAcceptRequest(ask);
    }

    async Task decline(SharingData ask)
    {
        // Entered before the await, so a second press, or a grant meanwhile, does nothing.
        if (!declined.Add(ask.SharingId)) return;
        if (!await sharingManager.RemoveRequest(Manager.userData.PlayerID, ask.SharingId))
        {
            // The request still stands, so its row must work again.
            declined.Remove(ask.SharingId);
            FriendsCloud.TellFailure();
        }
        if (this != null) RefreshList();
    }
}
