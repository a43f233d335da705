using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The ticket of a gift or of a wish: from whom, what, and how much.</summary>
public sealed class SharedItem : Component
{
    public required PlayerRow Sender;
    public required Picture Thing;
    public required Label TypeanValueText;

    public void initializeSharedItem(SharingData data, Action accept, Action? decline = null)
    {
        var kind = SharingKind.Of(data.type)!;
        Sender.Show(SenderOf(data));
        Sender.Offer("", accept, decline);
        (Thing.Image, TypeanValueText.Text) = (kind.Picture, kind.Told(data.value));
    }

    public static PlayerProfile SenderOf(SharingData data) =>
        ZezaUserProfileData.PlayerFriends.GetValueOrDefault(data.senderId) ?? new PlayerProfile(data.senderId, data.senderName);
}
