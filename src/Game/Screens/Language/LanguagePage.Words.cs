namespace Korb_Mirel;

/// <summary>The page's own words: they are shown in a language before its texts are loaded.</summary>
public sealed partial class LanguagePage
{
    private static readonly (string Title, string Button)[] _words =
    [
        ("Language", "Continue"),
        ("لغة", "يكمل"),
        ("Langue", "Continuer"),
        ("Sprache", "Weitermachen"),
        ("Γλώσσα", "Να συνεχίσει"),
        ("Lingua", "Continua"),
        ("Język", "Kontynuować"),
        ("Linguagem", "Continuar"),
        ("Язык", "Продолжать"),
        ("Dil", "Devam etmek"),
        ("语言", "继续"),
        ("語言", "繼續"),
        ("Sprog", "Blive ved"),
        ("言語", "続く"),
        ("언어", "계속하다"),
        ("Bahasa", "teruskan"),
        ("Idioma", "Continuar"),
        ("Språk", "Fortsätta"),
        ("Ngôn ngữ", "Tiếp tục"),
        ("Taal", "Doorgaan"),
        ("Jazyk", "Pokračovat"),
        ("שפה", "לְהַמשִׁיך"),
        ("Bahasa", "Melanjutkan"),
        ("ภาษา", "ดำเนินการต่อ"),
        ("Nyelv", "Folytatni"),
        ("भाषा", "जारी रखना"),
    ];

    private static (string Title, string Button) WordsOf(int number) => _words.ElementAtOrDefault(number - 1) is { Title: not null } words ? words : _words[0];
}
