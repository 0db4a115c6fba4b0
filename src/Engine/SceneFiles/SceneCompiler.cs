namespace Engine.SceneFiles;

/// <summary>Reads a scene from its files and collects all mistakes in them.</summary>
public sealed class SceneCompiler(SceneTypes types)
{
    private readonly Dictionary<string, SceneSource> _shared = [];
    private readonly Dictionary<string, SceneValue> _texts = [];
    private readonly ISceneRule[] _rules = [.. types.Assemblies
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsAbstract && typeof(ISceneRule).IsAssignableFrom(type))
        .Select(type => (ISceneRule)Activator.CreateInstance(type)!)];

    /// <summary>The English texts that all scenes share, by their keys.</summary>
    public IReadOnlyDictionary<string, SceneValue> SharedTexts => _texts;

    /// <summary>Adds a file that all scenes can use: a template, or texts, as its first line says. Call this before <see cref="Compile"/>.</summary>
    /// <param name="file">The file's name, for messages about mistakes.</param>
    /// <param name="text">The file's content.</param>
    public void AddShared(string file, string text, Mistakes mistakes)
    {
        var source = SceneSource.Read(file, text, mistakes);
        if (source.Kind == SourceKind.Texts)
            source.ReadTexts(source.First.Lines, _texts, mistakes);
        else
            AddTemplate(source, _shared, mistakes);
    }

    /// <summary>Reads a scene and checks it. If mistakes were added, the scene is incomplete and must not be packed.</summary>
    /// <param name="folder">The scene's folder, with which the names of its own pictures begin, such as <c>716</c> in <c>716/door</c>.</param>
    /// <param name="files">Names and contents of the scene's files. Templates among them are for this scene only.</param>
    /// <param name="known">Which pictures, sounds and texts the scene can use. If null, their names aren't checked.</param>
    public SceneModel Compile(string name, string folder, IEnumerable<(string File, string Text)> files, Mistakes mistakes, IKnownNames? known = null)
    {
        int before = mistakes.Count;
        var scene = new SceneModel(name, folder);
        var templates = new Dictionary<string, SceneSource>(_shared);
        var parts = new List<SceneSource>();
        foreach ((string file, string text) in files)
        {
            var source = SceneSource.Read(file, text, mistakes);
            if (source.Kind == SourceKind.Template)
                AddTemplate(source, templates, mistakes);
            else if (source.Kind == SourceKind.Texts)
                source.ReadTexts(source.First.Lines, scene.Texts, mistakes);
            else
                parts.Add(source);
        }

        scene.Files.UnionWith(parts.Select(part => part.File));

        var builder = new TreeBuilder(scene, types, templates, mistakes);
        builder.Build(parts);
        var binder = new ValueBinder(scene, known, new RecordNames(builder.Assignments), mistakes);
        builder.Assignments.ForEach(binder.Bind);

        SceneComponent[] wired = [.. scene.Components.Where(component => component.WireScope != null)];
        if (wired.Length > 0)
        {
            var wiring = new Wiring(scene);
            foreach (SceneComponent component in wired)
                wiring.Fill(component);
        }

        new AttributeRules(scene, known, _texts.Keys, mistakes).Check();
        if (_rules.Length > 0 && mistakes.Count == before)
        {
            var whole = new CheckedScene(scene, types, mistakes);
            foreach (ISceneRule rule in _rules)
                rule.Check(whole);
        }

        return scene;
    }

    /// <summary>Turns a scene into the binary form that players get. It must have no mistakes.</summary>
    public static byte[] Pack(SceneModel scene) => PackWriter.Write(scene);

    private static void AddTemplate(SceneSource source, Dictionary<string, SceneSource> templates, Mistakes mistakes)
    {
        if (templates.TryGetValue(source.Name, out SceneSource? other) && other.File != source.File)
            mistakes.Add(new Spot(source.File, source.First.Number, 1), $"there is a template {source.Name} already: {other.File}");
        templates[source.Name] = source;
    }
}
