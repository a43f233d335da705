namespace Orun_Plix;

/// <summary>Charges each gift once, also one that has arrived without its giver's hearing of it.</summary>
public static class GiftsUnderWay
{
    /// <param name="Wish">The id of the wish that it grants, if any.</param>
    public sealed record Gift(string Friend, string Id, string Type, int Value, string? Wish);

    static readonly KeptList<Gift> unconfirmed = new("UnconfirmedGifts");

    /// <summary>To be called before it is written.</summary>
    public static void Note(Gift gift) => unconfirmed.Add(gift);

    public static void Charge(Gift gift)
    {
        if (!FriendsCloud.IsSettled(gift.Id + "/given"))
        {
            var kind = SharingKind.Of(gift.Type)!;
            FriendsCloud.Settle(gift.Id + "/given");
            kind.Remove(Math.Min(gift.Value, kind.Balance()));
            if (gift.Wish is not null) EndWish(gift.Wish);
        }
        unconfirmed.Remove(gift);
    }

    static void EndWish(string wish)
    {
        FriendsCloud.Settle(wish);
        _ = new SharingManager().RemoveRequest(DataManager.Instance.userData.PlayerID, wish);
    }

    /// <summary>Charges those that have arrived, whether they wait for their friend or he has taken them, and forgets those that haven't.</summary>
    public static async Task CatchUp()
    {
        var gifts = unconfirmed.All;
        var arrived = new HashSet<string>();
        foreach (var friend in gifts.Select(gift => gift.Friend).Distinct())
        {
            if (await FriendsCloud.Read(new SharingManager().LoadShares(friend), "Error loading sharing records: ") is not { } waiting) return;
            arrived.UnionWith(waiting.Select(gift => gift.SharingId));
        }
        // Asked for last: who takes a gift writes its receipt before he removes it.
        var own = DataManager.Instance.userData.PlayerID;
        if (own == "" || await FriendsCloud.Read(SharingManager.LoadReceipts(own), "Error loading receipts: ") is not { } receipts) return;
        arrived.UnionWith(receipts);
        foreach (var gift in gifts)
        {
            if (arrived.Contains(gift.Id)) Charge(gift);
            else unconfirmed.Remove(gift);
        }
        foreach (var receipt in receipts)
            if (!await SharingManager.RemoveReceipt(own, receipt)) return;
    }
}
