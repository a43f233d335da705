/*
 * Stores the stars that a player gives, one statement for each rated chapter, and replies with a
 * chapter's average as JSON.
 */
using System.Globalization;

namespace Zeza.Server;

/// <summary>The stars that players give to chapters.</summary>
static class Ratings
{
    const int ChaptersInRange = 50;

    /// <summary>Takes a player's ratings of one range of chapters: a digit for each, 0 for one he has not rated.</summary>
    public static string Submit(Session session, Form form, int firstChapter)
    {
        var (id, ratings) = (form.Id("user_id"), form.Text("ratings", ChaptersInRange));
        // All digits are checked before the first is stored, so a bad one leaves nothing half
        // written.
        if (ratings.Any(digit => digit is < '0' or > '5')) throw new BadHttpRequestException("A rating is 0 to 5 stars");
        if (!Profiles.Exists(session, id)) return PlayerServer.NoPlayer;
        for (var i = 0; i < ratings.Length; i++)
        {
            // A 0 leaves an earlier rating as it is. With firstChapter 50, "305" stores 3 stars
            // for 50 and 5 for 52, and passes over 51.
            if (ratings[i] == '0') continue;
            session.Run(Sql.SetRating, ("@chapter", firstChapter + i), ("@id", id), ("@stars", ratings[i] - '0'));
        }
        return PlayerServer.Successful;
    }

    public static Task Average(HttpContext context, Database database)
    {
        if (!int.TryParse(context.Request.Query["chapter_id"], NumberStyles.None, CultureInfo.InvariantCulture, out var chapter))
            throw new BadHttpRequestException("chapter_id is no chapter");
        // The invariant culture keeps the decimal sign a point, as JSON needs: 3.6667 becomes
        // 3.667.
        var average = database.Read(session => session.First(Sql.AverageRating,
            row => Convert.ToDouble(row.GetValue(0)).ToString("0.###", CultureInfo.InvariantCulture), ("@chapter", chapter)));
        return Reply.JsonText(context, $$"""{"average":{{average}}}""");
    }
}
