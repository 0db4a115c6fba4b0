using System.Numerics;
using Engine;

namespace Game.Tests.Levels.Level730;

/// <summary>Four people hold a door shut. Touched, each moves for a moment and stays where they are.</summary>
public sealed class CompanyTests
{
    [Fact]
    public void A_touched_person_moves_for_a_moment_and_is_then_as_before()
    {
        using var game = new PumpHouseGame();
        foreach (string name in (string[])["Fettle", "Bisk", "Fore", "Dame"])
        {
            Node figure = game.Node("Company").Child(name)!;
            (Vector2, Vector2, float) rest = Pose(figure);
            figure.Get<Button>()!.Click();
            figure.Get<Button>()!.Click(); // A second touch during the movement changes nothing.
            game.Player.Wait(0.13f);
            Assert.NotEqual(rest, Pose(figure));
            game.Player.Wait(0.6f);
            Assert.Equal(rest, Pose(figure));
        }
    }

    private static (Vector2 Position, Vector2 Scale, float Turn) Pose(Node node) => (node.Position, node.Scale, node.Turn);
}
