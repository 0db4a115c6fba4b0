namespace Engine.SceneFiles;

/// <summary>Builds scenes from the packs <c>scenes/NAME.pack</c> of the content that is mounted.</summary>
public sealed class SceneStore(Assets assets, SceneTypes types) : ISceneSource
{
    public bool Has(string name)
    {
        using Stream? pack = Open(name);
        return pack != null;
    }

    public Scene Build(string name, App app)
    {
        using Stream pack = Open(name) ?? throw new FileNotFoundException($"no scene {name}");
        var bytes = new MemoryStream();
        pack.CopyTo(bytes);
        return Build(name, bytes.ToArray(), app, types);
    }

    internal static Scene Build(string name, byte[] pack, App app, SceneTypes types)
    {
        var scene = new Scene(name, app);
        foreach (Node root in PackReader.Read(pack, types, app.Assets).Roots)
            scene.Add(root);
        return scene;
    }

    private Stream? Open(string name) => assets.Open($"scenes/{name}.pack");
}
