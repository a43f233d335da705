namespace Zeza.Engine;

/// <summary>Keeps what was made for the last few keys, so that who asks again needn't wait. May be asked on any thread.</summary>
internal sealed class Lately<TKey, TValue>(int kept) where TKey : notnull
{
    readonly List<(TKey Key, Lazy<TValue> Value)> latest = [];

    public TValue Get(TKey key, Func<TKey, TValue> make)
    {
        Lazy<TValue> value;
        lock (latest)
        {
            int place = latest.FindIndex(one => one.Key.Equals(key));
            // A failure isn't kept: the file may only have been busy.
            value = place >= 0 ? latest[place].Value : new(() => make(key), LazyThreadSafetyMode.PublicationOnly);
            if (place >= 0) latest.RemoveAt(place);
            latest.Insert(0, (key, value));
            if (latest.Count > kept) latest.RemoveAt(kept);
        }
        return value.Value;
    }
}
