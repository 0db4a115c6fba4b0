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

    [Fact]
    public void Widgets_of_the_scene_follow_the_finger_under_a_moved_camera()
    {
        using var engine = new TestEngine();
        engine.Add("View", new Vector2(3, 1)).Add(new Camera { Width = 10 });
        Slider slider = engine.Add("Slider", new Vector2(4, 1), new Vector2(4, 0.5f)).Add<Slider>();
        ScrollView list = engine.Add("List", new Vector2(4, -1), new Vector2(4, 2)).Add(new ScrollView { Movement = Movement.Free, Inertia = false });
        list.Content = list.Node.AddChild("Content");
        InputField field = engine.Add("Field", new Vector2(0, 1), new Vector2(3, 1)).Add(new InputField { Text = "Captain Stint" });
        engine.Frame();

        Drag(new Vector2(2, 0), new Vector2(4, 0));
        Assert.Equal(0.75f, slider.Value, 3);
        Drag(new Vector2(2, -4), new Vector2(2, -3));
        Assert.Equal(0.5f, list.Content.Position.Y, 3);
        Drag(new Vector2(-8.9f, 0), new Vector2(-3.1f, 0));
        engine.App.Keyboard.Press(Key.C, KeyModifiers.Control);
        engine.Frame();
        Assert.Equal(field.Text, engine.App.Clipboard.Text);
        Assert.Equal(-1, field.TypingPlace!.Value.Y, 3); // The field's lower edge on the screen.
        Assert.Empty(engine.Faults);

        void Drag(Vector2 from, Vector2 to)
        {
            engine.App.RefreshDisplay();
            engine.App.Pointer.Press(from);
            engine.Frame();
            engine.App.Pointer.Move(to);
            engine.Frame();
            engine.App.Pointer.Release(to);
            engine.Frame();
        }
    }
}
