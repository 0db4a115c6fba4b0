using Engine;
using Game;

namespace Workbench.Bench;

/// <summary>Measures how long it takes to create all objects of a scene.</summary>
internal static class SceneMeasurements
{
    private const string Level = "Quor_716";

    public static readonly Measurement[] All =
    [
        new("make the objects of a level's scene", Objects),
    ];

    private static Action? Objects(ProjectFolder project)
    {
        if (!Directory.Exists(project.Built))
            return null;
        string saves = Path.Combine(project.Root, "build", "bench");
        App app = GameStart.Begin(new AppSettings { SaveFolder = saves, ContentFolder = project.Built, IsScripted = true, PreloadsPictures = false });
        ISceneSource scenes = app.Scenes.Source!;
        return scenes.Has(Level) ? () => scenes.Build(Level, app) : null;
    }
}
