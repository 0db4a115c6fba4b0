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

        return new StepReport(made, [.. faults.Order(StringComparer.Ordinal)]);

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

    /// <summary>Hash of the sound kit's code. When that changes, the same text may sound different.</summary>
    internal static string KitHash(ProjectFolder project) => FileHashes.OfCode(Code(project));

    private static string[] Code(ProjectFolder project) => FileHashes.CodeFiles(Path.Combine(project.Root, "src", "SoundKit"));

    internal static string OutputOf(Bundle bundle) => Path.Combine(bundle.Output, "sounds");

    /// <summary>The folder in which a bundle's sounds are described; null if it has none.</summary>
    internal static string? FolderOf(Bundle bundle) =>
        bundle.Sources.SelectMany(folder => new[] { folder, Path.Combine(folder, Name) })
            .FirstOrDefault(folder => Path.GetFileName(folder) == Name && Directory.Exists(folder));
}
