using System.Numerics;

namespace Engine.Tests.Core;

public sealed class CameraTests
{
    [Fact]
    public void Touches_follow_the_camera_for_objects_of_the_scene_but_not_for_those_on_a_canvas()
    {
        using var engine = new TestEngine();
        Camera camera = engine.Add("View", new Vector2(3, 1)).Add(new Camera { Width = 10 });
        Node thing = engine.Add("Thing", new Vector2(4, 1), Vector2.One);
        thing.Add<Collider>();
        Node canvas = engine.Add("Canvas", default, Vector2.One);
        canvas.Add<Canvas>();
        Node button = canvas.AddChild("Button");
        (button.Position, button.Size) = (new Vector2(4, 1), Vector2.One);
        button.Add<Collider>();
        engine.Frame();
        engine.App.RefreshDisplay();

        Assert.Equal((thing, button), (engine.App.Pointer.At(new Vector2(2, 0)), engine.App.Pointer.At(new Vector2(4, 1))));
        Assert.Equal((thing.Position, button.Position), (thing.FromScreen(new Vector2(2, 0)), button.FromScreen(new Vector2(4, 1))));
        Assert.Equal(new Vector2(2, 0), thing.ToScreen(thing.WorldPosition));

        camera.IsOn = false;
        engine.Frame();
        Assert.Equal(thing.Position, thing.FromScreen(thing.Position));
    }
}
