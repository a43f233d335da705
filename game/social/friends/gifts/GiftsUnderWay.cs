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
            if (gift.Wish is not null) FriendsCloud.Settle(gift.Wish);
        }
        unconfirmed.Remove(gift);
    }

    /// <summary>Charges those that wait for their friend, and forgets those that don't.</summary>
    public static async Task CatchUp()
    {
        foreach (var gift in unconfirmed.All)
        {
            if (await FriendsCloud.Read(new SharingManager().LoadShares(gift.Friend), "Error loading sharing records: ") is not { } waiting) return;
            if (waiting.Exists(other => other.SharingId == gift.Id)) Charge(gift);
            else unconfirmed.Remove(gift);
        }
    }
}
