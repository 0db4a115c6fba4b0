using System.Collections.Concurrent;
using System.Text.Json;
using Engine;

namespace Workbench.Build;

/// <summary>Draws every SVG anew that has changed, and lists all pictures of a bundle in <c>pictures.json</c>.</summary>
internal sealed class PictureStep : IBuildStep
{
    public string Makes => "pictures";

    private sealed record Job(Bundle Bundle, string Name, string File);

    private sealed record Made(string Bundle, string Inputs, ArtEntry[] Entries);

    public StepReport Run(ProjectFolder project, Bundle[] bundles)
    {
        string memory = Path.Combine(project.Memory, "pictures.json");
        Dictionary<string, Made> before = BuildJson.ReadOrNew<Dictionary<string, Made>>(memory);
        Job[] jobs = [.. bundles.SelectMany(bundle => bundle.Files("*.svg").Where(PictureFile.IsPicture)
            .Select(file => new Job(bundle, PictureFile.NameOf(project, file), file)))];

        var inputs = new PictureInputs(project);
        var faults = new ConcurrentBag<string>();
        string[] asked = [.. bundles.Select(bundle => bundle.Name)];
        var now = new ConcurrentDictionary<string, Made>(before.Where(made => !asked.Contains(made.Value.Bundle))); // Or those of other bundles would be drawn again.
        int made = 0;

        // Large files first: a background at the end would leave the other cores idle.
        var queue = Partitioner.Create(jobs.OrderByDescending(job => new FileInfo(job.File).Length).ToArray(), true);
        project.Progress?.Expect(jobs.Length);
        Parallel.ForEach(queue, job =>
        {
            using IDisposable? part = project.Progress?.Begin();
            Made? old = before.GetValueOrDefault(job.Name);
            string hash = inputs.Hash(job.File);
            if (old?.Inputs == hash && IsThere(job.Bundle, old))
            {
                now[job.Name] = old;
                return;
            }

            try
            {
                now[job.Name] = new Made(job.Bundle.Name, hash, Bring(job, hash, inputs, project.Shared));
                Interlocked.Increment(ref made);
            }
            catch (Exception e) when (Faults.IsAuthors(e))
            {
                faults.Add(inputs.Place(job.File, e.GetBaseException(), project));
                if (old != null)
                    now[job.Name] = old with { Inputs = "" }; // What it was before is better than nothing.
            }
        });

        if (made > 0 || before.Count != now.Count)
        {
            RemoveOld(bundles, before.Values, now.Values);
            foreach (Bundle bundle in bundles)
                WriteList(bundle, now);
            Directory.CreateDirectory(project.Memory);
            File.WriteAllBytes(memory, BuildJson.Write(now));
        }

        return new StepReport(made, [.. faults.Order(StringComparer.Ordinal)]);
    }

    /// <summary>Another checkout may have drawn the same picture.</summary>
    private static ArtEntry[] Bring(Job job, string hash, PictureInputs inputs, SharedFiles shared)
    {
        string key = $"picture {job.Name} {hash}", output = job.Bundle.Output;
        if (shared.Take(key, output) is { } note)
            return JsonSerializer.Deserialize<ArtEntry[]>(note)!;

        ArtEntry[] entries = PictureFile.Make(job.Name, job.File, output);
        if (inputs.IsStill(job.File, hash))
            shared.Keep(key, output, entries.Select(entry => entry.File).Concat(PictureFile.Lists(job.Name, output)), BuildJson.Write(entries));
        return entries;
    }

    private static bool IsThere(Bundle bundle, Made made) => made.Entries.All(entry => File.Exists(Path.Combine(bundle.Output, entry.File)));

    private static void RemoveOld(Bundle[] bundles, IEnumerable<Made> before, IEnumerable<Made> now)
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
