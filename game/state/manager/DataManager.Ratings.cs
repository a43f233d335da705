namespace Orun_Plix;

// How the player likes the chapters.
public sealed partial class DataManager
{
    /// <summary>Makes the ratings that the player server is sent: a digit for each chapter, 0 for none.</summary>
    public void SetRatingString()
    {
        var ratings = gameData.ratingValues;
        Fill(ref ratings.rating_1_50);
        Fill(ref ratings.rating_51_100);
        Fill(ref ratings.rating_101_150);
        SaveGameData();

        static void Fill(ref string digits)
        {
            if (string.IsNullOrEmpty(digits)) digits = new string('0', 50);
        }
    }

    /// <summary>Notes the stars that the player gives the open chapter.</summary>
    public void SetChapterRatingData(int stars)
    {
        var chapter = (int)gameData.CurrentLevelCategory;
        if (GetRatingByChapter(chapter) is { } known) known.StarCount = stars;
        else gameData.ratingsData.Add(new RatingData { Chapter = chapter, StarCount = stars });
        SaveGameData();
    }

    public RatingData? GetRatingByChapter(int chapter) => gameData.ratingsData.Find(rating => rating.Chapter == chapter);

    // Whether a chapter has asked for its rating.
    public void CategoryRateUsShown(int chapter) => gameData.CategoryRateUsShown.Add(chapter);
    public bool IsCategoryRateUsShown(int chapter) => gameData.CategoryRateUsShown.Contains(chapter);
}
