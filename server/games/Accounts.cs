/*
 * Opens, finds, links and renames accounts for games. Change carries most requests: it reads the
 * form, runs one of the functions below in a write session, and Tell turns the result into JSON,
 * or null into 404. An account is found again by its login, made from the capitalised name and a
 * hash of the key if there is one, or by a code that is asked for under its id and handed in by a
 * later request.
 */
using System.Security.Cryptography;
using System.Text;

namespace Zeza.Server;

/// <summary>An account of the games service, as everybody may see it.</summary>
public sealed record Account(string Id, string Name);

/// <summary>Accounts of the games service. The name is the account, and with a key only together with that: whoever signs in with them has it.</summary>
static class Accounts
{
    const int LongestName = 40;

    public static void Map(WebApplication app, Database database)
    {
        app.MapPost("games/signin", context => Change(context, database, SignIn));
        // The upper bound is exclusive, so the number has six digits, 100000 to 999999. Two
        // players may get the same name, for the id tells them apart and the login stays null.
        app.MapPost("games/anonymous", context => Change(context, database, (session, _) =>
            Add(session, null, $"Player {RandomNumberGenerator.GetInt32(100_000, 1_000_000)}")));
        app.MapPost("games/exchange", context => Change(context, database, (session, form) =>
            session.First(Sql.UseCode, Read, ("@code", form.Id("Code")))));
        app.MapPost("games/link", context => Change(context, database, Link));
        app.MapPost("games/rename", context => Change(context, database, Rename));
        app.MapPost("games/code", async context =>
        {
            var id = (await Form.Read(context.Request)).Id("Account");
            var code = RandomNumberGenerator.GetHexString(32, lowercase: true);
            // One changed row proves that the account exists; otherwise the caller gets 404 and
            // never sees the code.
            var known = await database.Write(session => session.Run(Sql.SetCode, ("@id", id), ("@code", code))) == 1;
            await (known ? Reply.Text(context, code) : Reply.Status(context, StatusCodes.Status404NotFound));
        });
        app.MapGet("games/accounts/{id}", context =>
        {
            var id = (string?)context.Request.RouteValues["id"];
            return Tell(context, database.Read(session => session.First(Sql.Account, Read, ("@id", id))));
        });
    }

    public static bool Exists(Session session, string? id) => session.Any(Sql.Account, ("@id", id));

    static Account? SignIn(Session session, Form form)
    {
        var name = Name(form);
        // "Ann" and "ann" both become ANN, so case does not matter. With a key the login is ANN, a
        // line break and 64 hex digits, so another key leads to another account of that name.
        string known = name.ToUpperInvariant(), login = known;
        // No name has a line break, so this is nobody's name.
        if (form.Id("Key") is { Length: > 0 } key) login += "\n" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
        if (session.First(Sql.AccountOfLogin, Read, ("@login", login)) is { } account) return account;
        // Reached only when this exact login is unknown. A careful caller is then refused rather
        // than given a second account of a name in use.
        if (form.Number("Careful") != 0 && session.Any(Sql.AnyAccountNamed, ("@name", known)))
            throw new BadHttpRequestException("This name is known with another key", StatusCodes.Status409Conflict);
        return Add(session, login, name);
    }

    // What somebody has scored without a name becomes his own, unless he has played under that name already.
    static Account? Link(Session session, Form form)
    {
        if (session.First(Sql.UseCode, Read, ("@code", form.Id("Code"))) is not { } named) return null;
        var id = form.Id("Account");
        if (id == named.Id) return named;
        // Scores move only from an anonymous account to one that has none yet, so two scores on
        // the same board never have to be joined.
        if (!session.Any(Sql.AnonymousAccount, ("@id", id)) || session.Any(Sql.AnyScoreOf, ("@account", named.Id)))
            throw new BadHttpRequestException("This player has another account", StatusCodes.Status409Conflict);
        session.Run(Sql.MoveScores, ("@from", id), ("@to", named.Id));
        return named;
    }

    static Account? Rename(Session session, Form form)
    {
        var account = new Account(form.Id("Account"), Name(form));
        return session.Run(Sql.RenameAccount, ("@id", account.Id), ("@name", account.Name)) == 1 ? account : null;
    }

    static Account Add(Session session, string? login, string name)
    {
        var account = new Account(RandomNumberGenerator.GetHexString(16, lowercase: true), name);
        session.Run(Sql.AddAccount, ("@id", account.Id), ("@login", login), ("@name", name));
        return account;
    }

    static string Name(Form form) => Records.Clean(form.Text("Name", LongestName)) is { Length: > 0 } name
        ? name
        : throw new BadHttpRequestException("An account has a name");

    static async Task Change(HttpContext context, Database database, Func<Session, Form, Account?> change)
    {
        // The form is read before the write begins, so a slow caller does not keep a session
        // waiting.
        var form = await Form.Read(context.Request);
        await Tell(context, await database.Write(session => change(session, form)));
    }

    static Task Tell(HttpContext context, Account? account) =>
        account is null ? Reply.Status(context, StatusCodes.Status404NotFound) : Reply.JsonOf(context, account);

    /// <summary>
    /// Every query read with this must give the id first, then the name.
    /// </summary>
    static Account Read(System.Data.Common.DbDataReader row) => new(row.GetString(0), row.GetString(1));
}
