using System.Globalization;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Sends the player's ratings of chapters, and asks for what all players think.</summary>
public static class ChapterRatingManager
{
    readonly record struct RatingResponse(float Average);

    static string At(string script) => $"{Settings.Current.Server}chapter_rating/{script}.php";

    /// <summary>Sends the ratings among which the open chapter's is, if the server knows the player.</summary>
    public static void SubmitRating()
    {
        var (player, ratings) = (DataManager.Instance.userData.PlayerID, DataManager.Instance.gameData.ratingValues);
        if (player == "") return;
        int chapter = (int)DataManager.Instance.gameData.CurrentLevelCategory;
        var (range, values) = (chapter / 50) switch
        {
            0 => ("1_50", ratings.rating_1_50),
            1 => ("51_100", ratings.rating_51_100),
            _ => ("101_150", ratings.rating_101_150),
        };
        WebRequest.Post(At("submit_chapter_rating" + range),
            ("user_id", player), ("chapter_id", chapter.ToString(CultureInfo.InvariantCulture)), ("ratings", values)).Then(request =>
        {
            if (!request.Good) Log.Error("Error submitting ratings: " + request.Error);
        });
    }

    /// <summary>Asks for a chapter's average; 0 when nobody has rated it.</summary>
    public static void FetchChapterRating(int chapterIndex, Action<float>? onSuccess = null, Action<string>? onFailure = null)
    {
        Log.Watch(Fetch(), "Asking for a rating");

        async Task Fetch()
        {
            var request = WebRequest.Get(At("get_avg_chapter_rating") + "?chapter_id=" + chapterIndex.ToString(CultureInfo.InvariantCulture));
            try { onSuccess?.Invoke((await request.Answer<RatingResponse>()).Average); }
            catch (HttpRequestException e)
            {
                Log.Error("Error: " + e.Message);
                onFailure?.Invoke(e.Message);
            }
        }
    }
}
