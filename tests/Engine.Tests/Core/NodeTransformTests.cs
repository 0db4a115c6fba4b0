using System.Numerics;

namespace Engine.Tests.Core;

public sealed class NodeTransformTests
{
    [Theory]
    [InlineData(-90, 270)]
    [InlineData(-2160, 0)]
    [InlineData(725, 5)]
    [InlineData(-1e-7f, 0)]
    public void An_angle_is_read_back_between_0_and_360_degrees(float set, float read) => Assert.Equal(read, new Node("wheel") { Turn = set }.Turn);

    [Fact]
    public void An_object_keeps_its_place_in_the_world_when_it_gets_another_parent()
    {
        using var engine = new TestEngine();
        Node table = engine.Add("table", new(3, 1));
        (table.Turn, table.Scale) = (90, new Vector2(2));

        // Turned by 180° around Y, the card shows its back: both this angle and the mirrored picture must stay.
        Node card = engine.Add("card", new(5, 1));
        card.Turns = new Vector3(0, 180, 0);
        Vector2 corner = card.ToWorld(Vector2.One);
        Assert.Equal(new Vector2(4, 2), corner, (a, b) => Vector2.Distance(a, b) < 1e-4f);
        card.SetParent(table);
        Assert.Equal(new Vector2(0, -1), card.Position, (a, b) => Vector2.Distance(a, b) < 1e-4f);
        Assert.Equal(corner, card.ToWorld(Vector2.One), (a, b) => Vector2.Distance(a, b) < 1e-4f);
        Assert.Equal(180, card.Turns.Y);

        // A page that is about to grow has no size yet: what is put on it must grow with it.
        Node page = engine.Add("page");
        page.Scale = Vector2.Zero;
        Node stamp = engine.Add("stamp");
        stamp.SetParent(page);
        Assert.Equal(Vector2.One, stamp.Scale);
    }
}
