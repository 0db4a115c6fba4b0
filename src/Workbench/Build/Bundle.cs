using Engine;

namespace Workbench.Build;

/// <summary>Content that a player gets in one piece: a level, or what the whole game shares.</summary>
/// <param name="Name"><c>common</c>, <c>news</c>, or the level's name.</param>
/// <param name="Sources">Folders of the authors.</param>
/// <param name="Output">The folder that the game reads.</param>
public sealed record Bundle(string Name, string[] Sources, string Output)
{
    public const string Common = "common";

    /// <summary>Every folder in one of these is a bundle.</summary>
    private static readonly string[] _shelves = ["levels", "barrows"];

    /// <summary>Levels, barrows and the news are bundles; all else is common.</summary>
    public static Bundle[] All(ProjectFolder project)
    {
        string[] shelves = [.. _shelves.Select(shelf => Path.Combine(project.Content, shelf))];
        string news = Path.Combine(project.Content, BundleEntry.News);
        string[] shared = [.. Directory.GetDirectories(project.Content).Where(folder => !shelves.Contains(folder) && folder != news).Order(StringComparer.Ordinal)];
        string[] apart = [.. shelves.Where(Directory.Exists).SelectMany(Directory.GetDirectories), .. Directory.Exists(news) ? (string[])[news] : []];
        return
        [
            new Bundle(Common, shared, Path.Combine(project.Built, Common)),
            .. apart.Order(StringComparer.Ordinal).Select(folder => new Bundle(Path.GetFileName(folder), [folder], Path.Combine(project.Built, Path.GetFileName(folder)))),
        ];
    }

    /// <summary>Some of them, with the common one that they all need.</summary>
    public static Bundle[] Some(ProjectFolder project, string[] names)
    {
        Bundle[] all = All(project);
        return names.FirstOrDefault(name => !Array.Exists(all, bundle => bundle.Name == name)) is { } unknown
            ? throw new AuthorException($"There is no bundle {unknown}. There are {string.Join(", ", all.Select(bundle => bundle.Name))}.")
            : [.. all.Where(bundle => bundle.Name == Common || names.Contains(bundle.Name))];
    }

    public IEnumerable<string> Files(string pattern) =>
        Sources.SelectMany(folder => Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories));
}
