using System.Net;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The player's accounts.
public sealed partial class DataManager
{
    /// <summary>Asks for the name of the player's account.</summary>
    public SignInPage? signInPage;

    /// <summary>Asks whose record an account has.</summary>
    public ClaimPage? claimPage;

    /// <summary>Signs the player in because he wants to, and tells pages by SignInCompleted.</summary>
    /// <param name="known">Called as soon as the games service knows him, and again when the account service does.</param>
    public void StartSignIn(Action? known = null) => Log.Watch(SignIn(known), "Signing in");

    async Task SignIn(Action? known)
    {
        Log.Info("Signing in to the games service.");
        var status = await GamesService.ManuallyAuthenticate();
        if (status is SignInStatus.Canceled) return;
        if (status is SignInStatus.Success)
        {
            known?.Invoke();
            if (await EnterAccountService()) known?.Invoke(); // without it only the boards don't know him
            SignInCompleted.Raise();
        }
        GooglePlaySaveManager.SaveGame();
    }

    /// <summary>Lets a player who is signed in use the boards, and tells whether that worked.</summary>
    public void ServerCodeCallBack(Action<bool> complete)
    {
        Log.Watch(Enter(), "Signing in");

        async Task Enter()
        {
            var good = await EnterAccountService();
            if (good) SignInCompleted.Raise();
            complete(good);
            if (good) Log.Info("Sign-in completed successfully.");
        }
    }

    // Brings back last time's player, without a question.
    async Task SignInAtStart()
    {
        if (await GamesService.Authenticate() is not SignInStatus.Success) return;
        PlayerIdentity.CatchUpWithSignIn();
        await EnterAccountService();
        GooglePlaySaveManager.SaveGame();
    }

    async Task<bool> EnterAccountService()
    {
        if (!await RequestCode()) return false;
        await SignInWithGamesServiceAsync(UtilityData.Token);
        return true;
    }

    /// <summary>Asks the games service for the code by which others know the player, and tells whether it has come.</summary>
    public async Task<bool> RequestCode()
    {
        var code = await GamesService.RequestServerSideAccess();
        if (code == "")
        {
            Log.Error("Failed to get authorization code.");
            return false;
        }
        Log.Info("An authorization code has come.");
        UtilityData.Token = code;
        return true;
    }

    /// <summary>Signs in to the account service. A failure is only told in the log, for the games service knows the player.</summary>
    public async Task SignInWithGamesServiceAsync(string authCode)
    {
        try
        {
            await AccountService.SignIn(authCode);
            Log.Info("Sign-in is successful.");
        }
        catch (HttpRequestException e) { Log.Error("Sign-in failed: " + e.Message); }
    }

    /// <summary>Gives the player what he has scored without a name. A failure is only told in the log.</summary>
    public async Task LinkWithGamesServiceAsync(string authCode)
    {
        try
        {
            await AccountService.Link(authCode);
            Log.Info("Link is successful.");
        }
        catch (HttpRequestException e)
        {
            Log.Error(e.StatusCode == HttpStatusCode.Conflict ? "This user is already linked with another account. Log in instead." : "Link failed: " + e.Message);
        }
    }

    /// <summary>Signs in where the games service gives no codes: the boards know the player by a made-up name.</summary>
    public async Task AuthenticateWithOtherPlatformAsync(Action<bool> callback)
    {
        if (GamesService.LocalUser is not null) Log.Info("The player is signed in already.");
        else if (await GamesService.ManuallyAuthenticate() is not SignInStatus.Success)
        {
            Log.Info("The player didn't sign in.");
            callback(false);
            return;
        }
        await SignInAnonymouslyOnOtherPlatform(callback);
    }

    public async Task SignInAnonymouslyOnOtherPlatform(Action<bool> callback)
    {
        try
        {
            if (AccountService.Player is null) await SignInAnonymously();
            else Log.Info("User is already signed in anonymously.");
        }
        catch (HttpRequestException e)
        {
            Log.Error((e.StatusCode is null ? "Request Failed Exception: " : "Authentication Exception: ") + e.Message);
        }
        callback(AccountService.Player is not null);
    }

    static async Task SignInAnonymously()
    {
        await AccountService.SignInAnonymously();
        Log.Info("Successfully signed in anonymously.");
    }
}
