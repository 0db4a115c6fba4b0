using System.Text.Json;
using Engine;

namespace Workbench.Bench;

/// <summary>Measures how long the game takes to load pictures.</summary>
internal static class PictureMeasurements
{
    private const string Level = "716";

    public static readonly Measurement[] All =
    [
        new("read a background of 2560 x 1440", project => Reading(project, art => art.Name == $"{Level}/yard")),
        new($"read all pictures of level {Level}", project => Reading(project, _ => true)),
    ];

    /// <summary>
    /// Returns a task that reads and decodes pictures of level 716, as when a scene shows them for the first time. Null if that level isn't built.
    /// </summary>
    /// <param name="isMeant">Returns whether the task reads this picture.</param>
    private static Action? Reading(ProjectFolder project, Func<ArtEntry, bool> isMeant)
    {
        var folder = new AssetFolder(Path.Combine(project.Built, Level));
        using Stream? list = folder.Open("pictures.json");
        if (list == null)
            return null;

        string[] names = [.. JsonSerializer.Deserialize<ArtEntry[]>(list)!.Where(isMeant).Select(entry => entry.Name)];
        return () =>
        {
            var assets = new Assets();
            assets.Mount(folder);
            foreach (string name in names)
                GC.KeepAlive(assets.Art(name).Image);
            assets.Unmount(folder);
        };
    }
}
