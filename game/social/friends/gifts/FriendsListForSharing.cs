namespace Orun_Plix;

/// <summary>The friends to give to or to ask.</summary>
public sealed class FriendsListForSharing : ListeningComponent
{
    public required PlayerList Friends;
    public required ValuePanel valuePanel;

    protected override void OnShown()
    {
        Friends.Dress = (row, friend) => row.Offer("", () => valuePanel.OpenForShareItems(friend), () => valuePanel.OpenForRequestItems(friend));
        Friends.ShowFriends();
    }
}
