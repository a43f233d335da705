using System.Collections;
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// Stars, score and time.
public sealed partial class CongratulationPage
{
    /// <summary>The level was played to its end; any other id means that it was left out.</summary>
    public const int Completed = 0;

    const int ForTwoStars = 30 * 60, ForThreeStars = 20 * 60;

    /// <summary>Between two stars, in seconds.</summary>
    const float StarGap = 0.1f;

    // The higher a star rings, the softer it is by itself.
    static readonly (string Sound, float Volume)[] starSounds = [("star_first", 0.6f), ("star_second", 0.85f), ("star_third", 1)];

    public required Label CurrentLevelScoreText, CurrentLevelTimeText, BestTimeText, CurrentLevelText, StarCountText;

    /// <summary>The three holes in the tag, and the light that each throws on the counter.</summary>
    public List<SceneObject> Stars = [], StarLights = [];

    /// <summary>What each star takes: the end of the level, and a time.</summary>
    public List<Label> StarTerms = [];

    // Raised in place of a result: a challenge was lost, or the level was left out.
    public SceneEvent OnLost = new(), OnLeftOut = new();

    // Saved already, but not yet counted on the screen.
    int starsToCome;

    /// <summary>The stars of this play.</summary>
    public int star { get; private set; }

    void ShowResult()
    {
        CurrentLevelText.Text = LocalizationManager.Localize("Complete_Level", UtilityClass.ShownNumber(Category, Game.CurrentLevel));
        bool played = Game.congratulationPageId == Completed;
        CurrentLevelTimeText.Text = UtilityClass.SecondsToHoursFormat(Game.lastLevelCompletedTime);
        int best = UtilityClass.GetBestTimeCompletion(Game.CurrentLevel);
        BestTimeText.Text = best > 0 ? UtilityClass.SecondsToHoursFormat(best) : "–";
        CurrentLevelScoreText.Text = "0";
        string[] terms = ["100 %", Within(ForTwoStars), Within(ForThreeStars)];
        foreach (var (label, text) in StarTerms.Zip(terms)) label.Text = text;
        PageSounds.Play(lostChallenge ? "time_up" : "level_complete", 0.7f);
        if (lostChallenge)
        {
            OnLost.Raise();
            return;
        }
        if (played)
        {
            SetCurrentLevelScore();
            CheckNeedToGiveLevelCompleteReward();
        }
        else OnLeftOut.Raise();
        AnalyticsCheck();
    }

    public static int SetCurrentLevelNumber(int category, int level) => UtilityClass.ShownNumber(category, level);

    /// <summary>So many stars, and until when a level gives them.</summary>
    public static string TermOf(int stars) => stars switch
    {
        3 => $"★★★ {Within(ForThreeStars)}",
        2 => $"★★ {Within(ForTwoStars)}",
        _ => "★",
    };

    static string Within(int seconds) => "≤ " + UtilityClass.SecondsToHoursFormat(seconds);

    public static (int Stars, int Score) ConvertTimeToScore(int seconds) => seconds switch
    {
        < 0 => (0, 100),
        <= ForThreeStars => (3, 20000),
        <= ForTwoStars => (2, 10000),
        _ => (1, 5000),
    };

    // A level's stars only ever rise, and the total grows by what they have risen.
    void SetCurrentLevelScore()
    {
        (star, int score) = ConvertTimeToScore(Game.lastLevelCompletedTime);
        CurrentLevelScoreText.Text = $"{score}";
        if (Manager.FindInChapter(Game.CurrentLevel) is not var (chapter, index)) return;
        starsToCome = Math.Max(0, star - chapter.LevelStars[index]);
        chapter.LevelStars[index] += starsToCome;
        Game.TotalStarCount += starsToCome;
        Manager.SaveGameData();
        Manager.SaveLevelData();
    }

    static void AnalyticsCheck()
    {
        if (Game.LevelsCompleted.Contains(Game.CurrentLevel))
        {
            Log.Info("LevelCompleted");
            UtilityClass.AnalyticsLevelCategoryLevelCompletedEvent(Category, LevelInChapter);
            return;
        }
        Log.Info("First Time LevelCompleted");
        Game.LevelsCompleted.Add(Game.CurrentLevel);
        UtilityClass.AnalyticsLevelCategoryFirstTimeLevelCompletedEvent(Category, LevelInChapter);
    }

    IEnumerator ShowStarAnimPage()
    {
        yield return Wait.Seconds(1);
        for (int i = 0; i < star; i++) Punch(i);
        yield return Wait.Seconds(0.5f);
        starsToCome = 0;
        UpdateStarCount();
        yield return Wait.Seconds(0.8f);
        yield return Uncovered;
        OnRewardCollectedCompleted();
    }

    void Punch(int index) => After(StarGap * index, () =>
    {
        var (hole, light) = (Stars[index], StarLights[index]);
        hole.Shown = true;
        hole.Scale = Vec.Zero;
        light.Shown = true;
        light.Alpha = 0;
        hole.ScaleTo(1, 2).With(Ease.OutElastic);
        light.FadeTo(1, 0.2f).Delay(0.2f);
        PageSounds.Play(starSounds[index].Sound, starSounds[index].Volume);
    });

    void UpdateStarCount() => StarCountText.Text = $"{Game.TotalStarCount - starsToCome}";
}
