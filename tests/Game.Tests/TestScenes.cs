using Engine.SceneFiles;
using Korb_Mirel;

namespace Game.Tests;

/// <summary>Scenes that are written for tests. Components of the tests may stand in them.</summary>
internal static class TestScenes
{
    public static readonly SceneTypes Types = new(typeof(DataManager).Assembly, typeof(TestScenes).Assembly);

    public static string[] Templates => Directory.GetFiles(Path.Combine(Project.Folder, "content/templates"), "*.scene");

    /// <summary>Knows the templates that all scenes share.</summary>
    public static SceneCompiler Compiler(Mistakes mistakes)
    {
        var compiler = new SceneCompiler(Types);
        foreach (string file in Templates)
            compiler.AddShared(Path.GetFileName(file), File.ReadAllText(file), mistakes);
        return compiler;
    }

    /// <summary>Builds a scene into a folder that a game can mount.</summary>
    /// <param name="bundle">Whose pictures are meant by a short name.</param>
    public static void Build(string folder, string name, string bundle, IEnumerable<(string File, string Text)> files)
    {
        var mistakes = new Mistakes();
        SceneModel scene = Compiler(mistakes).Compile(name, bundle, files, mistakes);
        Assert.Empty(mistakes);
        Directory.CreateDirectory(Path.Combine(folder, "scenes"));
        File.WriteAllBytes(Path.Combine(folder, "scenes", $"{name}.pack"), SceneCompiler.Pack(scene));
    }
}
