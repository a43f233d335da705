using UTF;
using Zeza;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Rewards players whose friends came through their links: the friend's game credits them, and theirs collects it.</summary>
[NotForDownloads]
public sealed class ReferralManager : Component
{
    public const int giveCoin = 25; // for each friend
    const int MostFriends = 1000; // More than come between two looks; whoever holds an invitation may credit any number.
    const string Claim = "referral.claim", Home = "referral.server";

    // What a shop tells of players who have come by themselves.
    static readonly string[] organic = ["utm_source=google-play&utm_medium=organic", "utm_source=(not%20set)&utm_medium=(not%20set)"];

    static readonly PerRun<ReferralManager?> instance = new(() => null);
    static readonly PerRun<bool> rewardWaits = new(() => false);

    public readonly SceneEvent OpenReferralPopUp = new();

    bool isCollectionDue;

    public static ReferralManager? Instance => instance.Value.Alive();

    /// <summary>A collected reward waits for the page that tells of it. The page clears this when it pays; until then every start collects the same again.</summary>
    public static bool OpenIntsallPopUp
    {
        get => rewardWaits.Value;
        set
        {
            rewardWaits.Value = value;
            if (!value) Stage.Current.Prefs.Delete(Claim);
        }
    }

    /// <summary>Whether the player plays where the sender of his invitation does.</summary>
    internal static bool IsSenderHere => MeetingPlace.IsHere(Stage.Current.Prefs.Text(Home));

    static GameData Game => DataManager.Instance.gameData;

    protected override void OnCreated()
    {
        if (Instance is null) instance.Value = this;
    }

    /// <summary>Credits whoever brought the player here, and collects what his own friends have credited.</summary>
    public void Begin()
    {
        if (Game is { OneTimeRefferalCheck: false, FirstTimeInstallRefferal: true })
        {
            Game.OneTimeRefferalCheck = true;
            DataManager.Instance.SaveGameData();
            var link = Stage.Options.Arguments.FirstOrDefault(argument => DataManager.ExtractReferralCode(argument) != "");
            if (link is not null) ProcessReferredToken(DataManager.ExtractReferralCode(link), UtilityData.ServerOf(link));
        }
        CatchUp();
    }

    /// <summary>Collects what friends have credited since, and credits what is still due because the server didn't answer.</summary>
    public void CatchUp()
    {
        isCollectionDue |= Game.IsUserShareThroughLink && !OpenIntsallPopUp;
        if (isCollectionDue) Log.Watch(Collect(), "Error fetching coins data");
        AfterLevelCompleteGiveCoins();
    }

    /// <summary>Notes who sent the link with which the player came; false for a link that counts for nobody.</summary>
    /// <param name="server">Where the sender is thanked, as soon as the player has joined him there; anywhere, if it is empty.</param>
    public bool ProcessReferredToken(string token, string server = "") =>
        IsValidReferral(token) && DataManager.DecryptToken(token) is { } sender && Thank(sender.name, sender.playerId, server);

    /// <summary>The same for an invitation that the player server has kept: it names the sender's device.</summary>
    public void ProcessReferredTokenIOS(string code)
    {
        if (IsValidReferral(code)) Thank(code, player: "");
    }

    /// <summary>Whether a friend has sent it rather than an advertisement or a shop.</summary>
    static bool IsValidReferral(string token)
    {
        bool valid = !organic.Contains(token) && !token.Contains("gclid", StringComparison.Ordinal) && !token.Contains("gbraid", StringComparison.Ordinal);
        if (!valid) Log.Info("not valid referral id");
        return valid;
    }

    // Nobody invites himself, and nobody comes twice.
    bool Thank(string device, string player, string server = "")
    {
        if (device == Stage.Device.Id || Game.InstallThroughLink > 0)
        {
            Log.Info("not valid referral id");
            return false;
        }
        (Game.InstallThroughLink, Game.referredPerson, Game.referredPlayerId) = (1, device, player);
        Stage.Prefs.Set(Home, server);
        DataManager.Instance.SaveGameData();
        AfterLevelCompleteGiveCoins();
        if (device != "") UtilityClass.InstallThroughReferral();
        return true;
    }

    /// <summary>Credits that sender, once.</summary>
    public void AfterLevelCompleteGiveCoins()
    {
        if (Game is not { InstallThroughLink: 1, referredPerson: { Length: > 0 } receiver } || !IsSenderHere) return;
        Log.Watch(Credit(), "Error giving coins");

        async Task Credit()
        {
            await RealtimeValues.Add(CoinsOf(receiver), giveCoin, Stage.Device.Id);
            Game.InstallThroughLink = 2;
            DataManager.Instance.SaveGameData();
        }
    }

    async Task Collect()
    {
        if (!Stage.Prefs.Has(Claim)) Stage.Prefs.Set(Claim, Guid.NewGuid().ToString("N"));
        isCollectionDue = false;
        int coins;
        try { coins = (int)Math.Min(await RealtimeValues.Take(CoinsOf(Stage.Device.Id), Stage.Prefs.Text(Claim)), MostFriends * giveCoin); }
        catch (HttpRequestException)
        {
            isCollectionDue = true;
            throw;
        }
        if (coins < 1) return;
        (UtilityData.REFERRAL_GIVE_COINS, OpenIntsallPopUp) = (coins, true);
        OpenReferralPopUp.Raise();
    }

    static string CoinsOf(string device) => $"referrals/{Uri.EscapeDataString(device)}/Coins";
}
