using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What friends can leave for the player.</summary>
public enum MailKind { Gifts, FriendRequests, Wishes, Challenges }

/// <summary>Which lists the player has looked into in this run: the menu needn't open those for him.</summary>
public static class SeenMail
{
    static readonly PerRun<HashSet<MailKind>> seen = new(() => []);

    public static void Add(MailKind kind)
    {
        seen.Value.Add(kind);
        // Or the message that told of it would lead the next menu to a list that he has dealt with.
        if (UtilityData.NotificationType == $"{MessageOf(kind)}") UtilityData.NotificationType = "";
    }

    public static bool Has(MailKind kind) => seen.Value.Contains(kind);

    static NotificationRequestType MessageOf(MailKind kind) => kind switch
    {
        MailKind.Gifts => NotificationRequestType.Donate,
        MailKind.FriendRequests => NotificationRequestType.FriendRequest,
        MailKind.Wishes => NotificationRequestType.Borrow,
        _ => NotificationRequestType.ChallengeFriends,
    };
}
