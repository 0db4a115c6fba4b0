namespace SoundKit;

/// <summary>Notes as numbers: 60 is middle C, written c4.</summary>
public static class Pitches
{
    public static int Parse(string name)
    {
        int letter = name == "" ? -1 : "c d ef g a b".IndexOf(name[0]);
        if (letter < 0 || name[0] == ' ' || name.Length < 2 || !char.IsAsciiDigit(name[^1]) || name[1..^1] is not ("" or "#" or "b"))
            throw new FormatException($"'{name}' is no note");

        int sharp = name[1..^1] switch { "#" => 1, "b" => -1, _ => 0 };
        return letter + sharp + 12 * (name[^1] - '0' + 1);
    }

    /// <summary>A note without its octave, from 0 (C) to 11 (B).</summary>
    public static int Class(string name) => Parse(name.ToLowerInvariant() + "4") % 12;

    /// <summary>The first note of a class from a floor upwards.</summary>
    public static int Above(int floor, int note) => floor + (note - floor % 12 + 12) % 12;

    public static string Name(int key) => "C C#D D#E F F#G G#A A#B ".Substring(key % 12 * 2, 2).Trim() + (key / 12 - 1);
}
