namespace Korb_Mirel;

// The title and the button of the page with the languages, written in each language, in the order of Languages. They are needed before that language's texts
// are loaded.
public sealed partial class LanguagePage
{
    private static readonly (string Title, string Button)[] _words =
    [
        ("Language", "Continue"),
        ("لغة", "متابعة"),
        ("Langue", "Continuer"),
        ("Sprache", "Weiter"),
        ("Γλώσσα", "Συνέχεια"),
        ("Lingua", "Continua"),
        ("Język", "Dalej"),
        ("Idioma", "Continuar"),
        ("Язык", "Продолжить"),
        ("Dil", "Devam"),
        ("语言", "继续"),
        ("語言", "繼續"),
        ("Sprog", "Fortsæt"),
        ("言語", "続ける"),
        ("언어", "계속"),
        ("Bahasa", "Teruskan"),
        ("Idioma", "Continuar"),
        ("Språk", "Fortsätt"),
        ("Ngôn ngữ", "Tiếp tục"),
        ("Taal", "Doorgaan"),
        ("Jazyk", "Pokračovat"),
        ("שפה", "המשך"),
        ("Bahasa", "Lanjut"),
        ("ภาษา", "ต่อไป"),
        ("Nyelv", "Tovább"),
        ("भाषा", "जारी रखें"),
    ];

    /// <summary>Returns the page's title and the text of its button in a language; in English if the language is unknown.</summary>
    /// <param name="number">The language's number, counted from 1.</param>
    private static (string Title, string Button) WordsOf(int number) => _words.ElementAtOrDefault(number - 1) is { Title: not null } words ? words : _words[0];
}
