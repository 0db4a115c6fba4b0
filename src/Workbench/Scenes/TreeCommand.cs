using Engine.SceneFiles;

namespace Workbench.Scenes;

/// <summary>
/// The command <c>tree</c>: prints a scene's objects as a tree, with those that templates add. Here, an author sees whether the scene file's indentation is
/// right. Also prints references that were to be filled from objects of the same name, but stayed empty.
/// </summary>
internal static class TreeCommand
{
    public static int Run(string[] args)
    {
        SceneModel model = SceneLibrary.CompileOne(args);
        foreach (SceneObject root in model.Roots)
            Print(root, "");
        foreach ((Spot spot, string reference) in model.UnwiredReferences)
            Console.WriteLine($"{spot}: {reference} stayed empty");
        return 0;
    }

    private static void Print(SceneObject item, string indent)
    {
        string hidden = item.Value("hidden")?.Content is true ? " (hidden)" : "";
        Console.WriteLine($"{indent}{item.Name}{hidden}  {string.Join(' ', item.Components.Select(component => component.Type.Name))}".TrimEnd());
        foreach (SceneObject child in item.Children)
            Print(child, indent + "  ");
    }
}
