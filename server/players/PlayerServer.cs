/*
 * Ties each path to the method that answers it and decides how that method meets the database. Map
 * walks both tables at startup: a question runs inside database.Read and a change inside
 * database.Write, and either way the form is read first and the returned text is the whole reply.
 * IsQuestion looks into the same table of questions, so moving a path between the tables changes
 * its answer too.
 */
namespace Zeza.Server;

/// <summary>The player server: one form in, one plain text out, at the paths that every client knows.</summary>
public static class PlayerServer
{
    /// <summary>
    /// Refusals are returned like any other answer and leave through the same Reply.Text, so these
    /// exact words are what tells a client how its request went.
    /// </summary>
    public const string Successful = "Successful";
    public const string Error = "ERROR";
    public const string NoPlayer = "Player does not exist";
    public const string NoFriends = "You Have No Friends";

    /// <summary>What the wins follow that a claim has taken.</summary>
    public const string GaveUp = "Gave up ";

    /// <summary>
    /// Whatever stands here gets a reading session, so a method that writes belongs in Changes.
    /// Both friends' rank paths share one method, because the form's SearchBy, not the path, says
    /// whether only friends count: "21" is a state among friends, "20" the same state among all.
    /// </summary>
    static readonly Dictionary<string, Func<Session, Form, string>> Questions = new()
    {
        ["new/getplayer.php"] = Profiles.Get,
        ["new/checkplayerdeviceid.php"] = Profiles.OfDevice,
        ["new/getfriends.php"] = Friends.List,
        ["new/getfriendrequest.php"] = Friends.SentRequests,
        ["new/findfriends.php"] = Friends.FindStrangers,
        ["new/findplayer.php"] = Friends.FindByName,
        ["new/getplayerfriendrank.php"] = Ranks.Own,
        ["new/getfriendsrank.php"] = Ranks.List,
        ["new/getallplayersfriendsrank.php"] = Ranks.List,
        ["new/getchallenges.php"] = Challenges.Sent,
        ["new/getchallengestatus.php"] = Challenges.Results,
        ["new/getplayerchallengeclaimcount.php"] = Challenges.Claims,
        ["new/getplayertokenid.php"] = Profiles.Token,
    };

    /// <summary>
    /// A path may stand in only one of the tables, or two endpoints would match the same request.
    /// The last argument of the rating paths is the number stored for the first digit, counted from
    /// 0: 50 for the path of 51 to 100.
    /// </summary>
    static readonly Dictionary<string, Func<Session, Form, string>> Changes = new()
    {
        ["new/addplayer.php"] = Profiles.Add,
        ["new/updateplayer.php"] = Profiles.Update,
        ["new/deleteplayer.php"] = Profiles.Delete,
        ["new/addplayerdeviceid.php"] = Profiles.AddDevice,
        ["new/updateplayergoldcoincount.php"] = Profiles.UpdateGold,
        ["new/updateplayerlocation.php"] = Profiles.UpdateLocation,
        ["new/updateadblockuser.php"] = Profiles.UpdateAdBlock,
        ["new/adduser.php"] = Profiles.AddToken,
        ["new/addfriend.php"] = Friends.Add,
        ["new/removefriend.php"] = Friends.Remove,
        ["new/addfriendrequest.php"] = Friends.AddRequest,
        ["new/updatefriendrequest.php"] = Friends.AnswerRequest,
        ["new/addchallenge.php"] = Challenges.Add,
        ["new/updatechallenge.php"] = Challenges.Update,
        ["new/updateplayerchallengeclaimcount.php"] = Challenges.UpdateClaims,
        ["chapter_rating/submit_chapter_rating1_50.php"] = (session, form) => Ratings.Submit(session, form, 0),
        ["chapter_rating/submit_chapter_rating51_100.php"] = (session, form) => Ratings.Submit(session, form, 50),
        ["chapter_rating/submit_chapter_rating101_150.php"] = (session, form) => Ratings.Submit(session, form, 100),
    };

    /// <summary>Whether a path only asks, though it takes a form like those that change something.</summary>
    internal static bool IsQuestion(PathString path) => path.Value is { Length: > 0 } text && Questions.ContainsKey(text[1..]);

    public static void Map(WebApplication app, Database database)
    {
        foreach (var (path, answer) in Questions)
        {
            // The form is awaited before the session opens, so a slow sender holds no session.
            // Each pass of the loop has its own path and answer for the lambda to keep.
            app.MapPost(path, async context =>
            {
                var form = await Form.Read(context.Request);
                await Reply.Text(context, database.Read(session => answer(session, form)));
            });
        }
        foreach (var (path, change) in Changes)
        {
            app.MapPost(path, async context =>
            {
                var form = await Form.Read(context.Request);
                await Reply.Text(context, await database.Write(session => change(session, form)));
            });
        }
        // These three take no form and open their own sessions, so they stand in neither table and
        // IsQuestion is false for them. Both referral paths write, though they are fetched with
        // GET.
        app.MapGet("chapter_rating/get_avg_chapter_rating.php", context => Ratings.Average(context, database));
        app.MapGet(Referrals.Page, context => Referrals.Track(context, database));
        app.MapGet("Referral/get_referral.php", context => Referrals.Take(context, database));
    }
}
