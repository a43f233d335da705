namespace Zeza.Engine;

/// <summary>One family of the fonts folder: what it is for, which scripts it serves, and its files.</summary>
/// <param name="Scripts">Four-letter names of scripts; letters of others are looked for here only when no family serves them.</param>
/// <param name="Language">Set where several families serve one script, each in the forms of its country.</param>
/// <param name="Scale">Makes faces that are drawn small or large in their square match the others.</param>
/// <param name="Lift">Raises letters that hang low in their line, as a share of their size.</param>
sealed record FontFamily(FontRole Role, string Scripts, string Regular, string? Bold = null, string Language = "", float Scale = 1, float Lift = 0)
{
    public const string Symbols = "Zyyy";

    /// <summary>In the order in which a letter is looked for.</summary>
    public static readonly FontFamily[] All =
    [
        new(FontRole.Title, "Latn Grek Cyrl Zyyy", "PlaypenSans-Bold.ttf"),
        new(FontRole.Title, "Hebr", "PlaypenSansHebrew-Bold.ttf"),
        new(FontRole.Title, "Arab", "Marhey-Bold.ttf", Lift: 0.13f),
        new(FontRole.Title, "Thai", "Mali-Bold.ttf", Scale: 0.9f),
        new(FontRole.Title, "Deva", "Kalam-Bold.ttf"),
        new(FontRole.Title, "Hani Hira Kana", "YuseiMagic-Regular.ttf", Language: "ja", Scale: 1.04f),
        new(FontRole.Title, "Hani", "ZCOOLKuaiLe-Regular.ttf", Language: "zh-Hans", Scale: 1.08f),
        new(FontRole.Title, "Hang", "Jua-Regular.ttf", Language: "ko", Scale: 1.08f),
        new(FontRole.Text, "Latn Grek Cyrl Deva Zyyy", "NotoSans-Regular.ttf", "NotoSans-Bold.ttf"),
        new(FontRole.Text, "Hebr", "NotoSansHebrew-Regular.ttf", "NotoSansHebrew-Bold.ttf"),
        new(FontRole.Text, "Arab", "NotoSansArabic-Regular.ttf", "NotoSansArabic-Bold.ttf"),
        new(FontRole.Text, "Thai", "NotoSansThai-Regular.ttf", "NotoSansThai-Bold.ttf"),
        new(FontRole.Text, "Zyyy", Emoji),
        new(FontRole.Text, "Hani Hira Kana Zyyy", "NotoSansJP-Regular.ttf", Language: "ja"),
        new(FontRole.Text, "Hani Bopo", "NotoSansTC-Regular.ttf", Language: "zh-Hant"),
        new(FontRole.Text, "Hang Hani", "NotoSansKR-Regular.ttf", Language: "ko"),
        new(FontRole.Text, "Hani", "NotoSansSC-Regular.ttf", Language: "zh-Hans"),
    ];

    public const string Emoji = "NotoColorEmoji.ttf";

    public bool Serves(string script) => Scripts.Contains(script, StringComparison.Ordinal);
}
