namespace Engine.SceneFiles;

/// <summary>Builds scenes from their packs, the files <c>scenes/NAME.pack</c> in the mounted content.</summary>
public sealed class SceneStore(Assets assets, SceneTypes types) : ISceneSource
{
    public bool Has(string name)
    {
        using Stream? pack = assets.Open(PathOf(name));
        return pack != null;
    }

    public Scene Build(string name, App app)
    {
        byte[] pack = assets.Read(PathOf(name)) ?? throw new FileNotFoundException($"no scene {name}");
        Scene scene = Build(name, pack, app, types);
        if (app.Settings.PreloadsPictures)
            ReadPictures(scene);
        return scene;
    }

    /// <summary>
    /// Reads the pictures that the scene shows at first, so that no frame must wait for them. Hidden ones are read in the background, as long as there is
    /// memory.
    /// </summary>
    private static void ReadPictures(Scene scene)
    {
        Art[] shown = [.. scene.Nodes.SelectMany(Shown).Distinct()];
        Art[] hidden = [.. scene.FindAll<Picture>().Select(picture => picture.Art).OfType<Art>().Distinct().Except(shown)];
        Parallel.ForEach(shown, art => _ = art.Image);
        Task.Run(() =>
        {
            long room = Assets.MaxPictureBytes - shown.Sum(art => art.Bytes);
            foreach (Art art in hidden)
            {
                _ = art.Image;
                if ((room -= art.Bytes) < 0)
                    break; // The others are read when they are shown.
            }
        });

        static IEnumerable<Art> Shown(Node node) => node.IsOn
            ? node.Components.OfType<Picture>().Select(picture => picture.Art).OfType<Art>().Concat(node.Children.SelectMany(Shown))
            : [];
    }

    internal static Scene Build(string name, byte[] pack, App app, SceneTypes types)
    {
        var scene = new Scene(name, app);
        foreach (Node root in PackReader.Read(pack, types, app.Assets).Roots)
            scene.Add(root);
        return scene;
    }

    private static string PathOf(string name) => $"scenes/{name}.pack";
}
