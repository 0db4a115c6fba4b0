namespace Engine.Tests.Core;

public sealed class AllocationTests
{
    [Fact]
    public void A_frame_in_which_objects_only_move_allocates_no_memory()
    {
        using var engine = new TestEngine();
        for (int i = 0; i < 20; i++)
            engine.Add($"wheel {i}").AddChild("rim").Add<Wheel>();
        engine.Frame(10);
        Assert.Equal(0, Allocation.BytesOf(() => engine.Frame(100)));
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
