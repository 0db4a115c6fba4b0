using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>A line of a dialogue as scene files write it: <c>Bea #20 (startled): How early?</c></summary>
/// <param name="Who">The speaker's name in the cast.</param>
/// <param name="Mood">How the speaker feels; empty for calm.</param>
/// <param name="Number">Number at the end of the line's text key; empty if the line gets the next one.</param>
internal sealed record PlayLine(string Who, string Mood, string Number, string Words)
{
    private static readonly string[] _moods = ["calm", "glad", "sad", "cross", "startled"];

    /// <summary>Reads a line of a dialogue.</summary>
    /// <param name="into">Receives the mistakes in the line, such as a missing speaker.</param>
    /// <returns>Null if the line names no speaker.</returns>
    public static PlayLine? Read(TextLine line, RecordWriter into)
    {
        if (line.Text.Split(':', 2) is not [string who, string words])
        {
            into.Mistake(line, "nobody says this");
            return null;
        }

        string mood = "", number = "";
        if (who.Split('(', 2) is [string name, string feeling])
            (who, mood) = (name, feeling.TrimEnd(' ', ')'));
        if (who.Split('#', 2) is [string before, string own])
            (who, number) = (before, own.Trim());
        if (!number.All(char.IsAsciiDigit))
            into.Mistake(line, $"#{number} is no number for a key");
        if (mood != "" && !_moods.Contains(mood))
            into.Mistake(line, $"nobody can look {mood}; but {string.Join(", ", _moods)}");
        return new PlayLine(who.Trim(), mood, number, words.Trim());
    }
}
