using System.Collections.Concurrent;
using System.Text.Json;
using Engine;

namespace Workbench.Build;

/// <summary>Draws SVG files that are new or changed, and lists all pictures of a bundle in <c>pictures.json</c>.</summary>
internal sealed class PictureStep : IBuildStep
{
    public string Makes => "pictures";

    private sealed record Job(Bundle Bundle, string Name, string File);

    /// <summary>A drawn picture, as the build's state file lists it for the next build.</summary>
    /// <param name="Inputs">The hash of what the picture depends on.</param>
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
        var now = new ConcurrentDictionary<string, Made>(before.Where(made => !requested.Contains(made.Value.Bundle))); // Other bundles' pictures must not be forgotten.
        int made = 0;

        // Large files first: if a background came last, the other cores would have nothing to do meanwhile.
        var queue = Partitioner.Create(jobs.OrderByDescending(job => new FileInfo(job.File).Length).ToArray(), true);
        project.Progress?.Expect(jobs.Length);
        Parallel.ForEach(queue, job =>
        {
            using IDisposable? part = project.Progress?.Begin();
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
                faults.Add(hashes.Describe(job.File, e.GetBaseException(), project));
                if (old != null)
                    now[job.Name] = old with { Inputs = "" }; // The old picture stays in use. Without a hash, the next build tries again.
            }
        });

        if (made > 0 || before.Count != now.Count)
        {
            DeleteOld(bundles, before.Values, now.Values);
            foreach (Bundle bundle in bundles)
                WriteList(bundle, now);
            Directory.CreateDirectory(project.BuildState);
            File.WriteAllBytes(stateFile, BuildJson.Write(now));
        }

        return new StepReport(made, [.. faults.Order(StringComparer.Ordinal)]);
    }

    /// <summary>Takes a picture from the cache, or draws it.</summary>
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

    /// <summary>Deletes the files of pictures that are gone or have got other names.</summary>
    private static void DeleteOld(Bundle[] bundles, IEnumerable<Made> before, IEnumerable<Made> now)
    {
        HashSet<(string, string)> used = [.. now.SelectMany(Files)];
        foreach ((string name, string file) in before.SelectMany(Files).Where(file => !used.Contains(file)))
        {
            if (Array.Find(bundles, bundle => bundle.Name == name) is { } bundle)
                File.Delete(Path.Combine(bundle.Output, file));
        }

        static IEnumerable<(string Bundle, string File)> Files(Made made) => made.Entries.Select(entry => (made.Bundle, entry.File));
    }

    private static void WriteList(Bundle bundle, ConcurrentDictionary<string, Made> now)
    {
        IEnumerable<ArtEntry> entries = now.Values.Where(made => made.Bundle == bundle.Name).SelectMany(made => made.Entries).OrderBy(entry => entry.Name, StringComparer.Ordinal);
        BuiltFile.Write(Path.Combine(bundle.Output, "pictures.json"), BuildJson.Write(entries));
    }
}
