using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The messages that wait for this device in the cloud. Each is told once, and deleted there.</summary>
sealed class Letterbox(string collection, Action<PushMessage> received)
{
    const int DeletedAtOnce = 16, MostKnown = 5000;

    readonly HashSet<string> known = [], deleted = [];
    List<string> waiting = [];
    bool isEmptying;

    public void Hear(List<CloudDocument> messages)
    {
        waiting = messages.ConvertAll(message => message.Id);
        if (known.Count > MostKnown)
        {
            known.IntersectWith(waiting);
            deleted.IntersectWith(waiting);
        }
        var arrived = messages.FindAll(message => known.Add(message.Id));
        if (!isEmptying) Log.Watch(Empty(), "Deleting messages");
        foreach (var message in arrived) received(new PushMessage(message.TextOf("Type") ?? "", message.TextOf("Body") ?? ""));
    }

    // After a long time away there are many. What can't be deleted now is tried again with the next message.
    async Task Empty()
    {
        isEmptying = true;
        try
        {
            while (waiting.Except(deleted).Take(DeletedAtOnce).ToList() is { Count: > 0 } some)
            {
                await Task.WhenAll(some.Select(id => CloudDocuments.Delete($"{collection}/{id}")));
                deleted.UnionWith(some);
            }
        }
        finally { isEmptying = false; }
    }
}
