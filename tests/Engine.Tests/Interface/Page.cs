using System.Numerics;

namespace Engine.Tests.Interface;

/// <summary>An empty page to which a test adds widgets, then works them by touches and keys. Disposing it fails the test if any component has thrown.</summary>
internal sealed class Page : IDisposable
{
    private readonly TestEngine _engine = new();

    public App App => _engine.App;

    public T Add<T>(Vector2 at, Vector2? size = null, Node? parent = null) where T : Component, new()
    {
        var node = new Node(typeof(T).Name) { Position = at, Size = size };
        T component = node.Add<T>();
        if (parent == null)
            _engine.Scene.Add(node);
        else
            parent.Add(node);
        return component;
    }

    public void Add(Node node) => _engine.Scene.Add(node);

    public void Frames(int count = 1)
    {
        _engine.Frame(count);
        App.RefreshDisplay();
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
        _engine.Dispose();
        Assert.Empty(_engine.Faults);
    }
}
