using System.Text.Json;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A key that hands the player a link to pass on.</summary>
public abstract class LinkShare : Component
{
    public const string Milestone = "Milestone alert!";

    public Button? shareButton;

    bool isProcessing;

    /// <summary>Brings a new player, and tells the game of his who invited him.</summary>
    public static string Invitation => UtilityData.ReferralLink + TokenOf(new ReferralData { name = Stage.Current.Device.Id, playerId = DataManager.Instance.userData.PlayerID });

    /// <summary>The words around a link, in the player's language.</summary>
    public static string Greet(string link) => LocalizationManager.Localize("Share_Greeting") + "\n" + Explain(link);

    /// <summary>Tells whoever gets a link what to do with it.</summary>
    public static string Explain(string link) => LocalizationManager.Localize("Share_How", link);

    /// <summary>Makes whoever opens it the player's friend.</summary>
    public static string Friendship =>
        UtilityData.AddFriendsLink + TokenOf(new AddFriendsShareData { playerId = DataManager.Instance.userData.PlayerID });

    protected abstract (string Text, string Subject) Compose();

    protected override void OnCreated() => (shareButton ?? Get<Button>())?.OnClick.Add(ShareText);

    public void ShareText()
    {
        if (isProcessing) return;
        isProcessing = true;
        var (text, subject) = Compose();
        Links.Share(text, subject, closed: _ => isProcessing = false);
    }

    /// <summary>From now on each start asks whether somebody has come by the player's invitation.</summary>
    public static void NoteInvitation()
    {
        DataManager.Instance.gameData.IsUserShareThroughLink = true;
        DataManager.Instance.SaveGameData();
    }

    /// <summary>A friend has to learn what he is invited to, so the link never goes alone.</summary>
    protected static (string Text, string Subject) Invite()
    {
        NoteInvitation();
        return (Greet(Invitation), Milestone);
    }

    static string TokenOf<T>(T data) =>
        DataManager.EncryptString(JsonSerializer.Serialize(data, RecordJson.Options), UtilityData.key, UtilityData.iv) ?? "";
}

/// <summary>Shares the player's invitation with a greeting.</summary>
public sealed class ReferralShare : LinkShare
{
    protected override (string, string) Compose()
    {
        if (!DataManager.Instance.gameData.IsUserShareThroughLink) UtilityClass.ReferralShareFirstClick();
        UtilityClass.AnalyticsReferralSharedBtn();
        return Invite();
    }
}

/// <summary>Shares the link that makes a friend.</summary>
public sealed class AddFriendsShare : LinkShare
{
    protected override (string, string) Compose() => (Greet(Friendship), Milestone);
}

/// <summary>Shares the invitation, for a player who wants rivals.</summary>
public sealed class DailyChallengeShare : LinkShare
{
    protected override (string, string) Compose() => Invite();
}
