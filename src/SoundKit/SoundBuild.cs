using System.Collections.Concurrent;

namespace SoundKit;

/// <summary>
/// Makes sound files of the text files in a folder that describe sounds: <c>effects*.txt</c>, <c>voices.txt</c> and <c>music/*.txt</c>, any of which may be
/// missing. Instruments come from the nearest <c>instruments.txt</c>: in the folder or one above it, or in a folder <c>sound</c> within one of these.
/// </summary>
public static class SoundBuild
{
    // The game cuts a voice into five equal syllables, so it has no echo and exactly the written length.
    private const string VoiceSettings = "loops room 0 1";

    /// <summary>Reads all sounds of a folder, without making their files.</summary>
    /// <param name="kitHash">Hash of the sound kit's code. Needed only to find out whether the files are up to date (<see cref="SoundSource.IsMade"/>).</param>
    /// <exception cref="FormatException">The texts have mistakes. The message has a line for each, with its place.</exception>
    public static IReadOnlyList<SoundSource> All(string folder, string kitHash = "")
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
            throw new FormatException($"{silent.Name} has no notes");

        SoundSource[] sounds = [.. scores.Select(score => new SoundSource(score, kitHash))];
        if (sounds.SelectMany(sound => sound.Files).GroupBy(file => file).FirstOrDefault(files => files.Count() > 1) is { } twice)
            throw new FormatException($"two sounds in {folder} have the same file name, {twice.Key}");
        return sounds;
    }

    /// <summary>Makes the files of new and changed sounds, and deletes all files in the output folder that belong to no sound.</summary>
    /// <param name="folder">The folder of the texts that describe the sounds.</param>
    /// <param name="kitHash">Hash of the sound kit's code. When it differs from the last time, all sounds are made anew.</param>
    /// <param name="make">
    /// Called for each new or changed sound instead of <see cref="SoundSource.Make"/>, for example to copy its files from a cache. It is called on several
    /// threads at once.
    /// </param>
    /// <returns>The names of the sounds that were made.</returns>
    public static IReadOnlyList<string> Update(string folder, string output, string kitHash = "", Action<SoundSource>? make = null)
    {
        IReadOnlyList<SoundSource> sounds = All(folder, kitHash);
        SoundSource[] changed = [.. sounds.Where(sound => !sound.IsMade(output))];
        make ??= sound => sound.Make(output);
        Parallel.ForEach(Partitioner.Create(changed, loadBalance: true), make); // Music takes longest, and must not all go to one core.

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
