namespace SoundKit;

/// <summary>What was measured of a made sound, and what is wrong with it.</summary>
public sealed record SoundReport(string Name, double Seconds, long Bytes, double Loudness, double Peak, double Seam, IReadOnlyList<string> Faults)
{
    public override string ToString() =>
        FormattableString.Invariant($"{Name,-22}{Seconds,8:0.00} s{Bytes / 1024.0,6:0} KB{Loudness,8:0.0} LUFS{Peak,8:0.0} dB{Seam,6:0.00}")
        + string.Concat(Faults.Select(fault => $"\n  ! {fault}"));
}

/// <summary>Measures made sounds and looks for notes that clash. Nothing replaces listening.</summary>
public static class SoundCheck
{
    private const double HighestPeak = -1, WorstSeam = 0.3, LoudnessTolerance = 1.5;

    /// <param name="built">Where <see cref="SoundBuild.Update"/> put the files.</param>
    public static IReadOnlyList<SoundReport> All(string folder, string built, string kit = "") =>
        [.. SoundBuild.All(folder, kit).AsParallel().AsOrdered().SelectMany(sound => Check(sound, built))];

    /// <summary>How loud each part of a piece is, to balance them.</summary>
    public static IEnumerable<(int Layer, string Instrument, double Loudness)> Balance(Score score)
    {
        foreach (Part part in score.Parts)
        {
            var track = new Track(score.Length, true);
            Studio.Play(part, track);
            yield return (part.Layer, part.Instrument.Name, Loudness.Of(track, true));
        }
    }

    private static List<SoundReport> Check(SoundSource sound, string built)
    {
        if (!sound.IsMade(built))
            return [new SoundReport(sound.Name, 0, 0, 0, 0, 0, ["is not built, or was changed since"])];

        Score score = sound.Score;
        string[] files = [.. sound.Files.Select(file => Path.Combine(built, file))];
        Track[] layers = [.. files.Select(file => Ogg.Read(file, score.Loops))];
        List<SoundReport> reports = [.. files.Zip(layers, (file, layer) => Measure(Path.GetFileNameWithoutExtension(file), new FileInfo(file).Length, layer, score))];
        if (layers.Length > 1)
            reports.Add(Measure(sound.Name + ", together", reports.Sum(report => report.Bytes), Studio.Mix(layers), score));

        SoundReport whole = reports[^1];
        List<string> faults = [.. whole.Faults, .. Harmony.Faults(score)];
        if (whole.Loudness > score.Loudness + LoudnessTolerance || whole.Loudness < score.Loudness - LoudnessTolerance)
            faults.Add(FormattableString.Invariant($"should have {score.Loudness} LUFS: a peak is in the way"));
        reports[^1] = whole with { Faults = faults };
        return reports;
    }

    private static SoundReport Measure(string name, long bytes, Track track, Score score)
    {
        double peak = 20 * Math.Log10(track.Peak()), seam = score.Loops ? Seam(track) : 0;
        var faults = new List<string>();
        if (peak > HighestPeak)
            faults.Add("too close to clipping");
        if (seam > WorstSeam)
            faults.Add("the loop clicks");
        if (score.Loops && Math.Abs(track.Seconds - score.Length) > 0.0001)
            faults.Add(FormattableString.Invariant($"not {score.Length:0.00} seconds long, so layers would drift apart"));
        return new SoundReport(name, track.Seconds, bytes, Loudness.Of(track, score.IsMusic), peak, seam, faults);
    }

    /// <summary>How the jump from the last sample of a loop to its first compares with the largest jump inside it.</summary>
    private static double Seam(Track track)
    {
        float[] samples = track.Left;
        float largest = 0;
        for (int i = 1; i < samples.Length; i++)
            largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 1]));
        return Math.Abs(samples[0] - samples[^1]) / largest;
    }
}
