using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.Json;
using Engine;
using Engine.SceneFiles;
using Workbench.Build;
using Workbench.Texts;

namespace Workbench.Scenes;

/// <summary>
/// All names of content to which scenes can refer: built pictures and sounds, keys of texts, and flags that the game's code sets. The scenes of a bundle (such
/// as a level) can use only their own names and common ones.
/// </summary>
internal sealed class ContentNames
{
    /// <summary>
    /// All names, by their kind (such as pictures) and by their bundle's name. The place is the folder or line that messages for authors show.
    /// </summary>
    private readonly Dictionary<NameKind, ILookup<string, (string Name, string Place)>> _things = [];
    private readonly HashSet<string> _writtenFlags = TextsInCode(typeof(Game.GameStart).Assembly.Location);

    public ContentNames(ProjectFolder project)
    {
        Bundle[] bundles = Bundle.All(project);
        Add(NameKind.Picture, bundles.SelectMany(bundle => Pictures(bundle).Select(name => (bundle, name, PlaceOf(bundle)))));
        Add(NameKind.Sound, bundles.SelectMany(bundle => Sounds(bundle).Select(name => (bundle, name, PlaceOf(bundle)))));
        Add(NameKind.TextKey, TextStep.Keys(project).Select(key => (key.Bundle, key.Row.Key, key.Row.Place)));

        void Add(NameKind kind, IEnumerable<(Bundle Bundle, string Name, string Place)> things) =>
            _things[kind] = things.ToLookup(thing => thing.Bundle.Name, thing => (thing.Name, thing.Place));

        string PlaceOf(Bundle bundle) => project.Shown(bundle.Sources[0]);
    }

    /// <summary>The names that the scenes of a bundle can use: its own, and those of the common bundle, which is always loaded.</summary>
    public IKnownNames For(Bundle bundle) => new Loaded(this, [bundle.Name, Bundle.Common]);

    private static IEnumerable<string> Pictures(Bundle bundle) => Path.Combine(bundle.Output, "pictures.json") is var list && File.Exists(list)
        ? JsonSerializer.Deserialize<ArtEntry[]>(File.ReadAllBytes(list))!.Select(entry => entry.Name)
        : [];

    private static IEnumerable<string> Sounds(Bundle bundle) => Path.Combine(bundle.Output, "sounds") is var folder && Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*.ogg", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
        : [];

    /// <summary>Returns all string literals in an assembly. The names of the flags that its code sets are among them.</summary>
    /// <param name="program">The assembly's path.</param>
    private static HashSet<string> TextsInCode(string program)
    {
        using var file = new PEReader(File.OpenRead(program));
        MetadataReader reader = file.GetMetadataReader();
        var texts = new HashSet<string>();
        for (UserStringHandle text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = reader.GetNextHandle(text))
            texts.Add(reader.GetUserString(text));
        return texts;
    }

    private sealed class Loaded(ContentNames all, HashSet<string> bundles) : IKnownNames
    {
        private readonly Dictionary<NameKind, HashSet<string>> _names = all._things.Where(kind => kind.Value.Count > 0)
            .ToDictionary(kind => kind.Key, kind => bundles.SelectMany(bundle => kind.Value[bundle]).Select(thing => thing.Name).ToHashSet());

        public IReadOnlyCollection<string>? Of(NameKind kind) => kind == NameKind.WrittenFlag ? all._writtenFlags : _names.GetValueOrDefault(kind);

        public string? PlaceOfUnloaded(NameKind kind, string name) => all._things[kind]
            .Where(bundle => !bundles.Contains(bundle.Key))
            .SelectMany(bundle => bundle.Where(thing => thing.Name == name || thing.Name == $"{bundle.Key}/{name}"))
            .Select(thing => thing.Place)
            .FirstOrDefault();
    }
}
