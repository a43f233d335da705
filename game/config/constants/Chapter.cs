using Orun_Plix;
using Zeza.Engine;
using static UTF.ChaperCategory;
using static UTF.ChapterState;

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

    /// <summary>The effect by which that thing answers a tap: a telephone rings, a wet umbrella drips, and the others knock on the counter.</summary>
    public string ThingSound => Category switch
    {
        EnumLevelCategory.Zeza21 => "phone_buzz",
        EnumLevelCategory.Zeza12 => "water_drop",
        _ => "wood_knock",
    };

    /// <summary>The key of a difficulty among the texts.</summary>
    public static string KeyOf(ChapterState state) => state switch
    {
        Beginner => "Zeza_C_B21",
        Easy => "Zeza_C_B218",
        Intermediate => "Zeza_C_B220",
        _ => "Zeza_C_B20",
    };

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
        // Title, genre, levels, state, first achievement, achievements
        (string, ChaperCategory, int, ChapterState, int, int)[] rows =
        [
            ("One Room Too Many", Detective, 25, Expert, 23, 8),
            ("The Harbour Without a Sea", Adventure, 26, Intermediate, 31, 7),
            ("The Harbour Without a Sea II", Adventure, 24, Easy, 38, 5),
            ("The Icicle Orchestra", Mystery, 19, Expert, 13, 5),
            ("The Icicle Orchestra II", Mystery, 16, Easy, 18, 5),
            ("An Hour for Sale", Fantacy, 25, Intermediate, 0, 7),
            ("Tea With a Scarecrow", Fantacy, 20, Intermediate, 7, 6),
            ("The Tenth Carriage", Thriller, 25, Intermediate, 53, 11),
            ("The Museum Sleeps Badly", Mystery, 20, Intermediate, 64, 12),
            ("An Island Called Monday", Adventure, 25, Easy, 76, 11),
            ("The Perfume of Rain", Detective, 25, Intermediate, 87, 5),
            ("Eleven Umbrellas", Detective, 10, Expert, 92, 4),
            ("Check, Says the Statue", Thriller, 20, Expert, 96, 5),
            ("Where the Circus Sleeps", Fantacy, 10, Beginner, 0, 0),
            ("The Emperor's Left Boot", Historical, 20, Intermediate, 105, 5),
            ("Postcards From the Dry Moon", ScienceFiction, 20, Intermediate, 110, 5),
            ("The Bakery at the End of the Map", Adventure, 15, Beginner, 101, 4),
            ("The Bakery at the End of the Map II", Adventure, 20, Beginner, 0, 0),
            ("The Mapmaker's Mistake", Historical, 10, Intermediate, 0, 0),
            ("A Whistle in the Fog", Thriller, 20, Intermediate, 0, 0),
            ("The Hush of Tollmere", Mystery, 20, Intermediate, 0, 0),
            ("The Snow Globe Post Office", Fantacy, 20, Beginner, 0, 0),
            ("Who Switched Off the Moon", ScienceFiction, 20, Intermediate, 0, 0),
            ("The Prompter's Whisper", Mystery, 20, Intermediate, 0, 0),
            ("Robots Don't Write Letters", ScienceFiction, 20, Intermediate, 0, 0),
            ("One Tomb, Two Tenants", Historical, 20, Intermediate, 0, 0),
            ("The House That Walked Away", Thriller, 20, Expert, 0, 0),
            ("The Tiger on Tram Nine", Adventure, 20, Intermediate, 0, 0),
            ("Tomatoes Below", ScienceFiction, 20, Intermediate, 0, 0),
            ("The Mapmaker's Mistake II", Historical, 10, Intermediate, 0, 0),
            ("The Crow Paid in Gold", Fantacy, 20, Intermediate, 0, 0),
            ("Silence, Please, We Are Robbing", Thriller, 20, Intermediate, 0, 0),
            ("Forty Trunks for the Queen", Historical, 25, Intermediate, 0, 0),
            ("Forty Trunks for the Queen II", Historical, 25, Intermediate, 0, 0),
            ("The Lighthouse Between Two Stars", ScienceFiction, 20, Intermediate, 0, 0),
            ("The Judge of Small Things", Detective, 20, Intermediate, 0, 0),
            ("The Eastbound Guest", Detective, 20, Intermediate, 0, 0),
            ("The Westbound Guest", Detective, 20, Intermediate, 0, 0),
            ("The House That Walked Away", Thriller, 25, Expert, 0, 0),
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
