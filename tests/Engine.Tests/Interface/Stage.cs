using System.Numerics;

namespace Engine.Tests.Interface;

/// <summary>A game without a window, one empty scene, and a hand that plays it.</summary>
internal sealed class Stage : IDisposable
{
    private readonly List<Exception> _failures = [];

    public Stage()
    {
        App = new App(new AppSettings { SaveFolder = "", ContentFolder = "", IsScripted = true, Seed = 1 });
        App.Failed += (_, e) => _failures.Add(e);
        Scene = new Scene("Test", App);
        App.Scenes.Enter(Scene);
    }

    public App App { get; }
    public Scene Scene { get; }

    public T Add<T>(Vector2 at, Vector2? size = null, Node? to = null) where T : Component, new()
    {
        var node = new Node(typeof(T).Name) { Position = at, Size = size };
        T component = node.Add<T>();
        if (to == null)
            Scene.Add(node);
        else
            to.Add(node);
        return component;
    }

    public void Frames(int count = 1)
    {
        for (int i = 0; i < count; i++)
        {
            App.BeginFrame(1 / 60f);
            App.RefreshDisplay();
            App.EndFrame();
        }
    }

    public void Press(float x, float y)
    {
        App.Pointer.Press(new Vector2(x, y));
        Frames();
    }

    public void Move(float x, float y)
    {
        App.Pointer.Move(new Vector2(x, y));
        Frames();
    }

    public void Release(float x, float y)
    {
        App.Pointer.Release(new Vector2(x, y));
        Frames();
    }

    public void Click(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    public void Key(Key key, KeyModifiers with = KeyModifiers.None)
    {
        App.Keyboard.Press(key, with);
        Frames();
    }

    public void Type(string text)
    {
        App.Keyboard.Type(text);
        Frames();
    }

    public void Dispose()
    {
        App.Dispose();
        Assert.Empty(_failures);
    }
}
