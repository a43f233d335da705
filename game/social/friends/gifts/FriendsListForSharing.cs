namespace Orun_Plix;

/// <summary>The friends to give to, or those to ask: each list has a key for its own deed only.</summary>
public sealed class FriendsListForSharing : ListeningComponent
{
    public required PlayerList Friends;
    public required ValuePanel valuePanel;
    public bool IsForAsking;

    protected override void OnShown()
    {
        Friends.Dress = (row, friend) =>
        {
            if (IsForAsking) row.Offer("", null, () => valuePanel.OpenForRequestItems(friend));
            else row.Offer("", () => valuePanel.OpenForShareItems(friend));
        };
        Friends.ShowFriends();
    }
}
