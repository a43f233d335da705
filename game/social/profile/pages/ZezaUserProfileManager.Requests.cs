using System.Text.Json.Nodes;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

// Friend requests. An open one is a document of its receiver's; the player server keeps what became of each.
public sealed partial class ZezaUserProfileManager
{
    const int MostListed = 100; // the server is asked for each

    /// <summary>The badges that count open requests; each has its label below it.</summary>
    public List<SceneObject> CountObject = [];

    readonly HashSet<string> OurRequestIDs = [], sending = [], answering = [];
    WebLines? listener;

    static string RequestsOf(string receiver) => $"ZezaFriendRequest/{PathName.OfPlayer(receiver)}/Requests";

    bool IsAsked(string player) => OurRequestIDs.Contains(player) || sending.Contains(player);

    void AddFriendRequestListener()
    {
        if (PlayerID != "") listener = CloudDocuments.Listen(RequestsOf(PlayerID), requests => Count(requests.Count));
        else Count(0);
    }

    void StopListening()
    {
        listener?.Stop();
        (listener, followedId) = (null, "");
    }

    void Count(int requests)
    {
        if (this == null) return;
        foreach (var badge in CountObject)
            (badge.Shown, badge.GetInChildren<Label>(hiddenToo: true).First().Text) = (requests > 0, $"{requests}");
    }

    // Without an answer those stay that are known.
    async Task GetOurFriendRequest()
    {
        var request = await PlayerDatabase.GetFriendRequests(PlayerID);
        if (!request.Good || this == null) return;
        OurRequestIDs.Clear();
        foreach (string record in PlayerDatabase.Records(request.Text))
            if (PlayerDatabase.Fields(record) is [var receiver, "Pending", ..]) OurRequestIDs.Add(receiver);
        ShowAsked();
    }

    void ShowAsked()
    {
        ShowRelationship();
        if (FoundList.Active) FoundList.Redraw();
    }

    void Ask(string player)
    {
        if (IsOnline()) Log.Watch(SendFriendRequest(player), "Sending a friend request");
    }

    /// <summary>Gives whether the server has noted the request. Who is asked already isn't asked again.</summary>
    async Task<bool> SendFriendRequest(string other)
    {
        if (IsAsked(other)) return false;
        string own = PlayerID;
        Log.Info($"DEV : SEND FRIEND REQUEST TO {other} FROM {own}");
        sending.Add(other);
        ShowAsked();
        bool noted = false;
        await Try(async () =>
        {
            // An earlier try may have arrived although its answer didn't.
            var earlier = (await CloudDocuments.ReadAll(RequestsOf(other))).Find(open => open.Data["SenderPlayerID"]?.ToString() == own);
            string request = earlier?.Id ?? Guid.NewGuid().ToString("N");
            await CloudDocuments.Set($"{RequestsOf(other)}/{request}", new JsonObject { ["SenderPlayerID"] = own, ["RequestStatus"] = "Pending" });
            noted = await PlayerDatabase.AddFriendRequest(request, own, other).Answer() == "Added Friend Request";
            Manager.SendNotification(other, NotificationRequestType.FriendRequest);
            OurRequestIDs.Add(other);
        });
        sending.Remove(other);
        if (this == null) return noted;
        ShowAsked();
        if (noted && (UserAddFriendPopUp.Active || OtherUserProfilePage.Active)) Manager.CheckZezaUserProfile();
        else if (noted && UserFriendsPage.Active) Slip.Say("Social_Sent", WordSlip.Briefly);
        return noted;
    }

    // Who is gone from the server is listed by his number, and can still be answered. Who can't be had is left out.
    static async Task<List<PlayerProfile>> LoadFriendRequests()
    {
        var requests = await CloudDocuments.ReadAll(RequestsOf(PlayerID));
        return [.. (await Task.WhenAll(requests.TakeLast(MostListed).Select(SenderOf))).OfType<PlayerProfile>()];

        static async Task<PlayerProfile?> SenderOf(CloudDocument request)
        {
            string id = request.TextOf("SenderPlayerID") is { } named && PlayerProfile.IsId(named) ? named : "";
            try { return (await PlayerProfile.Fetch(id) ?? new PlayerProfile(id)) with { RequestID = request.Id }; }
            catch (HttpRequestException) { return null; } // the request has told the log
        }
    }

    void AcceptFriendRequest(PlayerProfile sender) => Log.Watch(Answer(sender, accept: true), "Accepting a friend request");
    void DeclineFriendRequest(PlayerProfile sender) => Log.Watch(Answer(sender, accept: false), "Declining a friend request");

    // The document goes last: whatever fails before, the request is still there to be answered again.
    async Task Answer(PlayerProfile sender, bool accept)
    {
        if (!IsOnline() || !answering.Add(sender.RequestID)) return;
        string own = PlayerID;
        Log.Info($"DEV : {(accept ? "ACCEPT" : "DECLINE")} FRIEND REQUEST FROM {sender.Id} TO {own}");
        RequestList.Redraw();
        bool answered = await Try(async () =>
        {
            if (accept && await Manager.AcceptFriendRequestToDB(sender.Id, own) == "") throw new HttpRequestException("no friendship was made");
            await PlayerDatabase.UpdateFriendRequest(sender.RequestID, sender.Id, own, accept ? "Accepted" : "Rejected").Answer();
            await CloudDocuments.Delete($"{RequestsOf(own)}/{sender.RequestID}");
        });
        if (!answered) answering.Remove(sender.RequestID);
        if (this == null) return;
        if (answered) RequestList.Reload();
        else RequestList.Redraw();
        if (answered && accept && IsFriend(sender.Id)) Slip.Say("Social_Befriended", WordSlip.Briefly);
    }

    async Task<bool> Try(Func<Task> talk)
    {
        try
        {
            await talk();
            return true;
        }
        catch (HttpRequestException e)
        {
            Log.Warn("The server didn't take it: " + e.Message);
            if (this != null) Slip.Refuse(Failure);
            return false;
        }
    }
}
