using System.Collections.Concurrent;
using SoundKit;

namespace Workbench.Build;

/// <summary>Makes the sounds that the bundles' folders named <c>sound</c> describe.</summary>
internal sealed class SoundStep : IBuildStep
{
    private const string Name = "sound";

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
                project.Progress?.Expect(SoundBuild.All(folder, kit).Count(sound => !sound.IsMade(OutputOf(bundle))));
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
            using IDisposable? part = project.Progress?.Begin();
            string key = $"sound {sound.Name} {sound.Fingerprint}";
            if (project.Cache.Restore(key, output) != null)
                return;
            sound.Make(output);
            if (isCurrent)
                project.Cache.Store(key, output, sound.Files, []);
        }
    }

    /// <summary>Reports a level's sounds that have the name of a common one: templates that want the common one would play the level's.</summary>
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
            select $"{Path.GetRelativePath(project.Root, file).Replace('\\', '/')}:{line.Index + 1}: {name} is the name of a common sound, too, and templates would play this one";

        static IEnumerable<string> Names(Bundle bundle) => Directory.Exists(OutputOf(bundle)) ? Directory.GetFiles(OutputOf(bundle)).Select(Path.GetFileNameWithoutExtension).OfType<string>() : [];
    }

    /// <summary>Hash of the sound kit's code. When that changes, the same text may sound different.</summary>
    internal static string KitHash(ProjectFolder project) => FileHashes.OfCode(Code(project));

    private static string[] Code(ProjectFolder project) => FileHashes.CodeFiles(Path.Combine(project.Root, "src", "SoundKit"));

    /// <summary>
    /// The folder of a bundle's built sounds. Those of a level lie in a folder of its name, which is part of theirs: 716/bell. So levels can have
    /// different sounds of the same name, even in a game that has all levels open.
    /// </summary>
    internal static string OutputOf(Bundle bundle) => bundle.Name == Bundle.Common ? AllOf(bundle) : Path.Combine(AllOf(bundle), bundle.Name);

    private static string AllOf(Bundle bundle) => Path.Combine(bundle.Output, "sounds");

    /// <summary>Deletes a level's sounds that lack its name, as older builds have made them.</summary>
    private static void DeleteUnnamed(Bundle bundle)
    {
        if (bundle.Name == Bundle.Common || !Directory.Exists(AllOf(bundle)))
            return;
        foreach (string old in Directory.GetFiles(AllOf(bundle)))
            File.Delete(old);
    }

    /// <summary>The folder in which a bundle's sounds are described; null if it has none.</summary>
    internal static string? FolderOf(Bundle bundle) =>
        bundle.Sources.SelectMany(folder => new[] { folder, Path.Combine(folder, Name) })
            .FirstOrDefault(folder => Path.GetFileName(folder) == Name && Directory.Exists(folder));
}
