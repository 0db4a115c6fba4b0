using System.Numerics;

namespace Engine.Tests.Core;

public sealed class CameraTests
{
    [Fact]
    public void The_scene_is_touched_where_it_is_seen_and_a_canvas_where_it_lies()
    {
        using var stage = new Stage();
        Camera camera = stage.Add("View", new Vector2(3, 1)).Add(new Camera { Width = 10 });
        Node thing = stage.Add("Thing", new Vector2(4, 1), Vector2.One);
        thing.Add<Collider>();
        Node canvas = stage.Add("Canvas", default, Vector2.One);
        canvas.Add<Canvas>();
        Node button = canvas.AddChild("Button");
        (button.Position, button.Size) = (new Vector2(4, 1), Vector2.One);
        button.Add<Collider>();
        stage.Frame();
        stage.App.RefreshDisplay();

        Assert.Equal((thing, button), (stage.App.Pointer.At(new Vector2(2, 0)), stage.App.Pointer.At(new Vector2(4, 1))));
        Assert.Equal((thing.Position, button.Position), (thing.FromScreen(new Vector2(2, 0)), button.FromScreen(new Vector2(4, 1))));
        Assert.Equal(new Vector2(2, 0), thing.ToScreen(thing.WorldPosition));

        camera.IsOn = false;
        stage.Frame();
        Assert.Equal(thing.Position, thing.FromScreen(thing.Position));
    }
}
