using System.Collections.Concurrent;

namespace SoundKit;

/// <summary>
/// Makes the sounds that a folder describes: <c>effects.txt</c>, and others that begin so, <c>voices.txt</c> and the pieces in <c>music</c>, any of which may be missing.
/// The instruments are those of the nearest <c>instruments.txt</c>: in the folder, or in one named <c>sound</c> beside a folder above it.
/// </summary>
public static class SoundBuild
{
    // The game cuts a voice into fifths: no room, and exactly as long as written.
    private const string VoiceSettings = "loops room 0 1";

    /// <param name="kit">Changes when the same text would sound different: a newer sound kit.</param>
    /// <exception cref="FormatException">Something is written wrongly; the message says where, a line for each mistake.</exception>
    public static IReadOnlyList<SoundSource> All(string folder, string kit = "")
    {
        Dictionary<string, Instrument> instruments = Instrument.Load(InstrumentsFor(Path.GetFullPath(folder)));
        string music = Path.Combine(folder, "music"), voices = Path.Combine(folder, "voices.txt");
        var faults = new Faults();
        string[] pieces = Directory.Exists(music) ? [.. Directory.GetFiles(music, "*.txt").Order(StringComparer.Ordinal)] : [];
        string[] effects = [.. Directory.GetFiles(folder, "effects*.txt").Order(StringComparer.Ordinal)];
        Score[] scores =
        [
            .. pieces.SelectMany(path => faults.Try(() => ScoreReader.Music(path, instruments)) ?? []),
            .. effects.SelectMany(path => faults.Try(() => ScoreReader.Effects(path, instruments)) ?? []),
            .. File.Exists(voices) ? faults.Try(() => ScoreReader.Effects(voices, instruments, VoiceSettings)) ?? [] : [],
        ];
        faults.ThrowIfAny();

        if (scores.FirstOrDefault(score => score.Parts.Count == 0) is { } silent)
            throw new FormatException($"nobody plays {silent.Name}");

        SoundSource[] sounds = [.. scores.Select(score => new SoundSource(score, kit))];
        if (sounds.SelectMany(sound => sound.Files).GroupBy(file => file).FirstOrDefault(files => files.Count() > 1) is { } twice)
            throw new FormatException($"two sounds in {folder} want to be called {twice.Key}");
        return sounds;
    }

    /// <summary>Makes what is new or changed, and removes what nobody describes any more.</summary>
    /// <param name="make">Brings a sound into the output folder in some quicker way than playing it.</param>
    /// <returns>The names of the sounds that were made.</returns>
    public static IReadOnlyList<string> Update(string folder, string output, string kit = "", Action<SoundSource>? make = null)
    {
        IReadOnlyList<SoundSource> sounds = All(folder, kit);
        SoundSource[] changed = [.. sounds.Where(sound => !sound.IsMade(output))];
        Parallel.ForEach(Partitioner.Create(changed, loadBalance: true), make ?? (sound => sound.Make(output))); // Or one core would get all the music.

        HashSet<string> wanted = [.. sounds.SelectMany(sound => sound.Files)];
        if (Directory.Exists(output))
        {
            foreach (string file in Directory.GetFiles(output).Where(file => !wanted.Contains(Path.GetFileName(file))))
                File.Delete(file);
        }

        return [.. changed.Select(sound => sound.Name)];
    }

    private static string InstrumentsFor(string folder)
    {
        const string Name = "instruments.txt";
        for (string? at = folder; at != null; at = Path.GetDirectoryName(at))
        {
            if (File.Exists(Path.Combine(at, Name)))
                return Path.Combine(at, Name);
            if (File.Exists(Path.Combine(at, "sound", Name)))
                return Path.Combine(at, "sound", Name);
        }

        throw new FileNotFoundException($"no {Name} in or above {folder}");
    }
}
