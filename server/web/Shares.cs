using System.Net;

namespace Zeza.Server;

/// <summary>
/// Something that there is only so much of. Each other machine gets a part of it, and all of them together
/// no more than leaves enough for the games on this one, which take what they need. Who is modest gets his even
/// when the others have taken all there is.
/// </summary>
public sealed class Shares(long forOne, long forOthers)
{
    /// <summary>Modest is who has less than such a part of what he may have.</summary>
    public const int Modest = 16;

    readonly Dictionary<IPAddress, long> taken = [];
    long takenByOthers;

    /// <summary>Counts what is gone before anybody takes some.</summary>
    public void Begin(long gone) => takenByOthers = gone;

    /// <summary>Takes some until it is given back; nothing when there isn't enough left.</summary>
    public IDisposable? Take(IPAddress caller, long amount)
    {
        if (IsHome(caller)) return new Share(this, caller, 0);
        lock (taken)
        {
            var own = taken.GetValueOrDefault(caller);
            if (amount > forOne - own) return null;
            own += amount;
            if (own > forOne / Modest && amount > forOthers - takenByOthers) return null;
            taken[caller] = own;
            takenByOthers += amount;
        }
        return new Share(this, caller, amount);
    }

    /// <summary>Whether games on this machine call from there.</summary>
    public static bool IsHome(IPAddress caller) => caller.Equals(IPAddress.Loopback) || caller.Equals(IPAddress.IPv6Loopback);

    void GiveBack(IPAddress caller, long amount)
    {
        if (amount == 0) return;
        lock (taken)
        {
            if ((taken[caller] -= amount) == 0) taken.Remove(caller);
            takenByOthers -= amount;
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
