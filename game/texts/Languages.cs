namespace Orun_Plix;

/// <summary>The languages of the game; records keep their number from 1.</summary>
public enum Languages
{
    ENGLISH, ARABIC, FRENCH, GERMAN, GREEK, ITALIAN, POLISH, PORTUGUESE, RUSSIAN, TURKISH, CHINESE_SIMPLIFIED, CHINESE_TRADITIONAL,
    DANISH, JAPANESE, KOREAN, MALAY, SPANISH, SWEDISH, VIETNAMESE, DUTCH, CZECH, HEBREW, INDONESIAN, THAI, HUNGARIAN, HINDI,
}

/// <summary>How the rest of the world calls the languages.</summary>
public static class LanguageTags
{
    static readonly string[] tags =
    [
        "en", "ar", "fr", "de", "el", "it", "pl", "pt", "ru", "tr", "zh-Hans", "zh-Hant",
        "da", "ja", "ko", "ms", "es", "sv", "vi", "nl", "cs", "he", "id", "th", "hu", "hi",
    ];

    /// <summary>The language as in "ja" or "zh-Hant".</summary>
    public static string Tag(this Languages language) => tags[(int)language];

    /// <summary>The language that a tag such as "pt-BR" asks for; English, if the game doesn't speak it.</summary>
    public static Languages Find(string tag) => Spoken(tag) ?? Languages.ENGLISH;

    /// <summary>The same, but none if the game doesn't speak it.</summary>
    public static Languages? Spoken(string tag) => tag switch
    {
        "zh-TW" or "zh-HK" or "zh-MO" => Languages.CHINESE_TRADITIONAL,
        _ when tag.StartsWith("zh-Hant", StringComparison.Ordinal) => Languages.CHINESE_TRADITIONAL,
        _ when Array.IndexOf(tags, tag) is >= 0 and var exact => (Languages)exact,
        _ => Array.FindIndex(tags, known => known.Split('-')[0] == tag.Split('-')[0]) is >= 0 and var near ? (Languages)near : null,
    };
}
