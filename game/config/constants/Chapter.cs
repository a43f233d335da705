using Orun_Plix;
using Zeza.Engine;

namespace UTF;

/// <summary>How hard a chapter is, as its tile on the main menu says.</summary>
public enum ChapterState { Beginner, Easy, Intermediate, Expert }

/// <summary>The shelves of the main menu; all but the first two hold the chapters of one genre.</summary>
public enum ChaperCategory { Challenge, EarlyAccess, Fantacy, Adventure, Mystery, Detective, Thriller, ScienceFiction, Historical }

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
    public required ChaperCategory Genre { get; init; }
    public required ChapterState State { get; init; }
    public int FirstAchievement { get; init; }
    public int AchievementCount { get; init; }

    /// <summary>The number of the last level before this chapter.</summary>
    public int Offset { get; private init; }

    public int FirstLevel => Offset + 1;
    public int LastLevel => Offset + LevelCount;
    public int Index => (int)Category;

    /// <summary>A chapter is out when its first level is.</summary>
    public bool IsOut => IsLevelOut(FirstLevel);

    /// <summary>Its levels that are out; there may be gaps between them.</summary>
    public IEnumerable<int> LevelsOut => Enumerable.Range(FirstLevel, LevelCount).Where(IsLevelOut);
    public int Released => LevelsOut.Count();

    /// <summary>The key of its title among the texts.</summary>
    public string TitleKey => $"Chapter_{Index + 1}";

    /// <summary>The lost thing that stands for it.</summary>
    public string Thing => $"art/ui/things.svg#thing-{Index + 1}";

    /// <summary>A level is out when the game has its scene: that is known without a network.</summary>
    public static bool IsLevelOut(int level) => Stage.Current.Content.SceneNames.Contains(UtilityClass.GetCurrentSceneName(level));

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

        const ChaperCategory detective = ChaperCategory.Detective, adventure = ChaperCategory.Adventure, mystery = ChaperCategory.Mystery;
        const ChaperCategory thriller = ChaperCategory.Thriller, fantasy = ChaperCategory.Fantacy, future = ChaperCategory.ScienceFiction;
        const ChaperCategory historical = ChaperCategory.Historical;
        // Title, genre, levels, state, first achievement, achievements
        (string, ChaperCategory, int, ChapterState, int, int)[] rows =
        [
            ("One Room Too Many", detective, 25, expert, 23, 8),
            ("The Harbour Without a Sea", adventure, 26, medium, 31, 7),
            ("The Harbour Without a Sea II", adventure, 24, easy, 38, 5),
            ("The Icicle Orchestra", mystery, 19, expert, 13, 5),
            ("The Icicle Orchestra II", mystery, 16, easy, 18, 5),
            ("An Hour for Sale", fantasy, 25, medium, 0, 7),
            ("Tea With a Scarecrow", fantasy, 20, medium, 7, 6),
            ("The Tenth Carriage", thriller, 25, medium, 53, 11),
            ("The Museum Sleeps Badly", mystery, 20, medium, 64, 12),
            ("An Island Called Monday", adventure, 25, easy, 76, 11),
            ("The Perfume of Rain", detective, 25, medium, 87, 5),
            ("Eleven Umbrellas", detective, 10, expert, 92, 4),
            ("Check, Says the Statue", thriller, 20, expert, 96, 5),
            ("Where the Circus Sleeps", fantasy, 10, beginner, 0, 0),
            ("The Emperor's Left Boot", historical, 20, medium, 105, 5),
            ("Postcards From the Dry Moon", future, 20, medium, 110, 5),
            ("The Bakery at the End of the Map", adventure, 15, beginner, 101, 4),
            ("The Bakery at the End of the Map II", adventure, 20, beginner, 0, 0),
            ("The Mapmaker's Mistake", historical, 10, medium, 0, 0),
            ("A Whistle in the Fog", thriller, 20, medium, 0, 0),
            ("The Hush of Tollmere", mystery, 20, medium, 0, 0),
            ("The Snow Globe Post Office", fantasy, 20, beginner, 0, 0),
            ("Who Switched Off the Moon", future, 20, medium, 0, 0),
            ("The Prompter's Whisper", mystery, 20, medium, 0, 0),
            ("Robots Don't Write Letters", future, 20, medium, 0, 0),
            ("One Tomb, Two Tenants", historical, 20, medium, 0, 0),
            ("The House That Walked Away", thriller, 20, expert, 0, 0),
            ("The Tiger on Tram Nine", adventure, 20, medium, 0, 0),
            ("Tomatoes Below", future, 20, medium, 0, 0),
            ("The Mapmaker's Mistake II", historical, 10, medium, 0, 0),
            ("The Crow Paid in Gold", fantasy, 20, medium, 0, 0),
            ("Silence, Please, We Are Robbing", thriller, 20, medium, 0, 0),
            ("Forty Trunks for the Queen", historical, 25, medium, 0, 0),
            ("Forty Trunks for the Queen II", historical, 25, medium, 0, 0),
            ("The Lighthouse Between Two Stars", future, 20, medium, 0, 0),
            ("The Judge of Small Things", detective, 20, medium, 0, 0),
            ("The Eastbound Guest", detective, 20, medium, 0, 0),
            ("The Westbound Guest", detective, 20, medium, 0, 0),
            ("The House That Walked Away", thriller, 25, expert, 0, 0),
        ];

        var chapters = new Chapter[rows.Length];
        var offset = 0;
        for (var i = 0; i < rows.Length; i++)
        {
            var (title, genre, levels, state, achievement, achievements) = rows[i];
            chapters[i] = new Chapter
            {
                Category = (EnumLevelCategory)i, Title = title, Genre = genre, LevelCount = levels, State = state,
                FirstAchievement = achievement, AchievementCount = achievements, Offset = offset,
            };
            offset += levels;
        }
        return chapters;
    }
}
