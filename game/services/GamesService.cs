using System.Security.Cryptography;
using System.Text;
using UTF;
using Zeza.Engine;
using Zeza.Server;
using HttpStatusCode = System.Net.HttpStatusCode;

namespace Orun_Plix;

/// <summary>How a sign-in ended.</summary>
public enum SignInStatus { Success, InternalError, Canceled }

/// <summary>The games service: who the player is, his saved games, boards and achievements. The name is the account.</summary>
public static partial class GamesService
{
    static readonly KeptAccount user = new("games");
    static readonly PerRun<bool> hasSignedOut = new(() => false);

    /// <summary>The account that is signed in on this device, also while there is no network.</summary>
    public static Account? LocalUser => user.Value;

    static string? NamedAtStart => hasSignedOut.Value ? null : Stage.Current.Options.Account;

    /// <summary>Signs in whoever was named at the start or is known here; nobody is asked.</summary>
    public static async Task<SignInStatus> Authenticate()
    {
        if ((NamedAtStart ?? LocalUser?.Name) is not { Length: > 0 } name) return SignInStatus.Canceled;
        // Also who is known, for the server may be another one than last time. Without an answer he stays known.
        var status = await SignIn(name, name.Equals(LocalUser?.Name, StringComparison.OrdinalIgnoreCase) ? user.Key : "");
        return LocalUser is null ? status : SignInStatus.Success;
    }

    /// <summary>Signs in, and asks for a name when nobody is known.</summary>
    public static async Task<SignInStatus> ManuallyAuthenticate()
    {
        if (await Authenticate() is SignInStatus.Success) return SignInStatus.Success;
        return DataManager.Instance.signInPage.Alive() is { } page ? await SignInBy(page) : SignInStatus.Canceled;
    }

    // A slip in the word would lead to a new account, and never back: the player is told, and gets one only if he writes the same again.
    static async Task<SignInStatus> SignInBy(SignInPage page)
    {
        (string Name, string Word)? doubted = null;
        while (LocalUser is null && await page.Ask(isKnownOtherwise: doubted is not null) is { } written)
        {
            try { return await SignIn(written.Name, KeyOf(written.Name, written.Word), isCareful: written != doubted); }
            catch (HttpRequestException e) when (e.StatusCode == HttpStatusCode.Conflict) { doubted = written; }
        }
        return LocalUser is null ? SignInStatus.Canceled : SignInStatus.Success;
    }

    // What the server hears of the key; the rest is the player's secret.
    const int Told = 64;

    // The word itself is neither kept nor sent.
    static string KeyOf(string name, string word) => word == "" ? "" : Convert.ToHexString(
        Rfc2898DeriveBytes.Pbkdf2(word, Encoding.UTF8.GetBytes("Zeza " + name.ToUpperInvariant()), 200_000, HashAlgorithmName.SHA256, Told));

    /// <summary>What all devices know on which the player has signed in with his word; without a word each has its own.</summary>
    internal static string Secret
    {
        get
        {
            const string own = "games.secret";
            if (user.Key.Length > Told) return user.Key[Told..];
            var kept = Stage.Current.Prefs;
            if (!kept.Has(own)) kept.Set(own, RandomNumberGenerator.GetHexString(Told));
            return kept.Text(own);
        }
    }

    static async Task<SignInStatus> SignIn(string name, string key, bool isCareful = false)
    {
        try
        {
            var account = await Post("signin", ("Name", name), ("Key", key[..Math.Min(Told, key.Length)]), ("Careful", isCareful ? "1" : "")).Answer<Account>();
            if (account.Id != LocalUser?.Id && !await GooglePlaySaveManager.MayJoin(account)) return SignInStatus.Canceled;
            (user.Value, user.Key) = (account with { Name = name }, key); // whatever he is called there: another name would lead to another account next time
            DataManager.Instance.signInPage.Alive()?.Withdraw(); // It may have been asked for again meanwhile.
            return SignInStatus.Success;
        }
        catch (HttpRequestException e) when (!isCareful || e.StatusCode != HttpStatusCode.Conflict)
        {
            Log.Error("The games service didn't sign in: " + e.Message);
            return SignInStatus.InternalError;
        }
    }

    /// <summary>Forgets who plays here; his saved games stay with his account.</summary>
    public static void SignOut()
    {
        user.Value = null;
        hasSignedOut.Value = true;
    }

    /// <summary>A new code that lets the player into the account service once; empty when there is none.</summary>
    public static async Task<string> RequestServerSideAccess()
    {
        if (LocalUser is not { } player) return "";
        try { return await Post("code", ("Account", player.Id)).Answer(); }
        catch (HttpRequestException e)
        {
            Log.Warn("RequestServerSideAccess failed: " + e.Message);
            return "";
        }
    }

    static string At(params string[] path) => Settings.Current.Server + "games/" + string.Join('/', path.Select(Uri.EscapeDataString));

    internal static WebRequest Post(string path, params (string, string)[] fields) => WebRequest.Post(At(path.Split('/')), fields);
}
