using System.Numerics;

namespace Engine.Tests;

/// <summary>
/// The engine without a window and with one open scene, to which a test adds objects. Time passes only by <see cref="Frame"/> and <see cref="Seconds"/>.
/// </summary>
internal sealed class TestEngine : IDisposable
{
    public TestEngine()
    {
        Folder = Directory.CreateTempSubdirectory("stage").FullName;
        App = new App(new AppSettings { SaveFolder = Folder, ContentFolder = Folder, IsScripted = true, Seed = 1, Today = () => new DateTime(2030, 5, 1) });
        App.Failed += (_, fault) => Faults.Add(fault);
        Scene = new Scene("Stage", App);
        App.Scenes.Enter(Scene);
    }

    public App App { get; }
    public Scene Scene { get; }
    /// <summary>A temporary folder that serves as save folder and as content folder.</summary>
    public string Folder { get; }
    /// <summary>What the scene's components have thrown.</summary>
    public List<Exception> Faults { get; } = [];

    /// <summary>Runs frames of 1/60 second.</summary>
    public void Frame(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            App.BeginFrame(1 / 60f);
            App.EndFrame();
        }
    }

    public void Seconds(float seconds) => Frame((int)MathF.Round(seconds * 60));

    public Node Add(string name, Vector2 at = default, Vector2? size = null) => Scene.Add(new Node(name) { Position = at, Size = size });

    public void Dispose()
    {
        App.Dispose();
        Directory.Delete(Folder, true);
    }
}
