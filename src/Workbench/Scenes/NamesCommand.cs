using Engine.SceneFiles;
using Quor_Common;

namespace Workbench.Scenes;

/// <summary>The command <c>names</c>: writes C# constants for the numbers of what a scene has named, for the level's script.</summary>
internal static class NamesCommand
{
    private static readonly (string Class, Type Kind)[] _classes =
    [
        ("Part", typeof(Animations)), ("Thing", typeof(InventoryObjects)), ("View", typeof(ZoomShots)), ("Panel", typeof(InnerPanels)), ("Hint", typeof(HintClueObjects)),
    ];

    public static int Run(string[] args)
    {
        SceneModel model = SceneLibrary.CompileOne(args[..Math.Min(1, args.Length)]);
        using var text = new StringWriter { NewLine = "\n" };
        text.WriteLine($"namespace Quor_Common.{model.Name.Replace("Quor_", "Quor_Level_")};\n");
        text.WriteLine($"// What the scene has named. `./workbench names {model.Name}` writes this file, `./workbench check` compares it with the scene.");
        foreach ((string name, Type kind) in _classes)
        {
            (string Name, int Id)[] records = [.. Records(model, kind).OrderBy(record => record.Id)];
            if (records.Length == 0)
                continue;
            text.WriteLine($"\n[IdsOf(typeof({kind.Name}))]\ninternal static class {name}\n{{");
            foreach ((string constant, int id) in records)
                text.WriteLine($"    public const int {constant} = {id};");
            text.WriteLine("}");
        }

        if (args.Length > 1)
            File.WriteAllText(args[1], text.ToString()); // With >, the shell would empty the file first, and the game couldn't be compiled.
        else
            Console.Write(text);
        return 0;
    }

    private static IEnumerable<(string Name, int Id)> Records(SceneModel model, Type kind) =>
        from component in model.Components
        from value in component.Values.Values
        from item in value.Content as List<SceneValue> ?? []
        let record = item.Content as SceneThing
        where record?.Type.Type == kind && record.Value("Name") != null && record.Value("UniqueID") != null
        select (IdsOfAttribute.ConstantFor((string)record.Value("Name")!.Content!), (int)record.Value("UniqueID")!.Content!);
}
