using SoundKit;

namespace Workbench.Build;

/// <summary>Plays what is written in the bundles' folders named <c>sound</c>.</summary>
internal sealed class SoundStep : IBuildStep
{
    private const string Name = "sound";

    public string Makes => "sounds";

    public StepReport Run(ProjectFolder project, Bundle[] bundles)
    {
        int made = 0;
        var faults = new List<string>();
        string kit = FileHashes.OfCode(Path.Combine(project.Root, "src", "SoundKit"));
        foreach (Bundle bundle in bundles)
        {
            if (SoundFolder(bundle) is not { } folder)
                continue;
            try
            {
                made += SoundBuild.Update(folder, Path.Combine(bundle.Output, "sounds"), kit).Count;
            }
            catch (Exception e) when (Faults.IsAuthors(e))
            {
                faults.Add(e.GetBaseException().Message);
            }
        }

        return new StepReport(made, faults);
    }

    private static string? SoundFolder(Bundle bundle) =>
        bundle.Sources.SelectMany(folder => new[] { folder, Path.Combine(folder, Name) })
            .FirstOrDefault(folder => Path.GetFileName(folder) == Name && Directory.Exists(folder));
}
