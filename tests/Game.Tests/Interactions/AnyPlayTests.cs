using System.Numerics;
using Quor_Common;
using Xunit;

namespace Game.Tests.Interactions;

/// <summary>A player who taps, drags and quits without any plan.</summary>
public sealed class AnyPlayTests
{
    private static readonly string[] Touched =
        ["Drawer", "Chest", "Coin", "Letter", "ToShelf", "Lens", "Lock", "ToNote", "CloseUps/Frame/Corner/Close", "Panels/Frame/Close", "HintButton", "letter"];

    private static readonly (string Thing, string On)[] Used = [("key", "Chest"), ("lens", "Lock"), ("coin", "Chest")];

    [Theory]
    [InlineData(6)]
    [InlineData(8)]
    [InlineData(17)]
    public void NothingGetsStuckAndNothingIsLost(int seed)
    {
        using var game = new StudyGame();
        var random = new Random(seed);
        for (int i = 0; i < 60; i++)
            Act(game, random);
        game.Player.Wait(6);
        Assert.True(game.IsFree);
        Assert.False(game.Find<InventoryManager>().IsDragging);

        string[] before = State(game);
        game.Restart();
        game.Player.Wait(3);
        Assert.Equal(before, State(game));
    }

    private static void Act(StudyGame game, Random random)
    {
        switch (random.Next(12))
        {
            case < 6:
                game.Player.Tap(PlaceOf(game, Touched[random.Next(Touched.Length)], random));
                break;
            case < 9:
                (string thing, string on) = Used[random.Next(Used.Length)];
                game.Player.Drag(PlaceOf(game, thing, random), PlaceOf(game, on, random));
                break;
            case 9:
                game.Restart();
                break;
            default:
                game.Player.Wait(random.NextSingle() * 2);
                break;
        }
    }

    /// <summary>Anywhere, if it isn't to be seen.</summary>
    private static Vector2 PlaceOf(StudyGame game, string name, Random random) =>
        game.Node(name) is { IsShown: true } node ? node.WorldPosition : new Vector2(random.NextSingle() * 20 - 10, random.NextSingle() * 11 - 5.5f);

    private static string[] State(StudyGame game) =>
    [
        .. InventoryTests.Bar(game).Order(),
        .. game.Find<AnimationManager>().Animations.Select(animation => $"{animation.Name} {animation.CurrentIndex}"),
    ];
}
