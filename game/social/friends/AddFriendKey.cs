using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets a key ask for a friend's number. The key is only there in the menu, which has the page for that.</summary>
public sealed class AddFriendKey : Component
{
    public required Button Key;
    public bool OnlyWhenAlone;

    protected override void OnCreated() => Key.OnClick.Add(() =>
    {
        Object.GetInParents<StorePage>()?.CloseStorePage(); // it would cover the question
        ZezaUserProfileManager.Instance?.ShowAddUserFriendPopUp();
    });

    protected override void OnEnabled() =>
        Key.Object.Shown = ZezaUserProfileManager.Instance is not null && !(OnlyWhenAlone && ZezaUserProfileData.HasFriends);
}
