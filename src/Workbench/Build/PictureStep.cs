using System.Collections.Concurrent;
using System.Text.Json;
using Engine;

namespace Workbench.Build;

/// <summary>Draws SVG files that are new or changed, and writes <c>pictures.json</c>, the list of a bundle's pictures, for the game.</summary>
internal sealed class PictureStep : IBuildStep
{
    public string Makes => "pictures";

    private sealed record Job(Bundle Bundle, string Name, string File)
    {
        public long Size { get; } = new FileInfo(File).Length;
    }

    /// <summary>What is saved about a drawn picture for the next build.</summary>
    /// <param name="Inputs">
    /// The picture's <see cref="PictureHashes.Hash"/>. Empty if its SVG file has a mistake now, so that the next build tries again.
    /// </param>
    /// <param name="Entries">The picture and its parts, as the game's list has them.</param>
    private sealed record Made(string Bundle, string Inputs, ArtEntry[] Entries);

    public StepReport Run(ProjectFolder project, Bundle[] bundles)
    {
        string stateFile = Path.Combine(project.BuildState, "pictures.json");
        Dictionary<string, Made> before = BuildJson.ReadOrNew<Dictionary<string, Made>>(stateFile);
        Job[] jobs = [.. bundles.SelectMany(bundle => bundle.Files("*.svg").Where(PictureFile.IsPicture)
            .Select(file => new Job(bundle, PictureFile.NameOf(project, file), file)))];

        var hashes = new PictureHashes(project);
        var faults = new ConcurrentBag<string>();
        string[] requested = [.. bundles.Select(bundle => bundle.Name)];
        // What is known about pictures of other bundles is kept.
        var now = new ConcurrentDictionary<string, Made>(before.Where(made => !requested.Contains(made.Value.Bundle)));
        int made = 0;

        // Large files first: if a background came last, the other cores would have nothing to do meanwhile.
        var queue = Partitioner.Create(jobs.OrderByDescending(job => job.Size).ToArray(), true);
        project.Progress?.Expect(jobs.Sum(job => job.Size));
        Parallel.ForEach(queue, job =>
        {
            using IDisposable? part = project.Progress?.Begin(job.Size);
            Made? old = before.GetValueOrDefault(job.Name);
            string hash = hashes.Hash(job.File);
            if (old?.Inputs == hash && IsThere(job.Bundle, old))
            {
                now[job.Name] = old;
                return;
            }

            try
            {
                now[job.Name] = new Made(job.Bundle.Name, hash, DrawOrRestore(job, hash, hashes, project.Cache));
                Interlocked.Increment(ref made);
            }
            catch (Exception e) when (Faults.IsAuthors(e))
            {
                faults.Add(hashes.Describe(job.File, e.GetBaseException()));
                if (old != null)
                    now[job.Name] = old with { Inputs = "" }; // The old picture stays in use. Without a hash, the next build tries again.
            }
        });

        if (made > 0 || before.Count != now.Count)
        {
            DeleteOld(bundles, before, now);
            foreach (Bundle bundle in bundles)
                WriteList(bundle, now);
            Directory.CreateDirectory(project.BuildState);
            File.WriteAllBytes(stateFile, BuildJson.Write(now));
        }

        return new StepReport(made, [.. faults.Order(StringComparer.Ordinal)]);
    }

    /// <summary>Copies the files of a picture from the cache, or draws them. Returns their entries for the game's list.</summary>
    /// <param name="hash">The picture's <see cref="PictureHashes.Hash"/>, by which the cache knows it.</param>
    private static ArtEntry[] DrawOrRestore(Job job, string hash, PictureHashes hashes, BuildCache cache)
    {
        string key = $"picture {job.Name} {hash}", output = job.Bundle.Output;
        if (cache.Restore(key, output) is { } note)
            return JsonSerializer.Deserialize<ArtEntry[]>(note)!;

        ArtEntry[] entries = PictureFile.Make(job.Name, job.File, output);
        if (hashes.IsStill(job.File, hash))
            cache.Store(key, output, entries.Select(entry => entry.File).Concat(PictureFile.Lists(job.Name, output)), BuildJson.Write(entries));
        return entries;
    }

    private static bool IsThere(Bundle bundle, Made made) => made.Entries.All(entry => File.Exists(Path.Combine(bundle.Output, entry.File)));

    /// <summary>Deletes the files that no picture of these bundles has any more, since an SVG file or a part in it was deleted or renamed.</summary>
    /// <param name="before">The pictures of the last build.</param>
    /// <param name="now">The pictures of this build.</param>
    private static void DeleteOld(Bundle[] bundles, IEnumerable<KeyValuePair<string, Made>> before, IEnumerable<KeyValuePair<string, Made>> now)
    {
        foreach (Bundle bundle in bundles)
        {
            foreach (string file in FilesOf(before).Except(FilesOf(now)))
                File.Delete(Path.Combine(bundle.Output, file));

            IEnumerable<string> FilesOf(IEnumerable<KeyValuePair<string, Made>> pictures) => pictures.Where(picture => picture.Value.Bundle == bundle.Name)
                .SelectMany(picture => picture.Value.Entries.Select(entry => entry.File).Concat(PictureFile.Lists(picture.Key, bundle.Output)));
        }
    }

    private static void WriteList(Bundle bundle, ConcurrentDictionary<string, Made> now)
    {
        IEnumerable<ArtEntry> entries = now.Values.Where(made => made.Bundle == bundle.Name)
            .SelectMany(made => made.Entries).OrderBy(entry => entry.Name, StringComparer.Ordinal);
        BuiltFile.Write(Path.Combine(bundle.Output, "pictures.json"), BuildJson.Write(entries));
    }
}
