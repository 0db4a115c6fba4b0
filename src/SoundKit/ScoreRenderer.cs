namespace SoundKit;

/// <summary>Makes sound of scores.</summary>
public static class ScoreRenderer
{
    private const double Tail = 6; // Seconds that are added for the last notes to fade.
    private const float HighestPeak = 0.7f; // -3 dB.

    /// <summary>Renders a score at its final loudness. Returns a track for each layer, that is, for the instruments that go into one sound file.</summary>
    public static Track[] Render(Score score)
    {
        Part[][] parts = [.. score.Parts.GroupBy(part => part.Layer).OrderBy(layer => layer.Key).Select(layer => layer.ToArray())];
        var layers = new Track[parts.Length];
        Parallel.For(0, parts.Length, i => // Not AsParallel, which would wait for free cores, while other pieces wait for this one.
        {
            var track = new Track(score.Length + (score.Loops ? 0 : Tail), score.Loops);
            foreach (Part part in parts[i])
                Render(part, track);
            Reverb.Apply(track, score.Reverb.Wet, score.Reverb.Seconds);
            layers[i] = track;
        });

        Normalize(score, layers);
        if (!score.Loops)
            layers.Single().Trim();
        return layers;
    }

    /// <summary>Adds a part to a track, with small irregularities, as if a person played it.</summary>
    public static void Render(Part part, Track track)
    {
        var random = new Random(part.Notes.Count); // A fixed seed: the same text must always give the same file.
        ILookup<double, float> pitches = part.Notes.ToLookup(note => Math.Round(note.Start, 3), note => note.Path[0]);
        float middle = part.Notes.Select(note => note.Path[0]).DefaultIfEmpty().Average();
        foreach (Note note in part.Notes)
        {
            // Legato: if another pitch follows without a rest, a note is held until that has come in.
            float[] next = [.. pitches[Math.Round(note.Start + note.Length, 3)]];
            float overlap = next.Length > 0 && !next.Contains(note.Path[^1]) ? part.Instrument.Attack / 2 : 0;

            // Notes come up to 8 ms late. Higher ones are a little louder, and those before a rest a little softer.
            double late = random.NextDouble() * 0.008;
            float force = note.Force * (0.94f + 0.12f * random.NextSingle()) * MathF.Pow(1.02f, note.Path[0] - middle) * (next.Length > 0 ? 1 : 0.94f);
            Synth.Play(part.Instrument, note with { Start = note.Start + late, Length = note.Length + overlap, Force = force }, track, MathF.Pow(10, part.Gain / 20), part.Pan, random);
        }
    }

    /// <summary>Returns a new track in which all layers, which are equally long, sound together.</summary>
    public static Track Mix(Track[] layers)
    {
        var sum = new Track(layers[0].Seconds, layers[0].Loops);
        foreach (Track layer in layers)
            sum.Add(layer);
        return sum;
    }

    /// <summary>Scales all layers by the same factor, so that together they have the score's loudness, or less if a peak would be too high.</summary>
    private static void Normalize(Score score, Track[] layers)
    {
        Track sum = Mix(layers);
        double missing = score.Loudness - Loudness.Of(sum, score.IsMusic);
        float gain = Math.Min((float)Math.Pow(10, missing / 20), HighestPeak / sum.Peak());
        foreach (Track layer in layers)
            layer.Scale(gain);
    }
}
