using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Counts what waits for the player in a collection of the cloud: now, after every change there, and whenever he has settled something.</summary>
public sealed class WaitingCount
{
    readonly Action<int> changed;
    readonly WebLines line;
    List<string>? waiting;

    /// <param name="open">Gives the ids of those that make sense.</param>
    /// <param name="remove">Called with what is settled and still there: its removal has not come through.</param>
    public WaitingCount(string collection, Func<List<CloudDocument>, IEnumerable<string>> open, Action<CloudDocument> remove, Action<int> changed)
    {
        this.changed = changed;
        line = CloudDocuments.Listen(collection, documents =>
        {
            waiting = [.. open(documents)];
            foreach (var settled in documents.Where(document => FriendsCloud.IsSettled(document.Id))) remove(settled);
            Tell();
        });
        FriendsCloud.OnSettled.Add(Tell);
    }

    void Tell()
    {
        if (waiting is not null) changed(waiting.Count(id => !FriendsCloud.IsSettled(id)));
    }

    public void Stop()
    {
        line.Stop();
        FriendsCloud.OnSettled.Remove(Tell);
    }
}
