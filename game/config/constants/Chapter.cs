using Orun_Plix;

namespace UTF;

/// <summary>How hard a chapter is, as its tile on the main menu says.</summary>
public enum ChapterState { Beginner, Easy, Intermediate, Expert }

/// <summary>The second part of a story: its levels are labelled from startLevel to endLevel.</summary>
public sealed record ChapterDataPart(EnumLevelCategory levelCategory, int startLevel, int endLevel);

/// <summary>One row of the chapter catalogue, the only source of every level count and range.</summary>
/// <remarks>Levels are numbered through all chapters from 1 to 780, and within each chapter from 1.</remarks>
public sealed class Chapter
{
    /// <summary>All chapters, by index.</summary>
    public static readonly Chapter[] All = Catalogue();

    public EnumLevelCategory Category { get; private init; }
    public required string Title { get; init; }
    public required int LevelCount { get; init; }
    public required int Released { get; init; } // 0: announced only
    public required ChapterState State { get; init; }
    public int FirstAchievement { get; init; }
    public int AchievementCount { get; init; }

    /// <summary>The number of the last level before this chapter.</summary>
    public int Offset { get; private init; }

    public int FirstLevel => Offset + 1;
    public int LastLevel => Offset + LevelCount;
    public int Index => (int)Category;

    /// <summary>The title as reports of events write it; the parts of one story are numbered.</summary>
    public string EventName
    {
        get
        {
            var second = Title.EndsWith(" II");
            var words = new string([.. (second ? Title[..^3] : Title).Where(c => char.IsLetterOrDigit(c) || c == ' ')]).Replace(' ', '_');
            return second ? words + "_2" : Array.Exists(All, c => c.Title == Title + " II") ? words + "_1" : words;
        }
    }

    /// <summary>The chapter with that index, or none.</summary>
    public static Chapter? Find(int index) => index >= 0 && index < All.Length ? All[index] : null;

    /// <summary>The chapter that holds a level, or none.</summary>
    public static Chapter? OfLevel(int level) => Array.Find(All, c => level >= c.FirstLevel && level <= c.LastLevel);

    static Chapter[] Catalogue()
    {
        const ChapterState beginner = ChapterState.Beginner, easy = ChapterState.Easy;
        const ChapterState medium = ChapterState.Intermediate, expert = ChapterState.Expert;

        // Title, levels, released, state, first achievement, achievements
        (string, int, int, ChapterState, int, int)[] rows =
        [
            ("One Room Too Many", 25, 25, expert, 23, 8),
            ("The Harbour Without a Sea", 26, 26, medium, 31, 7),
            ("The Harbour Without a Sea II", 24, 24, easy, 38, 5),
            ("The Icicle Orchestra", 19, 19, expert, 13, 5),
            ("The Icicle Orchestra II", 16, 16, easy, 18, 5),
            ("An Hour for Sale", 25, 25, medium, 0, 7),
            ("Tea With a Scarecrow", 20, 20, medium, 7, 6),
            ("The Tenth Carriage", 25, 25, medium, 53, 11),
            ("The Museum Sleeps Badly", 20, 20, medium, 64, 12),
            ("An Island Called Monday", 25, 25, easy, 76, 11),
            ("The Perfume of Rain", 25, 25, medium, 87, 5),
            ("Eleven Umbrellas", 10, 10, expert, 92, 4),
            ("Check, Says the Statue", 20, 20, expert, 96, 5),
            ("Where the Circus Sleeps", 10, 10, beginner, 0, 0),
            ("The Emperor's Left Boot", 20, 20, medium, 105, 5),
            ("Postcards From the Dry Moon", 20, 20, medium, 110, 5),
            ("The Bakery at the End of the Map", 15, 15, beginner, 101, 4),
            ("The Bakery at the End of the Map II", 20, 20, beginner, 0, 0),
            ("The Mapmaker's Mistake", 10, 10, medium, 0, 0),
            ("A Whistle in the Fog", 20, 20, medium, 0, 0),
            ("The Hush of Tollmere", 20, 20, medium, 0, 0),
            ("The Snow Globe Post Office", 20, 20, beginner, 0, 0),
            ("Who Switched Off the Moon", 20, 20, medium, 0, 0),
            ("The Prompter's Whisper", 20, 20, medium, 0, 0),
            ("Robots Don't Write Letters", 20, 20, medium, 0, 0),
            ("One Tomb, Two Tenants", 20, 20, medium, 0, 0),
            ("The House That Walked Away", 20, 0, expert, 0, 0),
            ("The Tiger on Tram Nine", 20, 20, medium, 0, 0),
            ("Tomatoes Below", 20, 20, medium, 0, 0),
            ("The Mapmaker's Mistake II", 10, 10, medium, 0, 0),
            ("The Crow Paid in Gold", 20, 20, medium, 0, 0),
            ("Silence, Please, We Are Robbing", 20, 16, medium, 0, 0),
            ("Forty Trunks for the Queen", 25, 2, medium, 0, 0),
            ("Forty Trunks for the Queen II", 25, 0, medium, 0, 0),
            ("The Lighthouse Between Two Stars", 20, 7, medium, 0, 0),
            ("The Judge of Small Things", 20, 5, medium, 0, 0),
            ("The Eastbound Guest", 20, 4, medium, 0, 0),
            ("The Westbound Guest", 20, 0, medium, 0, 0),
            ("The House That Walked Away", 25, 25, expert, 0, 0),
        ];

        var chapters = new Chapter[rows.Length];
        var offset = 0;
        for (var i = 0; i < rows.Length; i++)
        {
            var (title, levels, released, state, achievement, achievements) = rows[i];
            chapters[i] = new Chapter
            {
                Category = (EnumLevelCategory)i, Title = title, LevelCount = levels, Released = released, State = state,
                FirstAchievement = achievement, AchievementCount = achievements, Offset = offset,
            };
            offset += levels;
        }
        return chapters;
    }
}
