namespace SoundKit;

/// <summary>Measurements of a sound file, and messages on what is wrong with it.</summary>
/// <param name="Loudness">In LUFS.</param>
/// <param name="Peak">In decibels; 0 is the loudest that a file can hold.</param>
/// <param name="Seam">The jump from a loop's last sample to its first, relative to the largest jump inside the loop. If it is large, the loop clicks.</param>
public sealed record SoundReport(string Name, double Seconds, long Bytes, double Loudness, double Peak, double Seam, IReadOnlyList<string> Faults)
{
    public override string ToString() =>
        FormattableString.Invariant($"{Name,-22}{Seconds,8:0.00} s{Bytes / 1024.0,6:0} KB{Loudness,8:0.0} LUFS{Peak,8:0.0} dB{Seam,6:0.00}")
        + string.Concat(Faults.Select(fault => $"\n  ! {fault}"));
}

/// <summary>Measures sound files, and finds notes that clash.</summary>
public static class SoundCheck
{
    private const double HighestPeak = -1, WorstSeam = 0.3, LoudnessTolerance = 1.5;

    /// <summary>Checks all sounds that are described in a folder. A piece with several layers has a report for each, and one for all together.</summary>
    /// <param name="built">The folder of the sound files, into which <see cref="SoundBuild.Update"/> has written them.</param>
    /// <param name="kitHash">What <see cref="SoundBuild.Update"/> got when it made the files. With anything else, all sounds are reported as not built.</param>
    public static IReadOnlyList<SoundReport> All(string folder, string built, string kitHash = "") =>
        [.. SoundBuild.All(folder, kitHash).AsParallel().AsOrdered().SelectMany(sound => Check(sound, built))];

    /// <summary>Measures how loud each part is, in LUFS, before the whole piece gets its final loudness. With this, an author can balance the parts.</summary>
    /// <returns>Number of each part's layer, from 1, name of its instrument, and its loudness.</returns>
    public static IEnumerable<(int Layer, string Instrument, double Loudness)> Balance(Score score)
    {
        foreach (Part part in score.Parts)
        {
            var track = new Track(score.Length, true);
            ScoreRenderer.Render(part, track);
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
            reports.Add(Measure(sound.Name + ", together", reports.Sum(report => report.Bytes), ScoreRenderer.Mix(layers), score));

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

    /// <summary>Measures how much a loop clicks, as <see cref="SoundReport"/> describes it.</summary>
    private static double Seam(Track track)
    {
        float[] samples = track.Left;
        float largest = 0;
        for (int i = 1; i < samples.Length; i++)
            largest = Math.Max(largest, Math.Abs(samples[i] - samples[i - 1]));
        return Math.Abs(samples[0] - samples[^1]) / largest;
    }
}
