/*
 * Each gift or request is one cloud document under its receiver, in one of two collections that
 * differ only in name. The public methods pick the collection and pass on to a shared private one,
 * which builds the path with PathOf. Creating, loading and deleting run through Try, so their
 * tasks end normally even after a failure. Counting goes through Listen instead, which keeps its
 * open lines by name. An entry is removed by the id that loading gave it.
 */
using System.Text.Json.Nodes;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Coins or keys that one friend gives another, or asks him for.</summary>
public sealed class SharingData
{
    public int value;
    public string senderId = "";
    public string senderName = "";
    public string type = ""; // Gold Coin, Silver Coin or Key
    /// <summary>
    /// Filled by loading, from the document's id; creating ignores what stands here and makes a new
    /// one.
    /// </summary>
    public string SharingId = "";
    /// <summary>
    /// Set by loading only: creating writes the current time instead.
    /// </summary>
    public DateTime timestamp;
}

/// <summary>Keeps gifts and requests in the cloud until their receiver has answered them. What fails is only told in the log.</summary>
public sealed class SharingManager
{
    const string Gifts = "Sharing", Asks = "Requests";

    readonly Dictionary<string, WebLines> listeners = [];

    public Task CreateShare(string receiverUserID, SharingData sharingData) => Create(Gifts, receiverUserID, sharingData);
    public Task CreateRequest(string receiverUserID, SharingData sharingData) => Create(Asks, receiverUserID, sharingData);
    public Task<List<SharingData>> LoadShares(string receiverUserID) => Load(Gifts, receiverUserID);
    public Task<List<SharingData>> LoadRequest(string receiverUserID) => Load(Asks, receiverUserID);
    public Task RemoveShare(string receiverUserID, string sharingID) => Remove(Gifts, receiverUserID, sharingID);
    public Task RemoveRequest(string receiverUserID, string requestID) => Remove(Asks, receiverUserID, requestID);

    /// <summary>Tells how many gifts wait, now and after every change.</summary>
    public void ListenToSharesCount(string receiverUserID, Action<int>? onSharesCountChanged) =>
        Listen("gifts", Gifts, receiverUserID, onSharesCountChanged);

    public void ListenToRequestCount(string receiverUserID, Action<int>? onRequestCountChanged) =>
        Listen("requests", Asks, receiverUserID, onRequestCountChanged);

    /// <summary>Tells how many of both wait together.</summary>
    public void ListenToSharesAndRequestsCount(string receiverUserID, Action<int>? onTotalCountChanged)
    {
        // Both callbacks share these two counts, and one not heard yet counts as 0. If 3 gifts
        // come first, 3 is told; 2 requests then make it 5.
        var (gifts, asks) = (0, 0);
        Listen("gifts of both", Gifts, receiverUserID, count => onTotalCountChanged?.Invoke((gifts = count) + asks));
        Listen("requests of both", Asks, receiverUserID, count => onTotalCountChanged?.Invoke(gifts + (asks = count)));
    }

    void Listen(string what, string kind, string receiver, Action<int>? changed)
    {
        // A name holds one line at a time, so listening again, even for another receiver, ends the
        // former. The total has names of its own and leaves the single counts running.
        if (listeners.Remove(what, out var before)) before.Stop();
        listeners[what] = CloudDocuments.Listen(PathOf(kind, receiver), documents => changed?.Invoke(documents.Count));
    }

    static Task Create(string kind, string receiver, SharingData data) => Try("creating", async () =>
    {
        // The id is both the document's name and a field in it.
        var id = Guid.NewGuid().ToString("N");
        await CloudDocuments.Set($"{PathOf(kind, receiver)}/{id}", new JsonObject
        {
            ["value"] = data.value,
            ["type"] = data.type,
            ["senderId"] = data.senderId,
            ["senderName"] = data.senderName,
            ["SharingId"] = id,
            ["timestamp"] = CloudDocument.Time(DateTime.Now),
        });
    });

    static async Task<List<SharingData>> Load(string kind, string receiver)
    {
        // Filled outside the operation, so what was read before a failure is still returned: if
        // the third document has no time, the first two remain. An empty list can therefore also
        // mean a failed read.
        var loaded = new List<SharingData>();
        await Try("loading", async () =>
        {
            foreach (var document in await CloudDocuments.ReadAll(PathOf(kind, receiver)))
                loaded.Add(new SharingData
                {
                    value = (int)document.Data["value"]!,
                    senderId = (string)document.Data["senderId"]!,
                    senderName = (string)document.Data["senderName"]!,
                    type = (string)document.Data["type"]!,
                    SharingId = document.Id,
                    timestamp = document.TimeOf("timestamp") ?? throw new FormatException("it has no time"),
                });
        });
        return loaded;
    }

    static Task Remove(string kind, string receiver, string id) => Try("deleting", () => CloudDocuments.Delete($"{PathOf(kind, receiver)}/{id}"));

    static async Task Try(string what, Func<Task> operation)
    {
        // The operation starts inside the try, so that what it throws before its first await is
        // caught too.
        try { await operation(); }
        catch (Exception e) { Log.Error($"Error {what} sharing record: {e.Message}"); }
    }

    static string PathOf(string kind, string receiver) => $"ZaraVeduruz/{receiver}/{kind}";
}
