using Engine.SceneFiles;
using Korb_Mirel;

namespace Game.Tests;

/// <summary>Compiles scenes that are written for tests. They can use components of the game and of the tests.</summary>
internal static class TestScenes
{
    public static readonly SceneTypes Types = new(typeof(DataManager).Assembly, typeof(TestScenes).Assembly);

    public static string[] Templates => Directory.GetFiles(Path.Combine(Project.Folder, "content/templates"), "*.scene");

    /// <summary>Makes a compiler that has the templates of all scenes.</summary>
    public static SceneCompiler Compiler(Mistakes mistakes)
    {
        var compiler = new SceneCompiler(Types);
        foreach (string file in Templates)
            compiler.AddShared(Path.GetFileName(file), File.ReadAllText(file), mistakes);
        return compiler;
    }

    /// <summary>Compiles a scene into a folder from which a game can load it. Fails if it has mistakes.</summary>
    /// <param name="bundle">The bundle, such as <c>716</c>, in which short names of pictures are looked up first.</param>
    public static void Build(string folder, string name, string bundle, IEnumerable<(string File, string Text)> files)
    {
        var mistakes = new Mistakes();
        SceneModel scene = Compiler(mistakes).Compile(name, bundle, files, mistakes);
        Assert.Empty(mistakes);
        Directory.CreateDirectory(Path.Combine(folder, "scenes"));
        File.WriteAllBytes(Path.Combine(folder, "scenes", $"{name}.pack"), SceneCompiler.Pack(scene));
    }
}
