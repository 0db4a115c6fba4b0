using System.Text;
using Topten.RichTextKit;

namespace Engine;

/// <summary>Marks in texts where lines may or must not end, in cases that the text library doesn't know.</summary>
internal static class LineBreaks
{
    private const int ShortPart = 3; // So few letters before a hyphen aren't left at the end of a line: sea-horse.
    private const char Hyphen = '-', BoundHyphen = '\u2011';
    private const char MayBreak = '\u200b', MustNotBreak = '\u2060', BoundBlank = '\u00a0';

    /// <summary>Signs with which no line may begin.</summary>
    private const string Closing = ".,:;!?…)、。，．：；！？）」』";

    /// <summary>
    /// Thai words in which no line may end before the vowel, although <see cref="Prepare"/> usually allows that; and the vowel's index. In the list below, a
    /// bar stands before it.
    /// </summary>
    private static readonly (string Word, int Vowel)[] _thaiWords =
    [
        .. """
            ทะ|เล อะ|ไร อย่าง|ไร เท่า|ไร เมื่อ|ไร ชั่ว|โมง กุญ|แจ ตะ|เกียง ตะ|แคง กระ|เป๋า กระ|โดด กระ|โดง กำ|แพง สำ|แดง สำ|เร็จ คะ|แนน
            ประ|โยค ประ|เทศ พิ|เศษ ขอ|โทษ รอง|เท้า ถุง|เท้า น้ำ|เงิน หัว|ใจ คำ|ใบ้ ผล|ไม้ ต้น|ไม้ ปลา|ไหล ฮัล|โหล ดาวน์|โหลด
            """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(word => (word.Replace("|", ""), word.IndexOf('|'))),
    ];

    /// <summary>
    /// Returns the text with invisible characters that allow or forbid the end of a line; some of its blanks and hyphens become ones that don't break. Thai has
    /// no blanks between words: there, lines can end before vowels that are written before their consonant, because these begin a syllable. Korean lines can't
    /// end within words. Japanese lines can end between hiragana and a character of another kind, where mostly a new word begins.
    /// </summary>
    public static string Prepare(string text)
    {
        text = BindShortParts(BindBlanks(text));
        bool isJapanese = text.AsSpan().ContainsAnyInRange('\u3041', '\u30ff');
        if (!isJapanese && !text.AsSpan().ContainsAnyInRange('\u0e40', '\u0e44') && !text.AsSpan().ContainsAnyInRange('\uac00', '\ud7a3'))
            return text;
        var result = new StringBuilder(text.Length * 2);
        for (int i = 0; i < text.Length; i++)
        {
            if (i > 0 && text[i] is >= '\u0e40' and <= '\u0e44' && IsThai(text[i - 1]) && !IsWithinThaiWord(text, i))
                result.Append(MayBreak);
            if (i > 0 && IsInKoreanWord(text[i - 1], text[i]))
                result.Append(MustNotBreak);
            if (isJapanese && i > 0 && IsInJapaneseWord(text[i - 1], text[i]))
                result.Append(MustNotBreak);
            result.Append(text[i]);
        }

        return result.ToString();
    }

    /// <summary>Whether any line ends within a word, because the word is too long for the line.</summary>
    public static bool HasBrokenWord(TextBlock block)
    {
        for (int i = 1; i < block.Lines.Count; i++)
        {
            TextLine line = block.Lines[i], before = block.Lines[i - 1];
            if (line.Runs.Count > 0 && before.Runs.Count > 0 && IsWithinWord(Letter(block, line.Start - 1), Letter(block, line.Start)))
                return true;
        }

        return false;
    }

    public static bool HasRightToLeft(string text) => text.AsSpan().ContainsAnyInRange('\u0590', '\u08ff')
        || text.AsSpan().ContainsAnyInRange('\ufb1d', '\ufefc');

    /// <summary>Number of code points in a text, in which the text library counts.</summary>
    public static int CountCodePoints(ReadOnlySpan<char> text)
    {
        int letters = 0;
        foreach (char unit in text)
            letters += char.IsLowSurrogate(unit) ? 0 : 1;
        return letters;
    }

    /// <summary>Keeps lines from ending at the blanks that French has beside quotation marks and before other signs, and Thai before a repeat sign.</summary>
    private static string BindBlanks(string text)
    {
        char[]? bound = null;
        for (int i = text.IndexOf(' '); i >= 0 && i < text.Length - 1; i = text.IndexOf(' ', i + 1))
        {
            if (IsBound(text, i))
                (bound ??= text.ToCharArray())[i] = BoundBlank;
        }

        return bound == null ? text : new string(bound);
    }

    /// <summary>Whether no line may end at this blank. Danish uses » to open and « to close, so what stands on the other side of the mark decides.</summary>
    private static bool IsBound(string text, int blank) => text[blank + 1] switch
    {
        '!' or '?' or ':' or ';' or '%' or '\u0e46' => true,
        '»' => blank + 2 == text.Length || !char.IsLetterOrDigit(text[blank + 2]),
        _ => blank > 0 && text[blank - 1] == '«' && (blank == 1 || !(char.IsLetterOrDigit(text[blank - 2]) || char.IsPunctuation(text[blank - 2]))),
    };

    private static string BindShortParts(string text)
    {
        char[]? bound = null;
        for (int i = text.IndexOf(Hyphen); i >= 0 && i < text.Length - 1; i = text.IndexOf(Hyphen, i + 1))
        {
            int start = i;
            while (start > 0 && char.IsLetter(text[start - 1]))
                start--;
            if (i - start is > 0 and <= ShortPart && char.IsLetter(text[i + 1]))
                (bound ??= text.ToCharArray())[i] = BoundHyphen;
        }

        return bound == null ? text : new string(bound);
    }

    private static Rune Letter(TextBlock block, int index)
    {
        FontRun run = block.FontRuns[block.FindFontRunForCodePointIndex(index)];
        return new Rune(run.CodePoints[index - run.Start]);
    }

    private static bool IsWithinWord(Rune before, Rune letter) =>
        before.Value == MustNotBreak || letter.Value == MustNotBreak
            || (letter.IsBmp && Closing.Contains((char)letter.Value)) || (IsInWord(before) && IsInWord(letter));

    /// <summary>
    /// Whether the letter belongs to a word that no line may break. False for Chinese, Japanese and Korean letters: lines can end between these, except where
    /// <see cref="Prepare"/> forbids it.
    /// </summary>
    private static bool IsInWord(Rune letter) => letter.Value is '\'' or '\u2019'
        || (letter.Value < 0x1100 && (Rune.IsLetter(letter) || Rune.GetUnicodeCategory(letter) == System.Globalization.UnicodeCategory.NonSpacingMark));

    private static bool IsInJapaneseWord(char before, char letter) =>
        IsJapanese(before) && IsJapanese(letter) && (!IsHiragana(before) || IsHiragana(letter));

    private static bool IsJapanese(char letter) => letter is >= '\u3041' and <= '\u30ff' or >= '\u4e00' and <= '\u9fff';

    private static bool IsHiragana(char letter) => letter is >= '\u3041' and <= '\u309f';

    /// <summary>Whether two letters belong to one Korean word. It can also have digits and Latin letters, as in 15일.</summary>
    private static bool IsInKoreanWord(char before, char letter) =>
        (IsKorean(before) && char.IsLetterOrDigit(letter)) || (IsKorean(letter) && char.IsLetterOrDigit(before));

    private static bool IsKorean(char letter) => letter is >= '\uac00' and <= '\ud7a3';

    private static bool IsWithinThaiWord(string text, int vowel) => Array.Exists(_thaiWords, known =>
        vowel >= known.Vowel && string.CompareOrdinal(text, vowel - known.Vowel, known.Word, 0, known.Word.Length) == 0);

    private static bool IsThai(char letter) => letter is >= '\u0e01' and <= '\u0e4e' and not (>= '\u0e40' and <= '\u0e44');
}
