namespace Orun_Plix;

/// <summary>What the language page says in a language whose texts aren't loaded: its own name, the title and the button.</summary>
public sealed record LanguageWords(string Name, string Language, string Continue)
{
    /// <summary>By the language's number minus 1.</summary>
    public static readonly LanguageWords[] All =
    [
        new("English", "Language", "Continue"),
        new("العربية", "اللغة", "متابعة"),
        new("Français", "Langue", "Continuer"),
        new("Deutsch", "Sprache", "Weiter"),
        new("Ελληνικά", "Γλώσσα", "Συνέχεια"),
        new("Italiano", "Lingua", "Continua"),
        new("Polski", "Język", "Kontynuuj"),
        new("Português", "Idioma", "Continuar"),
        new("Русский", "Язык", "Продолжить"),
        new("Türkçe", "Dil", "Devam et"),
        new("简体中文", "语言", "继续"),
        new("繁體中文", "語言", "繼續"),
        new("Dansk", "Sprog", "Fortsæt"),
        new("日本語", "言語", "続ける"),
        new("한국어", "언어", "계속"),
        new("Bahasa Melayu", "Bahasa", "Teruskan"),
        new("Español", "Idioma", "Continuar"),
        new("Svenska", "Språk", "Fortsätt"),
        new("Tiếng Việt", "Ngôn ngữ", "Tiếp tục"),
        new("Nederlands", "Taal", "Doorgaan"),
        new("Čeština", "Jazyk", "Pokračovat"),
        new("עברית", "שפה", "המשך"),
        new("Bahasa Indonesia", "Bahasa", "Lanjutkan"),
        new("ไทย", "ภาษา", "ดำเนินการต่อ"),
        new("Magyar", "Nyelv", "Folytatás"),
        new("हिन्दी", "भाषा", "जारी रखें"),
    ];
}
