using System.Numerics;

namespace Engine.Tests.Core;

/// <summary>Touches that come a moment too early or too late for what they were meant for.</summary>
public sealed class TouchTimingTests : IDisposable
{
    private readonly TestEngine _engine = new();
    private readonly List<string> _clicked = [];

    [Theory]
    [InlineData(false, 0.9f, 0)]
    [InlineData(false, 1.1f, 1)]
    [InlineData(true, 0.1f, 1)]
    public void Touches_that_come_too_late_reach_nothing_behind(bool onlyOne, float secondsBetween, int clicks)
    {
        AddButton("coin");
        AddLayer(new LateTouches { Seconds = 1, OnlyOne = onlyOne }).Show();
        Tap(default);
        _engine.Seconds(secondsBetween);
        Tap(default);
        Assert.Equal(clicks, _clicked.Count);
    }

    public void Dispose() => _engine.Dispose();

    private Node AddButton(string name, Vector2 at = default)
    {
        Node node = _engine.Add(name, at, new(2, 2));
        node.Add<Button>().OnClick.Add(() => _clicked.Add(name));
        return node;
    }

    /// <summary>Adds an invisible layer over the whole screen. It is hidden.</summary>
    private Node AddLayer(Component component)
    {
        Node layer = _engine.Add("layer", size: new(20, 11.25f));
        layer.Order = 2;
        layer.Hide();
        layer.Add<Collider>();
        layer.Add(component);
        return layer;
    }

    private void Tap(Vector2 at)
    {
        _engine.App.Pointer.Press(at);
        _engine.Frame();
        _engine.App.Pointer.Release(at);
        _engine.Frame();
    }
}
