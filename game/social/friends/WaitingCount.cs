using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Counts what waits for the player in a collection of the cloud: now, after every change there, and whenever he has settled something.</summary>
public sealed class WaitingCount
{
    readonly Func<List<CloudDocument>, int> count;
    readonly Action<int> changed;
    readonly WebLines line;
    List<CloudDocument>? heard;

    /// <param name="remove">Called with what is settled and still there: its removal has not come through.</param>
    public WaitingCount(string collection, Func<List<CloudDocument>, int> count, Action<CloudDocument> remove, Action<int> changed)
    {
        (this.count, this.changed) = (count, changed);
        line = CloudDocuments.Listen(collection, documents =>
        {
            heard = documents;
            foreach (var settled in documents.Where(document => FriendsCloud.IsSettled(document.Id))) remove(settled);
            Tell();
        });
        FriendsCloud.OnSettled.Add(Tell);
    }

    void Tell()
    {
        if (heard is not null) changed(count(heard));
    }

    public void Stop()
    {
        line.Stop();
        FriendsCloud.OnSettled.Remove(Tell);
    }
}
