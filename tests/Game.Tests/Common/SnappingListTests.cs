using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Common;

public sealed class SnappingListTests : IDisposable
{
    private readonly HubGame _game = new();
    private readonly ScrollingObjectSnap _list;

    /// <summary>Makes a list of ten items, each one unit high and half a unit apart, in a view that is four units high.</summary>
    public SnappingListTests()
    {
        var scene = new Scene("Page", _game.Player.App);
        Node view = scene.Add(new Node("List") { Size = new Vector2(4, 4) });
        Node items = view.AddChild("Items");
        items.Add(new Column { Spacing = 0.5f });
        for (int i = 0; i < 10; i++)
            items.AddChild($"{i}").Size = new Vector2(4, 1);
        _list = view.Add(new ScrollingObjectSnap { SampleListItem = items.Children[0] });
        _game.Player.App.Scenes.Enter(scene, onTop: true);
        _game.Player.Wait(0.1f);
    }

    /// <summary>How far the list is scrolled, in units. An item is at the top at each multiple of 1.5.</summary>
    private float Top => _list.Content!.Position.Y - 2;

    public void Dispose() => _game.Dispose();

    /// <param name="pulled">How far the player drags the list, in units.</param>
    /// <param name="rests">Where it must stop.</param>
    [Theory]
    [InlineData(0.6f, 0)]
    [InlineData(1, 1.5f)]
    [InlineData(3.1f, 3)]
    [InlineData(-2, 0)] // Pulled beyond its beginning.
    public void After_a_drag_the_list_stops_with_a_whole_item_at_its_top(float pulled, float rests)
    {
        _list.Inertia = false;
        _game.Player.Drag(new Vector2(0, -1), new Vector2(0, -1 + pulled));
        _game.Player.Wait(3);
        Assert.Equal((rests, true), (Top, _list.IsSnapped));
    }

    [Fact]
    public void MoveToIndex_scrolls_to_an_item_but_not_beyond_the_end()
    {
        _list.MoveToIndex(4);
        Assert.Equal(6, Top);
        _list.MoveToIndex(9);
        Assert.Equal(14.5f - 4, Top);
    }

    [Fact]
    public void The_list_stops_with_a_whole_item_at_its_top_after_the_wheel_was_turned_too()
    {
        _list.WheelStep = 1.3f;
        _game.Player.Wheel(new Vector2(0, 0), -4); // 5.2 units.
        _game.Player.Wait(3);
        Assert.Equal((4.5f, true), (Top, _list.IsSnapped));
    }

    [Fact]
    public void A_list_that_is_dragged_quickly_glides_on_before_it_stops()
    {
        _game.Player.Drag(new Vector2(0, -1.5f), new Vector2(0, 1.5f));
        float letGo = Top;
        _game.Player.Wait(4);
        Assert.True(Top > letGo + 1);
        Assert.Equal(0, Top % 1.5f, 3);
    }
}
