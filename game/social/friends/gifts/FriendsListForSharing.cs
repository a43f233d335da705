namespace Orun_Plix;

/// <summary>The friends to give to or to ask. Once listed they stay as the player leaves them, with his search.</summary>
public sealed class FriendsListForSharing : ListeningComponent
{
    public required PlayerList Friends;
    public required ValuePanel valuePanel;

    protected override void OnShown()
    {
        Friends.Dress = (row, friend) => row.Offer("", () => valuePanel.OpenForShareItems(friend), () => valuePanel.OpenForRequestItems(friend));
        if (Friends.Shown.Count == 0) Friends.ShowFriends();
    }
}
