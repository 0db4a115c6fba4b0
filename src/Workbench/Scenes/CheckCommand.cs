using Engine.SceneFiles;

namespace Workbench.Scenes;

/// <summary>Names everything that is wrong in the scenes, each with its file, line and column.</summary>
internal static class CheckCommand
{
    public static int Run(string[] args)
    {
        ProjectFolder project = ProjectFolder.Find();
        var library = new SceneLibrary(project);
        Mistake[] mistakes = [.. library.CheckAll()];
        foreach (Mistake mistake in mistakes)
            Console.WriteLine(mistake);
        var names = new ContentNames(project);
        if (names.Of(NameKind.Picture) == null || names.Of(NameKind.Sound) == null)
            Console.WriteLine("Pictures or sounds aren't built yet, so their names weren't checked.");
        Console.WriteLine(mistakes.Length == 0 ? $"All is well in {library.Scenes.Count} scenes." : $"{mistakes.Length} mistakes in {library.Scenes.Count} scenes.");
        return mistakes.Length == 0 ? 0 : 1;
    }
}
