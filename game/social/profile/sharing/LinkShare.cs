using System.Text.Json;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A key that hands the player a link to pass on.</summary>
public abstract class LinkShare : Component
{
    public const string Milestone = "Milestone alert!";
    const string Greeting = "Let's join with us: ";

    public Button? shareButton;

    bool isProcessing;

    /// <summary>Brings a new player, and tells the game of his who invited him.</summary>
    public static string Invitation => UtilityData.ReferralWord + UtilityData.ReferralLink
        + TokenOf(new ReferralData { name = Stage.Current.Device.Id, playerId = DataManager.Instance.userData.PlayerID });

    /// <summary>A link, and below it what to do with it: no computer opens it by itself.</summary>
    public static string Explain(string link) => link + "\n" + LocalizationManager.Localize("Share_How");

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

    public void ShareLink() => ShareText();

    /// <summary>From now on each start asks whether somebody has come by the player's invitation.</summary>
    public static void NoteInvitation()
    {
        DataManager.Instance.gameData.IsUserShareThroughLink = true;
        DataManager.Instance.SaveGameData();
    }

    protected static string Greet(string link) => Greeting + Explain(link);

    /// <summary>Gives the player's invitation, which is on its way from now on.</summary>
    protected static string Invite()
    {
        NoteInvitation();
        return Invitation;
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
        return (Greet(Invite()), Milestone);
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
    protected override (string, string) Compose() => (Explain(Invite()), "Invite your Friends");
}
