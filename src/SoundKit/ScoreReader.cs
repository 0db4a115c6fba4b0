using Engine.SceneFiles;

namespace SoundKit;

/// <summary>Reads the text files that describe music, effects and voices.</summary>
public sealed class ScoreReader
{
    private const double Strum = 0.014; // Seconds between the notes of a chord such as d4+a4, as on a strummed guitar.
    private const int DefaultFloor = 60; // Middle C. See PitchOf.

    private readonly Dictionary<string, Instrument> _instruments;
    private readonly Score _score;

    private ScoreReader(string name, Dictionary<string, Instrument> instruments) =>
        (_score, _instruments) = (new Score { Name = name }, instruments);

    private sealed record Bar(TextLine Line, string Text);

    /// <summary>
    /// Reads a music file: settings such as "key D major" and "tempo 96", then the chords and the parts, each followed by bars such as "| a4 - d5 | e5 |". A
    /// line "players whistle horn" makes two pieces of the file: one in which the whistle plays the part called "player", and one in which the horn does.
    /// </summary>
    /// <param name="instruments">All instruments by their names, such as "whistle".</param>
    public static Score[] Music(string path, Dictionary<string, Instrument> instruments)
    {
        const string Players = "players ", Player = "part player";
        TextLine[] lines = [.. TextLine.Read(path)];
        string name = Path.GetFileNameWithoutExtension(path);
        if (Array.Find(lines, line => line.Text.StartsWith(Players, StringComparison.Ordinal)) is not { } players)
            return [Music(name, lines, instruments)];
        return [.. TextLine.Words(players.Text)[1..].Select(player =>
            Music($"{name}-{player}", [.. lines.Where(line => line != players).Select(line => line with { Text = line.Text.Replace(Player, $"part {player}", StringComparison.Ordinal) })], instruments))];
    }

    /// <summary>
    /// Reads a file such as effects.txt. An unindented line has an effect's name, its length in seconds and its settings, such as "page 0.36 loud -23"; each
    /// indented line below it is what one instrument plays, such as "air gain -8 | a4 d5 |".
    /// </summary>
    /// <param name="settings">Settings that hold for all effects of the file, such as "loops room 0 1": they are played in a loop, and have no echo.</param>
    public static List<Score> Effects(string path, Dictionary<string, Instrument> instruments, string settings = "")
    {
        var effects = new List<ScoreReader>();
        var faults = new Faults();
        foreach (TextLine line in TextLine.Read(path))
        {
            faults.Try(() => line.Try(() =>
            {
                if (!char.IsWhiteSpace(line.Text[0]))
                    effects.Add(Effect(TextLine.Words(line.Text), instruments, settings));
                else if (effects.Count == 0)
                    throw new FormatException("this belongs to no effect");
                else
                    effects[^1].AddPart(TextLine.Words(line.Text.Split('|')[0]), [new Bar(line, string.Join(' ', Bars(line).Select(bar => $"({bar.Text})")))]);
                effects[^1]._score.Text.Add(line.Text);
                return effects;
            }));
        }

        faults.ThrowIfAny();
        return [.. effects.Select(reader => reader._score)];
    }

    private static Score Music(string name, TextLine[] lines, Dictionary<string, Instrument> instruments)
    {
        var reader = new ScoreReader(name, instruments);
        reader._score.Loops = true;
        reader.ReadMusic(lines);
        return reader._score;
    }

    private static ScoreReader Effect(string[] words, Dictionary<string, Instrument> instruments, string settings)
    {
        if (words.Length < 2)
            throw new FormatException($"'{words[0]}' needs its length in seconds");

        var reader = new ScoreReader(words[0], instruments);
        reader._score.Bar = reader._score.Length = TextLine.Value(words[1]);
        reader.Set(TextLine.Words(settings));
        reader.Set(words[2..]);
        reader._score.Text.Add(settings);
        return reader;
    }

    private void ReadMusic(TextLine[] lines)
    {
        var parts = new List<(TextLine Line, string[] Head, List<Bar> Bars)>();
        double tempo = 100, beats = 4;
        foreach (TextLine line in lines)
        {
            _score.Text.Add(line.Text);
            string[] words = TextLine.Words(line.Text.Split('|')[0]);
            line.Try(() =>
            {
                switch (words)
                {
                    case ["chords" or "part", ..]: parts.Add((line, words, [])); break;
                    case ["tempo", var number]: tempo = TextLine.Value(number); break;
                    case ["beats", var number]: beats = TextLine.Value(number); break;
                    default: Set(words); break;
                }

                if (!line.Text.Contains('|'))
                    return;
                if (parts.Count == 0)
                    throw new FormatException("bars must stand below a line that begins with 'chords' or 'part'");
                parts[^1].Bars.AddRange(Bars(line));
            });
        }

        if (parts.Find(part => part.Head[0] == "chords").Bars is not { Count: > 0 } chords)
            throw new FormatException($"{lines.FirstOrDefault()?.File}: a piece needs its chords");

        _score.Bar = 60 / tempo * beats;
        _score.Length = _score.Bar * chords.Count;
        Read(chords, (start, _, word) => _score.Chords.Add((start, Chord.Parse(word))));
        foreach ((TextLine line, string[] head, List<Bar> bars) in parts.Where(part => part.Head[0] == "part"))
            line.Try(() => AddPart(head[1..], bars));
    }

    private void Set(string[] words)
    {
        var left = new Queue<string>(words);
        while (left.TryDequeue(out string? setting))
        {
            switch (setting)
            {
                case "key": _score.Scale = Scales.Parse(Next(), Next()); break;
                case "room": _score.Reverb = (TextLine.Value(Next()), TextLine.Value(Next())); break;
                case "loud": _score.Loudness = TextLine.Value(Next()); break;
                case "loops": _score.Loops = true; break;
                case "ends": _score.Loops = false; break;
                default: throw new FormatException($"unknown setting '{setting}'");
            }

            string Next() => left.TryDequeue(out string? value) ? value : throw new FormatException($"'{setting}' needs another value");
        }
    }

    private void AddPart(string[] head, List<Bar> bars)
    {
        if (head.Length == 0 || !_instruments.TryGetValue(head[0], out Instrument? instrument))
            throw new FormatException($"there is no instrument '{head.FirstOrDefault()}'{Spelling.Hint(head.FirstOrDefault() ?? "", _instruments.Keys)}");

        var settings = new Dictionary<string, string>();
        foreach (string[] pair in head.Skip(1).Chunk(2))
        {
            if (!settings.TryAdd(pair[0], pair[^1]))
                throw new FormatException($"'{pair[0]}' is set twice");
        }

        float Setting(string name, float otherwise) => settings.Remove(name, out string? value) ? TextLine.Value(value) : otherwise;

        int floor = settings.Remove("from", out string? from) ? Pitches.Parse(from) : DefaultFloor;
        var part = new Part(instrument, (int)Setting("layer", 1), Setting("gain", 0), Setting("pan", 0), []);
        if (settings.Count > 0)
            throw new FormatException($"unknown setting '{settings.Keys.First()}'");

        int length = (int)Math.Round(_score.Length / _score.Bar);
        if (bars.Count == 0 || length % bars.Count != 0)
            throw new FormatException($"the {bars.Count} bars of {head[0]} don't fit into {length}");

        // A part that is shorter than the piece, such as a bass figure, is repeated to its end.
        bars = [.. Enumerable.Repeat(bars, length / bars.Count).SelectMany(round => round)];
        Read(bars, (start, length, word) => AddNotes(part.Notes, start, length, word, floor));
        _score.Parts.Add(part);
    }

    /// <summary>
    /// Reads the notes of bars. They share their bar equally, and (a b) takes up the time of one note. A "-" makes the note before it longer, and a "." is a
    /// rest.
    /// </summary>
    /// <param name="add">Called for each note with its start and length in seconds, and its text.</param>
    private void Read(List<Bar> bars, Action<double, double, string> add)
    {
        (TextLine Line, double Start, double Length, string Word)? held = null;
        for (int i = 0; i < bars.Count; i++)
        {
            TextLine line = bars[i].Line;
            line.Try(() => Divide(line, TextLine.Words(bars[i].Text.Replace("(", " ( ").Replace(")", " ) ")), i * _score.Bar, _score.Bar));
        }

        Finish();

        void Divide(TextLine line, string[] words, double start, double length)
        {
            List<string[]> places = Places(words);
            double each = length / places.Count;
            for (int i = 0; i < places.Count; i++)
            {
                if (places[i].Length > 1)
                    Divide(line, places[i][1..^1], start + i * each, each);
                else
                    Place(line, places[i][0], start + i * each, each);
            }
        }

        void Place(TextLine line, string word, double start, double length)
        {
            if (word == "-")
            {
                held = held is { } note ? note with { Length = note.Length + length } : null;
                return;
            }

            Finish();
            held = word == "." ? null : (line, start, length, word);
        }

        void Finish()
        {
            if (held is { } note)
                note.Line.Try(() => add(note.Start, note.Length, note.Word));
            held = null;
        }
    }

    /// <summary>
    /// Splits the words of one bar, or of one bracket, into groups: a word alone, or all from "(" to its ")". The groups divide the time of that bar or bracket
    /// equally.
    /// </summary>
    private static List<string[]> Places(string[] words)
    {
        var places = new List<string[]>();
        for (int at = 0; at < words.Length; at++)
        {
            int from = at;
            for (int depth = words[at] == "(" ? 1 : 0; depth > 0;)
            {
                if (++at == words.Length)
                    throw new FormatException("a ) is missing");
                depth += words[at] switch { "(" => 1, ")" => -1, _ => 0 };
            }

            places.Add(words[from..(at + 1)]);
        }

        return places;
    }

    private void AddNotes(List<Note> notes, double start, double length, string word, int floor)
    {
        float force = word.EndsWith('!') ? 1 : word.EndsWith('?') ? 0.5f : start % _score.Bar < 0.001 ? 0.85f : 0.75f;
        string[] halves = word.TrimEnd('!', '?').Split(':');
        if (halves.Length > 1 && halves[1].Any(vowel => !Synth.Knows(vowel)))
            throw new FormatException($"'{halves[1]}' can't be sung: vowels are a, e, i, o and u, and m is hummed");

        string[] strings = halves[0].Split('+');
        for (int i = 0; i < strings.Length; i++)
        {
            float[] path = [.. strings[i].Split('>').Select(name => (float)PitchOf(name, start, floor))];
            notes.Add(new Note(start + i * Strum, Math.Max(length - i * Strum, Strum), path, halves.Length > 1 ? halves[1] : "", force, strings[i] == "x"));
        }
    }

    /// <summary>
    /// Converts a word to the MIDI number of a pitch. It can be a note's name such as f#4, "x" for the floor, or a note of the present chord: "r" is its bass,
    /// "v" its fifth, and 1 2 3… are its notes from the floor upwards.
    /// </summary>
    /// <param name="time">When the note begins, in seconds. It decides which chord is the present one.</param>
    /// <param name="floor">The pitch that the part's setting "from" names. Notes of the chord are never below it.</param>
    private int PitchOf(string name, double time, int floor) => name switch
    {
        "x" => floor,
        "r" => Pitches.Above(floor, _score.ChordAt(time).Bass),
        "v" => Pitches.Above(floor, _score.ChordAt(time).Notes[2]),
        [>= '1' and <= '9'] => Enumerable.Range(floor, 60).Where(key => _score.ChordAt(time).Notes.Contains(key % 12)).ElementAt(name[0] - '1'),
        _ => Pitches.Parse(name),
    };

    /// <summary>Reads the bars of a line: "| a | b | x2" are the bars a, b, a, b, and "%" repeats the bar before.</summary>
    private static IEnumerable<Bar> Bars(TextLine line)
    {
        string[] pieces = line.Text.Split('|', StringSplitOptions.TrimEntries)[1..];
        if (pieces.Length > 0 && pieces[^1] is not ("" or ['x', >= '1' and <= '9', ..]))
            throw new FormatException($"the last bar needs a | behind '{pieces[^1]}'");
        int times = pieces.Length > 0 && pieces[^1] != "" ? (int)TextLine.Value(pieces[^1][1..]) : 1;
        var bars = new List<Bar>();
        foreach (string piece in pieces.SkipLast(1))
            bars.Add(piece != "%" ? new Bar(line, piece) : bars.Count > 0 ? bars[^1] : throw new FormatException("% repeats a bar of the same line"));

        return Enumerable.Repeat(bars, times).SelectMany(bar => bar);
    }
}
