using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Workbench.Build;

/// <summary>Remembers a build without mistakes: the next one can be left out if no file was saved, removed or added since.</summary>
/// <param name="some">Which bundles were made, if not all. Each choice is remembered by itself: levels that are made while somebody plays don't hold up the next start.</param>
internal sealed class LastBuild(ProjectFolder project, Bundle[]? some = null)
{
    private readonly string _file = Path.Combine(project.Memory, $"last{string.Concat(some?.Select(bundle => "-" + bundle.Name) ?? [])}.txt");

    // Taken before the build, so that what is saved meanwhile isn't missed. What is saved in other levels doesn't hold up somebody who wants to play.
    private readonly string _sources = Mark(AppContext.BaseDirectory)
        + (some == null ? Mark(project.Content) : string.Concat(some.SelectMany(bundle => bundle.Sources).Select(folder => Mark(folder))));

    public bool IsGood => IsRemembered || (some != null && new LastBuild(project).IsRemembered); // All were made, and these with them.

    private bool IsRemembered => File.Exists(_file) && File.ReadAllText(_file) == _sources + MarkOfBuilt;

    private string MarkOfBuilt => some == null ? Mark(project.Built) : string.Concat(some.Select(bundle => Mark(bundle.Output)));

    public void Remember()
    {
        Directory.CreateDirectory(project.Memory);
        File.WriteAllText(_file, _sources + MarkOfBuilt);
    }

    /// <summary>Of names, sizes and times: nothing is read.</summary>
    public static string Mark(string folder, string? except = null)
    {
        if (!Directory.Exists(folder))
            return "";
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (FileInfo file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories)
            .Where(file => except == null || !file.FullName.StartsWith(except + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            .OrderBy(file => file.FullName, StringComparer.Ordinal))
        {
            hash.AppendData(MemoryMarshal.AsBytes<char>(file.FullName));
            hash.AppendData(MemoryMarshal.AsBytes<long>([file.Length, file.LastWriteTimeUtc.Ticks]));
        }

        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }
}
