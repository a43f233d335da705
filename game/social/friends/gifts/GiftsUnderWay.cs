using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Charges each gift once, also one that has arrived without its giver's hearing of it.</summary>
public static class GiftsUnderWay
{
    /// <summary>A gift that was sent, and may not have arrived.</summary>
    /// <param name="Wish">The id of the wish that it grants, if any.</param>
    /// <param name="Try">Sent again it is another entry, so that who compared the one before can't forget it.</param>
    public sealed record Gift(string Friend, string Id, string Type, int Value, string? Wish, Guid Try = default);

    static readonly TimeSpan pause = TimeSpan.FromSeconds(10);
    static readonly KeptList<Gift> unconfirmed = new("UnconfirmedGifts");
    static readonly PerRun<HashSet<Gift>> beingWritten = new(() => []);
    static readonly PerRun<Task?> catchingUp = new(() => null);

    /// <summary>Writes a gift, and charges it as soon as that is confirmed: now, or whenever its arrival becomes known.</summary>
    public static async Task<bool> Give(Gift gift, Func<Task<bool>> write)
    {
        gift = gift with { Try = Guid.NewGuid() };
        Forget(gift.Id);
        unconfirmed.Add(gift);
        beingWritten.Value.Add(gift);
        bool confirmed = await write();
        beingWritten.Value.Remove(gift);
        if (confirmed) Charge(gift);
        return confirmed;
    }

    static void Charge(Gift gift)
    {
        if (!FriendsCloud.IsSettled(gift.Id + "/given"))
        {
            var kind = SharingKind.Of(gift.Type)!;
            FriendsCloud.Settle(gift.Id + "/given");
            kind.Remove(Math.Min(gift.Value, kind.Balance()));
            if (gift.Wish is not null) EndWish(gift.Wish);
        }
        Forget(gift.Id);
    }

    static void Forget(string id) => unconfirmed.All = unconfirmed.All.FindAll(gift => gift.Id != id);

    static void EndWish(string wish)
    {
        FriendsCloud.Settle(wish);
        _ = new SharingManager().RemoveRequest(DataManager.Instance.userData.PlayerID, wish);
    }

    /// <summary>Charges those that have arrived, whether they wait for their friend or he has taken them, and forgets those that haven't.</summary>
    public static Task CatchUp() => catchingUp.Value is { IsCompleted: false } underWay ? underWay : catchingUp.Value = KeepTrying();

    static async Task KeepTrying()
    {
        while (!await Compare([.. unconfirmed.All.Except(beingWritten.Value)]) && unconfirmed.All.Count > 0) await Task.Delay(pause);
    }

    // False without an answer.
    static async Task<bool> Compare(List<Gift> gifts)
    {
        var arrived = new HashSet<string>();
        foreach (var friend in gifts.Select(gift => gift.Friend).Distinct())
        {
            if (await FriendsCloud.Read(new SharingManager().LoadShares(friend), "Error loading sharing records: ") is not { } waiting) return false;
            arrived.UnionWith(waiting.Select(gift => gift.SharingId));
        }
        // Asked for last: who takes a gift writes its receipt before he removes it.
        var own = DataManager.Instance.userData.PlayerID;
        if (own == "") return true;
        if (await FriendsCloud.Read(SharingManager.LoadReceipts(own), "Error loading receipts: ") is not { } receipts) return false;
        arrived.UnionWith(receipts);
        foreach (var gift in gifts)
        {
            if (arrived.Contains(gift.Id)) Charge(gift);
            else unconfirmed.Remove(gift);
        }
        // A gift that was sent meanwhile isn't compared yet, and needs its receipt the next time.
        foreach (var receipt in receipts.Except(unconfirmed.All.Select(gift => gift.Id)))
            if (!await SharingManager.RemoveReceipt(own, receipt)) return false;
        return true;
    }
}
