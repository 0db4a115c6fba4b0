using System.Numerics;

namespace Engine.Tests.Motion;

public sealed class ShakeTests : IDisposable
{
    private readonly TestEngine _engine = new();

    [Fact]
    public void An_object_that_is_shaken_again_and_again_ends_up_as_it_was()
    {
        Node thing = _engine.Add("thing");
        (thing.Position, thing.Turn, thing.Scale) = (new Vector2(1, 2), 30, new Vector2(0.5f));
        for (int i = 0; i < 10; i++)
        {
            thing.ShakePosition(0.5f);
            thing.ShakeTurn(0.5f);
            thing.PunchScale(0.5f);
            _engine.Seconds(0.07f);
        }

        _engine.Seconds(1);
        Assert.Equal((new Vector2(1, 2), 30, new Vector2(0.5f)), (thing.Position, thing.Turn, thing.Scale));
    }

    public void Dispose() => _engine.Dispose();
}
