using System.Numerics;
using Engine;

namespace Game.Tests.Levels.Level730;

/// <summary>Whoever holds the door can be jogged, but not moved.</summary>
public sealed class CompanyTests
{
    [Fact]
    public void They_give_way_for_a_moment()
    {
        using var game = new PumpHouse();
        foreach (string name in (string[])["Fettle", "Bisk", "Fore", "Dame"])
        {
            Node figure = game.Node("Company").Child(name)!;
            (Vector2, Vector2, float) rest = Pose(figure);
            figure.Get<Button>()!.Click();
            figure.Get<Button>()!.Click(); // Once is enough.
            game.Player.Wait(0.13f);
            Assert.NotEqual(rest, Pose(figure));
            game.Player.Wait(0.6f);
            Assert.Equal(rest, Pose(figure));
        }
    }

    private static (Vector2 Position, Vector2 Scale, float Turn) Pose(Node node) => (node.Position, node.Scale, node.Turn);
}
