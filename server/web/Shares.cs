using System.Net;

namespace Zeza.Server;

/// <summary>
/// Something that there is only so much of. Each address gets a part of it, and all other machines together
/// no more than leaves enough for the games on this one.
/// </summary>
public sealed class Shares(long forOne, long forOthers)
{
    readonly Dictionary<IPAddress, long> taken = [];
    long takenByOthers;

    /// <summary>Takes some until it is given back; nothing when there isn't enough left.</summary>
    public IDisposable? Take(IPAddress caller, long amount)
    {
        lock (taken)
        {
            var own = taken.GetValueOrDefault(caller) + amount;
            var others = takenByOthers + (IsHome(caller) ? 0 : amount);
            if (own > forOne || others > forOthers) return null;
            (taken[caller], takenByOthers) = (own, others);
        }
        return new Share(this, caller, amount);
    }

    /// <summary>Whether games on this machine call from there.</summary>
    public static bool IsHome(IPAddress caller) => caller.Equals(IPAddress.Loopback) || caller.Equals(IPAddress.IPv6Loopback);

    void GiveBack(IPAddress caller, long amount)
    {
        lock (taken)
        {
            if ((taken[caller] -= amount) == 0) taken.Remove(caller);
            if (!IsHome(caller)) takenByOthers -= amount;
        }
    }

    sealed class Share(Shares owner, IPAddress caller, long amount) : IDisposable
    {
        bool returned;

        public void Dispose()
        {
            if (!Interlocked.Exchange(ref returned, true)) owner.GiveBack(caller, amount);
        }
    }
}
