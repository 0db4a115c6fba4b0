using System.Globalization;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Workbench.Build;

/// <summary>
/// The list of all bundles that players can fetch, <c>catalogue.json</c>. What isn't packed yet, or was changed since, stands there without
/// a hash: it is made when somebody asks for it.
/// </summary>
internal sealed class Catalogue(ProjectFolder project)
{
    private const long UsualLevel = 12 << 20;

    private readonly string _memory = Path.Combine(project.Memory, "bundles.json");

    private readonly Lazy<string> _shared = new(() => LastBuild.Mark(AppContext.BaseDirectory) + LastBuild.Mark(project.Content, except: Path.Combine(project.Content, "levels")));

    /// <param name="Entry">None in the memory of an older tool.</param>
    private sealed record Packed(string Sources, BundleEntry? Entry);

    /// <summary>The archive's name, by which players ask for it.</summary>
    public static string FileOf(string bundle) =>
        int.TryParse(bundle, CultureInfo.InvariantCulture, out int level) ? UtilityClass.GetQuorAddressableBundleName(level)
        : bundle == BundleEntry.News ? "fullpromotionimages"
        : IsBarrow(bundle) ? bundle
        : $"{bundle}.bundle";

    /// <summary>A small game that is fetched by its very name.</summary>
    public static bool IsBarrow(string bundle) => bundle.StartsWith(BarrowContent.Bundles, StringComparison.Ordinal);

    /// <summary>Changes with everything that can change a bundle. Some of that changes none, and the bundle is only packed again.</summary>
    public string SourcesOf(Bundle bundle) => _shared.Value + string.Concat(bundle.Sources.Select(folder => LastBuild.Mark(folder)));

    /// <param name="packed">What was packed just now.</param>
    public void Write(IReadOnlyDictionary<string, (string Sources, BundleEntry Entry)>? packed = null)
    {
        Dictionary<string, Packed> known = ReadMemory();
        foreach ((string name, (string sources, BundleEntry entry)) in packed ?? new Dictionary<string, (string, BundleEntry)>())
            known[name] = new Packed(sources, entry);
        Disk.Write(_memory, BuildJson.Write(known));
        Disk.Write(Path.Combine(project.Bundles, BundleEntry.Catalogue), BuildJson.Write(Bundle.All(project).Where(IsOffered).Select(bundle => EntryOf(bundle, known.GetValueOrDefault(bundle.Name)))));
    }

    /// <summary>Whether it lies there as it is now.</summary>
    public bool IsPacked(Bundle bundle) => IsCurrent(bundle, ReadMemory().GetValueOrDefault(bundle.Name));

    private Dictionary<string, Packed> ReadMemory() => BuildJson.ReadOrNew<Dictionary<string, Packed>>(_memory);

    private bool IsCurrent(Bundle bundle, Packed? packed) =>
        packed?.Entry is { } entry && packed.Sources == SourcesOf(bundle) && File.Exists(Path.Combine(project.Bundles, entry.File));

    /// <summary>A level that nobody can finish yet isn't for players.</summary>
    private static bool IsOffered(Bundle bundle) =>
        !int.TryParse(bundle.Name, CultureInfo.InvariantCulture, out _) || bundle.Sources.Any(folder => File.Exists(Path.Combine(folder, "walkthrough.play")));

    private BundleEntry EntryOf(Bundle bundle, Packed? packed) => IsCurrent(bundle, packed)
        ? packed!.Entry!
        : new BundleEntry(bundle.Name, FileOf(bundle.Name), packed?.Entry?.Size ?? UsualLevel, "");
}
