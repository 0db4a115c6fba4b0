using System.Numerics;

namespace Engine.Tests;

/// <summary>An open scene on a virtual clock, for things that need one to live in.</summary>
internal sealed class Stage : IDisposable
{
    public Stage()
    {
        Folder = Directory.CreateTempSubdirectory("stage").FullName;
        App = new App(new AppSettings { SaveFolder = Folder, ContentFolder = Folder, IsScripted = true, Seed = 1, Today = () => new DateTime(2030, 5, 1) });
        App.Failed += (_, fault) => Faults.Add(fault);
        Scene = new Scene("Stage", App);
        App.Scenes.Enter(Scene);
    }

    public App App { get; }
    public Scene Scene { get; }
    public string Folder { get; }
    public List<Exception> Faults { get; } = [];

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
