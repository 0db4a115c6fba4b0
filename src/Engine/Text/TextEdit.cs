using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>The text, caret and selection of an <see cref="InputField"/>. Positions count UTF-16 units, and never lie within a letter.</summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";
    public int Caret { get; private set; }

    /// <summary>
    /// Index of the other end of the selection, which stays in place while the caret moves to select. Equal to <see cref="Caret"/> if nothing is selected.
    /// </summary>
    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => Text[Start..End];

    /// <summary>Largest number of letters, as a reader counts them; 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>Returns whether a letter may be written; null for all.</summary>
    public Func<Rune, bool>? Filter { get; set; }

    public void Set(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    /// <summary>
    /// Replaces the selection by a text, or by as much of it as <see cref="Filter"/> and <see cref="Limit"/> allow. If they allow nothing of it, the selection
    /// stays.
    /// </summary>
    /// <returns>Whether <see cref="Limit"/> has cut nothing off.</returns>
    public bool Write(string text)
    {
        int room = Limit <= 0 ? int.MaxValue : Limit - Count(Text) + Count(Selected);
        string allowed = Clean(text), fitting = Cut(allowed, room);
        if (fitting == "" && text != "")
            return allowed == "";
        int at = Start;
        Text = Text[..at] + fitting + Text[End..];
        Caret = Anchor = at + fitting.Length;
        return fitting == allowed;
    }

    /// <summary>Deletes the selection. If there is none, deletes the letter beside the caret.</summary>
    /// <param name="forward">Whether to delete what comes after the caret, not before it.</param>
    /// <param name="word">Whether to delete up to the word's end or beginning, not only a letter.</param>
    public void Delete(bool forward, bool word)
    {
        if (Caret == Anchor)
            Anchor = NextPosition(Caret, forward, word);
        int at = Start;
        Text = Text[..at] + Text[End..];
        Caret = Anchor = at;
    }

    /// <summary>Moves the caret by a letter or a word. If it would leave a selection by a letter, it only goes to that end of the selection.</summary>
    /// <param name="forward">Whether to move towards the end of the text, not towards its beginning.</param>
    /// <param name="word">Whether to move by a word, not by a letter.</param>
    /// <param name="select">Whether to select what the caret passes.</param>
    public void Move(bool forward, bool word, bool select)
    {
        bool leavesSelection = !select && Caret != Anchor && !word;
        MoveTo(leavesSelection ? (forward ? End : Start) : NextPosition(Caret, forward, word), select);
    }

    public void MoveTo(int place, bool select)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!select)
            Anchor = Caret;
    }

    public void SelectAll() => (Anchor, Caret) = (0, Text.Length);

    public void SelectWord()
    {
        MoveTo(NextPosition(Math.Min(Caret + 1, Text.Length), false, true), false);
        int end = Caret;
        while (end < Text.Length && !char.IsWhiteSpace(Text[end]))
            end++;
        MoveTo(end, true);
    }

    private int NextPosition(int place, bool forward, bool word)
    {
        if (!word)
            return NextLetter(place, forward);
        while (CharacterBeside(place, forward) is { } gap && char.IsWhiteSpace(gap))
            place = NextLetter(place, forward);
        while (CharacterBeside(place, forward) is { } letter && !char.IsWhiteSpace(letter))
            place = NextLetter(place, forward);
        return place;
    }

    private char? CharacterBeside(int place, bool forward)
    {
        int i = forward ? place : place - 1;
        return i >= 0 && i < Text.Length ? Text[i] : null;
    }

    /// <summary>
    /// The position on the other side of the next or the previous letter; the same position if there is none. Accents belong to their letter.
    /// </summary>
    private int NextLetter(int place, bool forward)
    {
        if (forward)
            return place + StringInfo.GetNextTextElementLength(Text, place);
        int at = 0;
        for (int next = 0; next < place; next += StringInfo.GetNextTextElementLength(Text, next))
            at = next;
        return at;
    }

    private string Clean(string text)
    {
        var clean = new StringBuilder(text.Length);
        foreach (Rune rune in text.ReplaceLineEndings(" ").EnumerateRunes())
        {
            if (!Rune.IsControl(rune) && Filter?.Invoke(rune) != false)
                clean.Append(rune.ToString());
        }

        return clean.ToString();
    }

    private static int Count(string text) => new StringInfo(text).LengthInTextElements;

    private static string Cut(string text, int letters)
    {
        int end = 0;
        for (; letters > 0 && end < text.Length; letters--)
            end += StringInfo.GetNextTextElementLength(text, end);
        return text[..end];
    }
}
