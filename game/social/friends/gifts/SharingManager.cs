using System.Text.Json.Nodes;
using UTF;
using Zeza.Engine;
using Zeza.Server;

namespace Orun_Plix;

/// <summary>Keeps gifts and wishes in the cloud until their receiver has answered them. A write tells whether it came through.</summary>
public sealed class SharingManager
{
    const string Gifts = "Sharing", Asks = "Requests", Receipts = "Taken";

    readonly Dictionary<string, WaitingCount> listeners = [];

    /// <summary>A record that has an id keeps it: written twice, it is still one gift.</summary>
    public Task<bool> CreateShare(string receiverUserID, SharingData sharingData) => Create(Gifts, receiverUserID, sharingData);
    public Task<bool> CreateRequest(string receiverUserID, SharingData sharingData) => Create(Asks, receiverUserID, sharingData);

    /// <exception cref="HttpRequestException">They can't be read.</exception>
    public Task<List<SharingData>> LoadShares(string receiverUserID) => Load(Gifts, receiverUserID);
    public Task<List<SharingData>> LoadRequest(string receiverUserID) => Load(Asks, receiverUserID);

    public Task<bool> RemoveShare(string receiverUserID, string sharingID) => Remove(Gifts, receiverUserID, sharingID);
    public Task<bool> RemoveRequest(string receiverUserID, string requestID) => Remove(Asks, receiverUserID, requestID);

    /// <summary>Removes a gift that the player has taken. Its giver gets a receipt first, for he may not know that it has arrived.</summary>
    public static async Task<bool> RemoveTaken(string receiver, string giver, string id)
    {
        var receipt = CloudDocuments.Set($"{PathOf(Receipts, giver)}/{id}", new JsonObject { ["receiverId"] = receiver });
        return await FriendsCloud.Write(receipt, "Error deleting sharing record: ") && await Remove(Gifts, receiver, id);
    }

    /// <summary>The ids of the player's gifts that friends have taken.</summary>
    /// <exception cref="HttpRequestException">They can't be read.</exception>
    public static async Task<List<string>> LoadReceipts(string giver) =>
        (await CloudDocuments.ReadAll(PathOf(Receipts, giver))).ConvertAll(receipt => receipt.Id);

    public static Task<bool> RemoveReceipt(string giver, string id) => Remove(Receipts, giver, id);

    /// <summary>Tells how many gifts wait, now and after every change.</summary>
    public void ListenToSharesCount(string receiverUserID, Action<int>? onSharesCountChanged) =>
        Listen(Gifts, receiverUserID, onSharesCountChanged);

    public void ListenToRequestCount(string receiverUserID, Action<int>? onRequestCountChanged) =>
        Listen(Asks, receiverUserID, onRequestCountChanged);

    public void StopListening()
    {
        foreach (var listener in listeners.Values) listener.Stop();
        listeners.Clear();
    }

    void Listen(string kind, string receiver, Action<int>? changed)
    {
        if (listeners.Remove(kind, out var before)) before.Stop();
        listeners[kind] = new WaitingCount(PathOf(kind, receiver), documents => Open(documents).Select(data => data.SharingId),
            settled => RemoveSettled(kind, receiver, settled), count => changed?.Invoke(count));
    }

    static void RemoveSettled(string kind, string receiver, CloudDocument document) =>
        _ = kind == Gifts && document.TextOf("senderId") is { } giver && PlayerProfile.IsId(giver)
            ? RemoveTaken(receiver, giver, document.Id) : Remove(kind, receiver, document.Id);

    static Task<bool> Create(string kind, string receiver, SharingData data)
    {
        if (data.SharingId == "") data.SharingId = Guid.NewGuid().ToString("N");
        return FriendsCloud.Write(CloudDocuments.Set($"{PathOf(kind, receiver)}/{data.SharingId}", new JsonObject
        {
            ["value"] = data.value,
            ["type"] = data.type,
            ["senderId"] = data.senderId,
            ["senderName"] = data.senderName,
            ["SharingId"] = data.SharingId,
            ["timestamp"] = CloudDocument.Time(DeviceClock.Now),
        }), $"Error creating {Noun(kind)} record: ");
    }

    static async Task<List<SharingData>> Load(string kind, string receiver) =>
        receiver == "" ? [] : Open(await CloudDocuments.ReadAll(PathOf(kind, receiver)));

    // Those that make sense and are not paid yet.
    static List<SharingData> Open(List<CloudDocument> documents) =>
    [
        .. from document in documents
           let data = new SharingData
           {
               value = document.NumberOf<int>("value") ?? 0,
               senderId = document.TextOf("senderId") ?? "",
               senderName = WrittenByOthers.Name(document.TextOf("senderName") ?? ""),
               type = document.TextOf("type") ?? "",
               SharingId = document.Id,
           }
           where data.value > 0 && SharingKind.Of(data.type) is not null && PlayerProfile.IsId(data.senderId) && !FriendsCloud.IsSettled(document.Id)
           select data,
    ];

    static Task<bool> Remove(string kind, string receiver, string id) =>
        FriendsCloud.Write(CloudDocuments.Delete($"{PathOf(kind, receiver)}/{id}"), $"Error deleting {Noun(kind)} record: ");

    static string Noun(string kind) => kind switch { Gifts => "sharing", Asks => "request", _ => "receipt" };
    static string PathOf(string kind, string receiver) => $"ZaraVeduruz/{PathName.OfPlayer(receiver)}/{kind}";
}
