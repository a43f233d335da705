using Zeza.Engine;

namespace Orun_Plix;

/// <summary>What friends can leave for the player.</summary>
public enum MailKind { Gifts, FriendRequests, Wishes, Challenges }

/// <summary>Which lists the player has looked into in this run: the menu needn't open those for him.</summary>
public static class SeenMail
{
    static readonly PerRun<HashSet<MailKind>> seen = new(() => []);

    public static void Add(MailKind kind) => seen.Value.Add(kind);
    public static bool Has(MailKind kind) => seen.Value.Contains(kind);
}
