namespace Engine.Tests.Core;

public sealed class GarbageTests
{
    [Fact]
    public void A_frame_in_which_things_only_move_leaves_no_garbage()
    {
        using var stage = new Stage();
        for (int i = 0; i < 20; i++)
            stage.Add($"wheel {i}").AddChild("rim").Add<Wheel>();
        stage.Frame(10);
        Assert.Equal(0, Garbage.Of(() => stage.Frame(100)));
    }

    private sealed class Wheel : Component
    {
        protected internal override void EachFrame()
        {
            if (!App.Keyboard.WasBackPressed && !App.Pointer.WasPressed)
                Node.Turn += Time.Delta * 90;
        }
    }
}
