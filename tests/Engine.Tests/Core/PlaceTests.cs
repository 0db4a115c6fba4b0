using System.Numerics;

namespace Engine.Tests.Core;

public sealed class PlaceTests
{
    [Theory]
    [InlineData(-90, 270)]
    [InlineData(-2160, 0)]
    [InlineData(725, 5)]
    [InlineData(-1e-7f, 0)]
    public void Angles_read_back_within_one_round(float set, float read) => Assert.Equal(read, new Node("wheel") { Turn = set }.Turn);

    [Fact]
    public void A_thing_keeps_its_place_in_the_world_when_it_moves_into_another()
    {
        using var stage = new Stage();
        Node table = stage.Add("table", new(3, 1));
        (table.Turn, table.Scale) = (90, new Vector2(2));

        // A card that is turned over keeps both its look and how it was turned.
        Node card = stage.Add("card", new(5, 1));
        card.Turns = new Vector3(0, 180, 0);
        Vector2 corner = card.ToWorld(Vector2.One);
        Assert.Equal(new Vector2(4, 2), corner, (a, b) => Vector2.Distance(a, b) < 1e-4f);
        card.SetParent(table);
        Assert.Equal(new Vector2(0, -1), card.Position, (a, b) => Vector2.Distance(a, b) < 1e-4f);
        Assert.Equal(corner, card.ToWorld(Vector2.One), (a, b) => Vector2.Distance(a, b) < 1e-4f);
        Assert.Equal(180, card.Turns.Y);
    }
}
