using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Workbench.Build;

/// <summary>Finds out whether any file was saved, removed or added since the last build without mistakes. If not, the next build can be skipped.</summary>
/// <param name="some">The bundles that are to be built; null for all. What is known about the last build is kept apart for each such selection.</param>
internal sealed class LastBuild(ProjectFolder project, Bundle[]? some = null)
{
    private readonly string _file = Path.Combine(project.BuildState, $"last{string.Concat(some?.Select(bundle => "-" + bundle.Name) ?? [])}.txt");

    // Taken before the build: what is saved during it counts as a change afterwards. Bundles that aren't selected don't count.
    private readonly string _sources = FingerprintOfFolder(AppContext.BaseDirectory)
        + (some == null
            ? FingerprintOfFolder(project.Content)
            : string.Concat(some.SelectMany(bundle => bundle.Sources).Select(folder => FingerprintOfFolder(folder))));

    /// <summary>Whether nothing has changed since the last build without mistakes.</summary>
    public bool IsUpToDate => IsSaved || (some != null && new LastBuild(project).IsSaved); // A build of all bundles counts for each selection.

    private bool IsSaved => File.Exists(_file) && File.ReadAllText(_file) == _sources + BuiltFingerprint;

    private string BuiltFingerprint => some == null
        ? FingerprintOfFolder(project.Built)
        : string.Concat(some.Select(bundle => FingerprintOfFolder(bundle.Output)));

    /// <summary>Saves that the build is done and has found no mistakes.</summary>
    public void Save()
    {
        Directory.CreateDirectory(project.BuildState);
        File.WriteAllText(_file, _sources + BuiltFingerprint);
    }

    /// <summary>
    /// Fingerprint of a folder: a hash of the names, sizes and times of all files in it. Their contents aren't read. Empty if there is no such folder.
    /// </summary>
    /// <param name="except">Full path of a folder within it that is left out.</param>
    public static string FingerprintOfFolder(string folder, string? except = null)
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
