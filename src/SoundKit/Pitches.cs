namespace SoundKit;

/// <summary>Converts names of notes, such as f#4, to MIDI numbers and back. 60 is c4, middle C.</summary>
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

    /// <summary>
    /// The pitch class, from 0 (C) to 11 (B), of a note without its octave, such as F# or Bb. Throws a <see cref="FormatException"/> for any other text.
    /// </summary>
    public static int Class(string name) => Parse(name.ToLowerInvariant() + "4") % 12;

    /// <summary>The lowest note of a pitch class, from 0 (C) to 11 (B), that isn't below the note "floor". Notes are MIDI numbers.</summary>
    public static int Above(int floor, int pitchClass) => floor + (pitchClass - floor % 12 + 12) % 12;

    public static string Name(int key) => "C C#D D#E F F#G G#A A#B ".Substring(key % 12 * 2, 2).Trim() + (key / 12 - 1);
}
