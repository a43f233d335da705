namespace Orun_Plix;

/// <summary>The player gives what a friend has wished for. The wish names its gift, so that it is granted once.</summary>
public sealed class Granting(SharingData wish) : Giving(SharedItem.SenderOf(wish))
{
    public override bool IsDone => FriendsCloud.IsSettled(wish.SharingId);
    public override string Purpose => wish.SharingId;
    protected override string Wish => wish.SharingId;
    protected override string NewId => "for" + wish.SharingId;
}
