using Engine.SceneFiles;
using Workbench.Build;

namespace Workbench.Scenes;

/// <summary>
/// Reads and compiles all <c>.scene</c> files. Besides scenes, these contain templates and texts, which belong to the scenes in the same folder. Those in a
/// folder without scenes are shared by all scenes.
/// </summary>
internal sealed class SceneLibrary
{
    private static readonly SceneTypes _types = new(typeof(Game.GameStart).Assembly);

    private readonly ProjectFolder _project;
    private readonly SceneCompiler _compiler = new(_types);
    private readonly ContentNames _names;
    private readonly Bundle[] _bundles;
    private readonly ILookup<string, SceneFile> _folders;

    /// <summary>Reads all files. Templates and texts that all scenes share are compiled at once, scenes later.</summary>
    /// <param name="unsaved">For the full paths of files that are open in an editor, their texts, which are used instead of those on the disk.</param>
    public SceneLibrary(ProjectFolder project, IReadOnlyDictionary<string, string>? unsaved = null)
    {
        _project = project;
        _names = new ContentNames(project);
        _bundles = Bundle.All(project);
        SceneFile[] files = [.. Directory.EnumerateFiles(project.Content, "*.scene", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .Select(file => new SceneFile(file, unsaved?.GetValueOrDefault(file) ?? File.ReadAllText(file)))];
        _folders = files.ToLookup(file => file.Folder);

        foreach (SceneFile file in files.Where(file => !file.IsScene && !_folders[file.Folder].Any(other => other.IsScene)))
            _compiler.AddShared(_project.Shown(file.Path), file.Text, Mistakes);
        Scenes = [.. files.Where(file => file.IsScene).Select(file => (file.Name, file.Folder)).Distinct()];
        foreach ((string name, string folder) in Scenes.Where(scene => scene != Scenes.First(other => other.Name == scene.Name)))
            Mistakes.Add(new Spot(_project.Shown(folder), 1, 1), $"there is a scene {name} in another folder too");
    }

    /// <summary>Compiles the scene that a command's only argument names. Mistakes in the scene are ignored.</summary>
    /// <exception cref="AuthorException">There isn't one argument, or no such scene.</exception>
    public static SceneModel CompileOne(string[] args)
    {
        var library = new SceneLibrary(ProjectFolder.Find());
        if (args.Length != 1 || library.Scenes.FirstOrDefault(scene => scene.Name == args[0]) is not { Name: { } name } scene)
            throw new AuthorException($"Which scene? There are {string.Join(", ", library.Scenes.Select(known => known.Name))}.");
        return library.Compile(scene, []);
    }

    public IReadOnlyList<(string Name, string Folder)> Scenes { get; }

    public IReadOnlyDictionary<string, SceneValue> SharedTexts => _compiler.SharedTexts;

    /// <summary>Mistakes in files that all scenes share.</summary>
    public Mistakes Mistakes { get; } = [];

    /// <summary>Compiles all scenes. Returns their mistakes, and those in shared files.</summary>
    public IEnumerable<Mistake> CheckAll()
    {
        Mistakes[] told = [.. Scenes.AsParallel().AsOrdered().Select(scene =>
        {
            var mistakes = new Mistakes();
            Compile(scene, mistakes);
            return mistakes;
        })];
        // Scenes that use the same template find the same mistakes in it.
        return Mistakes.Concat(told.SelectMany(mistakes => mistakes)).DistinctBy(mistake => (mistake.Spot, mistake.Text));
    }

    public SceneModel Compile((string Name, string Folder) scene, Mistakes mistakes)
    {
        IEnumerable<SceneFile> files = _folders[scene.Folder].Where(file => !file.IsScene || file.Name == scene.Name);
        string pictures = PictureFile.NameOf(_project, Path.Combine(scene.Folder, "x"));
        return _compiler.Compile(scene.Name, pictures[..^2], files
            .Select(file => (_project.Shown(file.Path), file.Text)), mistakes, _names.For(Bundle.Of(scene.Folder, _bundles)!));
    }

    private sealed class SceneFile
    {
        public SceneFile(string path, string text)
        {
            (Path, Text) = (path, text);
            string[] first = text.Split('\n').Select(line => line.Trim())
                .FirstOrDefault(line => line != "" && !line.StartsWith("//", StringComparison.Ordinal), "").Split(' ', 2);
            IsScene = first[0] is not ("template" or "texts"); // With any other word it counts as a scene, whose compiler reports a wrong first line.
            Name = first.ElementAtOrDefault(1)?.Trim(' ', '"') ?? "";
        }

        public string Path { get; }
        public string Text { get; }
        public string Folder => System.IO.Path.GetDirectoryName(Path)!;
        public string Name { get; }
        public bool IsScene { get; }
    }
}
