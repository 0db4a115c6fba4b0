using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Turns a text into syllables of an invented language, which characters speak instead of real words. It works for texts in any language.</summary>
public static class Babble
{
    private const double LettersPerSyllable = 2.7;
    private static readonly int[] _steps = [-5, -3, 0, 2, 4, 7]; // In semitones: the pentatonic scale A B D E F# A. Only questions reach its last note.

    /// <summary>A syllable of the invented language.</summary>
    /// <param name="Time">When the syllable begins, in seconds after the text's beginning.</param>
    /// <param name="Vowel">Which syllable of the voice's file is played, from 0 to 4. The file has five of equal length: a e i o u.</param>
    /// <param name="Speed">Speed at which the syllable is played, which also sets its pitch; 1 is normal.</param>
    public readonly record struct Syllable(double Time, int Vowel, float Speed);

    /// <summary>Chooses the syllables with which a character speaks a text, and tells how long they take together with their pauses, in seconds.</summary>
    /// <param name="pace">Length of a syllable in seconds, when it is played at normal speed.</param>
    public static (List<Syllable> Syllables, double Length) Plan(string text, double pace)
    {
        var syllables = new List<Syllable>();
        double time = 0, letters = 0;
        int before = 2, melody = 2; // Notes of the last two syllables, as indices of _steps.
        bool asks = text.TrimEnd() is [.., '?' or '？' or '؟' or ';']; // The last one is Greek.

        foreach (Rune rune in text.EnumerateRunes())
        {
            if (Rune.IsLetterOrDigit(rune))
            {
                if (letters <= 0)
                {
                    before = melody;
                    melody = Math.Clamp(melody + rune.Value % 5 - 2, 0, 4); // Depends only on the letters, so a text always sounds the same.
                    Say(rune.Value % 5);
                    letters += IsSyllable(rune) ? 1 : LettersPerSyllable;
                }

                letters--;
            }
            else if (!IsInsideWord(rune))
            {
                time += Pause(rune) * pace;
                letters = 0; // The next word begins with a new syllable.
            }
        }

        // A question ends high, and above the syllable before. Which note that is depends on the text, for variety. Anything else ends low.
        if (syllables.Count > 0)
            syllables[^1] = syllables[^1] with { Speed = Speed(asks ? Math.Min(Math.Max(3, before + 1) + syllables.Count % 2, 5) : 0) };
        return (syllables, time);

        void Say(int vowel)
        {
            syllables.Add(new Syllable(time, vowel, Speed(melody)));
            time += pace;
        }
    }

    private static float Speed(int note) => MathF.Pow(2, _steps[note] / 12f);

    private static double Pause(Rune rune) => rune.Value switch
    {
        '.' or '!' or '?' or ':' or '…' or '—' or '。' or '？' or '！' or '؟' => 2,
        ',' or ';' or '–' or '、' or '，' or '،' => 1,
        _ => 0,
    };

    /// <summary>Whether a sign that is no letter can stand within a word: apostrophes, and the marks that some scripts put over and under letters.</summary>
    private static bool IsInsideWord(Rune rune) => rune.Value is '\'' or '’'
        || Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;

    /// <summary>Whether a letter is a whole syllable, as Chinese, Japanese and Korean ones are.</summary>
    private static bool IsSyllable(Rune rune) => rune.Value is >= 0x3040 and < 0xA000 or >= 0xAC00 and < 0xD7A4;
}
