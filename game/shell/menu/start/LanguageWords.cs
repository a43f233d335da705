namespace Orun_Plix;

/// <summary>What the language page says in a language whose texts aren't loaded: its own name, the title and the button.</summary>
public sealed record LanguageWords(string Name, string Language, string Continue)
{
    /// <summary>By the language's number minus 1.</summary>
    public static readonly LanguageWords[] All =
    [
        new("English", "Language", "Continue"),
        new("العربية", "لغة", "يكمل"),
        new("Français", "Langue", "Continuer"),
        new("Deutsch", "Sprache", "Weitermachen"),
        new("Ελληνικά", "Γλώσσα", "Να συνεχίσει"),
        new("Italiano", "Lingua", "Continua"),
        new("Polski", "Język", "Kontynuować"),
        new("Português", "Linguagem", "Continuar"),
        new("Русский", "Язык", "Продолжать"),
        new("Türkçe", "Dil", "Devam etmek"),
        new("简体中文", "语言", "继续"),
        new("繁體中文", "語言", "繼續"),
        new("Dansk", "Sprog", "Blive ved"),
        new("日本語", "言語", "続く"),
        new("한국어", "언어", "계속하다"),
        new("Bahasa Melayu", "Bahasa", "teruskan"),
        new("Español", "Idioma", "Continuar"),
        new("Svenska", "Språk", "Fortsätta"),
        new("Tiếng Việt", "Ngôn ngữ", "Tiếp tục"),
        new("Nederlands", "Taal", "Doorgaan"),
        new("Čeština", "Jazyk", "Pokračovat"),
        new("עברית", "שפה", "לְהַמשִׁיך"),
        new("Bahasa Indonesia", "Bahasa", "Melanjutkan"),
        new("ไทย", "ภาษา", "ดำเนินการต่อ"),
        new("Magyar", "Nyelv", "Folytatni"),
        new("हिन्दी", "भाषा", "जारी रखना"),
    ];
}
