using System.Numerics;

namespace Engine.Tests.Interface;

/// <summary>A page with widgets, and a hand that works them.</summary>
internal sealed class Page : IDisposable
{
    private readonly Stage _stage = new();

    public App App => _stage.App;

    public T Add<T>(Vector2 at, Vector2? size = null, Node? to = null) where T : Component, new()
    {
        var node = new Node(typeof(T).Name) { Position = at, Size = size };
        T component = node.Add<T>();
        if (to == null)
            _stage.Scene.Add(node);
        else
            to.Add(node);
        return component;
    }

    public void Frames(int count = 1)
    {
        _stage.Frame(count);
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
        _stage.Dispose();
        Assert.Empty(_stage.Faults);
    }
}
