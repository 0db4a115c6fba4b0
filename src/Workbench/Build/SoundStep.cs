using System.Collections.Concurrent;
using SoundKit;

namespace Workbench.Build;

/// <summary>Makes sound files from the texts that describe music, effects and voices. These texts are in each bundle's folder <c>sound</c>.</summary>
internal sealed class SoundStep : IBuildStep
{
    private const string Name = "sound";
    private const int Work = 3000; // On average, a sound takes as long as a picture whose SVG file has so many bytes.

    public string Makes => "sounds";

    public StepReport Run(ProjectFolder project, Bundle[] bundles)
    {
        int made = 0;
        var faults = new ConcurrentBag<string>();
        string kit = KitHash(project);
        bool isCurrent = FileHashes.IsCurrent(typeof(SoundSource), Code(project));
        Parallel.ForEach(Partitioner.Create(bundles, loadBalance: true), bundle =>
        {
            if (FolderOf(bundle) is not { } folder)
                return;
            try
            {
                DeleteUnnamed(bundle);
                project.Progress?.Expect(Work * SoundBuild.All(folder, kit).Count(sound => !sound.IsMade(OutputOf(bundle))));
                Interlocked.Add(ref made, SoundBuild.Update(folder, OutputOf(bundle), kit, sound => MakeOrRestore(sound, OutputOf(bundle))).Count);
            }
            catch (Exception e) when (Faults.IsAuthors(e))
            {
                string all = e.GetBaseException().Message.Replace(project.Root + Path.DirectorySeparatorChar, "", StringComparison.Ordinal);
                foreach (string fault in all.Split('\n'))
                    faults.Add(fault.Replace('\\', '/'));
            }
        });

        return new StepReport(made, [.. faults.Concat(NamedLikeCommon(project, bundles)).Order(StringComparer.Ordinal)]);

        // Takes a sound from the cache, or makes it.
        void MakeOrRestore(SoundSource sound, string output)
        {
            using IDisposable? part = project.Progress?.Begin(Work);
            string key = $"sound {sound.Name} {sound.Fingerprint}";
            if (project.Cache.Restore(key, output) != null)
                return;
            sound.Make(output);
            if (isCurrent)
                project.Cache.Store(key, output, sound.Files, []);
        }
    }

    /// <summary>
    /// Returns a message for each sound of a level that has the same name as a common one. While the level is played, templates that all levels share would
    /// play the level's sound by mistake.
    /// </summary>
    private static IEnumerable<string> NamedLikeCommon(ProjectFolder project, Bundle[] bundles)
    {
        HashSet<string> common = [.. Names(bundles.First(bundle => bundle.Name == Bundle.Common))];
        return
            from bundle in bundles
            where bundle.Name != Bundle.Common
            from name in Names(bundle)
            where common.Contains(name)
            from file in bundle.Files("*.txt")
            from line in File.ReadLines(file).Index()
            where line.Item.StartsWith($"{name} ", StringComparison.Ordinal)
            select $"{project.Shown(file)}:{line.Index + 1}: {name} is the name of a common sound, too, and templates would play this one";

        static IEnumerable<string> Names(Bundle bundle) => Directory.Exists(OutputOf(bundle))
            ? Directory.GetFiles(OutputOf(bundle)).Select(Path.GetFileNameWithoutExtension).OfType<string>()
            : [];
    }

    /// <summary>Hash of the code that makes sounds. When it changes, all sounds are made again, since the same text may sound different.</summary>
    internal static string KitHash(ProjectFolder project) => FileHashes.OfCode(Code(project));

    private static string[] Code(ProjectFolder project) => FileHashes.CodeFiles(Path.Combine(project.Root, "src", "SoundKit"));

    /// <summary>
    /// The folder of a bundle's built sounds. Those of a level lie in a folder of the level's name, which the game knows as part of the sound's name: 716/bell.
    /// So levels can have different sounds of the same name, even if the game has loaded all levels at once.
    /// </summary>
    internal static string OutputOf(Bundle bundle) => bundle.Name == Bundle.Common ? AllOf(bundle) : Path.Combine(AllOf(bundle), bundle.Name);

    private static string AllOf(Bundle bundle) => Path.Combine(bundle.Output, "sounds");

    /// <summary>
    /// Deletes built sounds that lie in a level's "sounds" folder itself, where older versions of this tool wrote them. They now lie in a folder within it.
    /// </summary>
    private static void DeleteUnnamed(Bundle bundle)
    {
        if (bundle.Name == Bundle.Common || !Directory.Exists(AllOf(bundle)))
            return;
        foreach (string old in Directory.GetFiles(AllOf(bundle)))
            File.Delete(old);
    }

    /// <summary>The folder with the texts that describe a bundle's sounds; null if there is none.</summary>
    internal static string? FolderOf(Bundle bundle) =>
        bundle.Sources.SelectMany(folder => new[] { folder, Path.Combine(folder, Name) })
            .FirstOrDefault(folder => Path.GetFileName(folder) == Name && Directory.Exists(folder));
}
