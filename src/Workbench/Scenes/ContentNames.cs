using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.Json;
using Engine;
using Engine.SceneFiles;
using Workbench.Texts;

namespace Workbench.Scenes;

/// <summary>The names to which scenes may refer: built pictures and sounds, keys of texts, and flags that the game's code sets.</summary>
internal sealed class ContentNames : IKnownNames
{
    private readonly Dictionary<NameKind, HashSet<string>> _names = [];

    public ContentNames(ProjectFolder project)
    {
        string[] bundles = Directory.Exists(project.Built) ? Directory.GetDirectories(project.Built) : [];
        string[] lists = [.. bundles.Select(bundle => Path.Combine(bundle, "pictures.json")).Where(File.Exists)];
        if (lists.Length > 0)
            _names[NameKind.Picture] = [.. lists.SelectMany(list => JsonSerializer.Deserialize<ArtEntry[]>(File.ReadAllBytes(list))!).Select(entry => entry.Name)];

        string[] sounds = [.. bundles.Select(bundle => Path.Combine(bundle, "sounds")).Where(Directory.Exists)];
        if (sounds.Length > 0)
        {
            _names[NameKind.Sound] = [.. sounds.SelectMany(folder => Directory.EnumerateFiles(folder, "*.ogg", SearchOption.AllDirectories)
                .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')))];
        }

        _names[NameKind.TextKey] = [.. TextStep.Keys(project)];
        _names[NameKind.WrittenFlag] = TextsInCode(typeof(Game.GameStart).Assembly.Location);
    }

    public IReadOnlyCollection<string>? Of(NameKind kind) => _names.GetValueOrDefault(kind);

    /// <summary>All string literals of a program. The flags that its code sets are among them.</summary>
    private static HashSet<string> TextsInCode(string program)
    {
        using var file = new PEReader(File.OpenRead(program));
        MetadataReader reader = file.GetMetadataReader();
        var texts = new HashSet<string>();
        for (UserStringHandle text = MetadataTokens.UserStringHandle(1); !text.IsNil; text = reader.GetNextHandle(text))
            texts.Add(reader.GetUserString(text));
        return texts;
    }
}
