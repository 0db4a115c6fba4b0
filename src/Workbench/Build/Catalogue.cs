using System.Globalization;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Workbench.Build;

/// <summary>
/// Writes <c>catalogue.json</c>, the list of bundles that players can download. A bundle that isn't packed yet, or whose sources have changed since, has no
/// hash in it: the game's server has it packed when a player asks for it.
/// </summary>
internal sealed class Catalogue(ProjectFolder project)
{
    private const long UsualLevel = 12_200_000; // Average size of a packed level, in bytes. Told of levels that were never packed.

    private readonly string _stateFile = Path.Combine(project.BuildState, "bundles.json");

    // Fingerprint of what all bundles depend on: this program, and all content but the levels.
    private readonly Lazy<string> _shared = new(() => LastBuild.FingerprintOfFolder(AppContext.BaseDirectory)
        + LastBuild.FingerprintOfFolder(project.Content, except: Path.Combine(project.Content, "levels")));

    /// <param name="Sources">Fingerprint of the files from which the bundle was built.</param>
    /// <param name="Entry">Null in files that an older version of this tool has written.</param>
    private sealed record Packed(string Sources, BundleEntry? Entry);

    /// <summary>The file name of a bundle's archive, by which the game asks for it.</summary>
    public static string FileOf(string bundle) =>
        int.TryParse(bundle, CultureInfo.InvariantCulture, out int level) ? UtilityClass.GetQuorAddressableBundleName(level)
        : bundle == BundleEntry.News ? "fullpromotionimages"
        : IsBarrow(bundle) ? bundle
        : $"{bundle}.bundle";

    /// <summary>Whether the bundle with this name is a barrow: a small game that is downloaded when it is first opened.</summary>
    public static bool IsBarrow(string bundle) => bundle.StartsWith(BarrowContent.BundlePrefix, StringComparison.Ordinal);

    /// <summary>
    /// Returns a text that changes when any file changes on which the bundle may depend. Then the bundle is packed again, even if the change makes no
    /// difference to it.
    /// </summary>
    public string FingerprintOf(Bundle bundle) => _shared.Value + string.Concat(bundle.Sources.Select(folder => LastBuild.FingerprintOfFolder(folder)));

    /// <summary>Writes the list of all bundles that players can download. What is known about those that were packed earlier is kept.</summary>
    /// <param name="packed">
    /// For the name of each bundle that was packed just now, its entry, and its <see cref="FingerprintOf"/> from before it was built. Null if none was.
    /// </param>
    public void Write(IReadOnlyDictionary<string, (string Sources, BundleEntry Entry)>? packed = null)
    {
        Dictionary<string, Packed> known = ReadState();
        foreach ((string name, (string sources, BundleEntry entry)) in packed ?? new Dictionary<string, (string, BundleEntry)>())
            known[name] = new Packed(sources, entry);
        Disk.Write(_stateFile, BuildJson.Write(known));
        Disk.Write(Path.Combine(project.Bundles, BundleEntry.Catalogue),
            BuildJson.Write(Bundle.All(project).Where(IsOffered).Select(bundle => EntryOf(bundle, known.GetValueOrDefault(bundle.Name)))));
    }

    /// <summary>Whether there is an archive of the bundle, and it is up to date.</summary>
    public bool IsPacked(Bundle bundle) => IsCurrent(bundle, ReadState().GetValueOrDefault(bundle.Name));

    private Dictionary<string, Packed> ReadState() => BuildJson.ReadOrNew<Dictionary<string, Packed>>(_stateFile);

    private bool IsCurrent(Bundle bundle, Packed? packed) =>
        packed?.Entry is { } entry && packed.Sources == FingerprintOf(bundle) && File.Exists(Path.Combine(project.Bundles, entry.File));

    /// <summary>Whether players may download a bundle. A level needs a walkthrough: without one, nobody could finish it yet.</summary>
    private static bool IsOffered(Bundle bundle) =>
        !int.TryParse(bundle.Name, CultureInfo.InvariantCulture, out _) || bundle.Sources.Any(folder => File.Exists(Path.Combine(folder, "walkthrough.play")));

    private BundleEntry EntryOf(Bundle bundle, Packed? packed) => IsCurrent(bundle, packed)
        ? packed!.Entry!
        : new BundleEntry(bundle.Name, FileOf(bundle.Name), packed?.Entry?.Size ?? UsualLevel, "");
}
