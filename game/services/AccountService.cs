using Zeza.Server;

namespace Orun_Plix;

/// <summary>The account under which the boards of chapters are kept: the player's own once he has signed in, before that one with a name made up for him.</summary>
public static class AccountService
{
    static readonly KeptAccount player = new("boards");

    public static Account? Player => player.Value;

    /// <summary>Lets the player in with a code of the games service.</summary>
    /// <exception cref="HttpRequestException">The code isn't good, or there is no connection.</exception>
    public static Task SignIn(string code) => Enter("exchange", ("Code", code));

    /// <summary>Makes the account with the made-up name the player's own, by a code of the games service.</summary>
    /// <exception cref="HttpRequestException">With the status Conflict if he has another one.</exception>
    public static Task Link(string code) => Enter("link", ("Account", Player?.Id ?? ""), ("Code", code));

    /// <summary>Forgets who plays here; what he has scored stays with his account.</summary>
    public static void SignOut() => player.Value = null;

    /// <exception cref="HttpRequestException">There is no connection.</exception>
    public static Task SignInAnonymously() => Enter("anonymous");

    /// <exception cref="HttpRequestException">There is no connection.</exception>
    public static Task Rename(string name) => Enter("rename", ("Account", Player!.Id), ("Name", name));

    static async Task Enter(string path, params (string, string)[] fields) =>
        player.Value = await GamesService.Post(path, fields).Answer<Account>();
}
