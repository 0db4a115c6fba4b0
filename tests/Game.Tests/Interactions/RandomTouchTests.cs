using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

/// <summary>Plays the sample level by random touches, drags and restarts, ten thousand in all.</summary>
public sealed class RandomTouchTests
{
    private const int Touches = 1000;

    /// <summary>Things in the inventory, and the objects on which they can be used.</summary>
    private static readonly (string Thing, string On)[] _used = [("key", "Chest"), ("lens", "Lock"), ("coin", "Chest"), ("letter", "Drawer")];
    /// <summary>Buttons that lead on or back from talks, searches and other rooms.</summary>
    private static readonly string[] _waysOn = ["Speech/Next", "Speech/Close", "Speech/On", "Skip", "Take", "Stairs"];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(9)]
    [InlineData(10)]
    public void After_random_touches_the_level_can_still_be_played_and_nothing_is_lost(int seed)
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SampleLevelGame.SetGold(500); // Enough to pay for hints and skips.
        var random = new Random(seed);
        for (int i = 1; i <= Touches; i++)
        {
            Act(game, random);
            if (i % 100 == 0)
                Check(game);
        }
    }

    /// <summary>Leads back to the room, then restarts the game and checks that the inventory and all steps are as they were.</summary>
    private static void Check(SampleLevelGame game)
    {
        game.Player.Wait(6);
        for (int i = 0; i < 20 && !IsInRoom(game); i++)
        {
            GoBack(game);
            game.Player.Wait(2);
        }

        Assert.True(IsInRoom(game), $"{game.Player.App.Pointer.At(Vector2.Zero)} lies over the room.");
        Assert.Equal((true, false), (game.IsFree, game.Find<InventoryManager>().IsDragging));
        foreach (InventoryObjectCollectable piece in game.Find<InventoryObjectManager>().InventoryObject.SelectMany(kind => kind.Collectables))
            Assert.Equal(piece is { IsCollected: true, ObjectLifeTime: > 0 },
                piece.InventoryItem!.InventorySlot.InventoryItemQueue.Contains(piece.InventoryItem));

        string[] before = State(game);
        game.Restart();
        game.Player.Wait(3);
        Assert.Equal(before, State(game));
    }

    private static void GoBack(SampleLevelGame game)
    {
        if (_waysOn.FirstOrDefault(name => game.Player.FindTouchable(name) != null) is { } way)
            game.Player.Tap(way);
        else if (!BackKey.Press())
            game.Player.Wheel(Vector2.Zero, -20); // The player may have zoomed in.
    }

    private static bool IsInRoom(SampleLevelGame game) =>
        game.Level is { IsInZoomShot: false, IsInInnerPanel: false } && game.Player.FindTouchable("HintButton") != null
            && game.Player.FindTouchable("ToShelf") != null;

    private static void Act(SampleLevelGame game, Random random)
    {
        switch (random.Next(100))
        {
            case < 25:
                game.Player.Tap(Anywhere(random));
                break;
            case < 65:
                game.Player.Tap(AnyButton(game, random));
                break;
            case < 85:
                (string thing, string on) = _used[random.Next(_used.Length)];
                game.Player.Drag(PlaceOf(game, thing, random), PlaceOf(game, on, random));
                break;
            case < 90:
                game.Player.Drag(Anywhere(random), Anywhere(random));
                break;
            case < 93:
                game.Player.Wheel(Anywhere(random), random.Next(-3, 4));
                break;
            case 93:
                game.Restart();
                break;
            default:
                game.Player.Wait(random.NextSingle() * 2);
                break;
        }
    }

    private static Vector2 Anywhere(Random random) => new(random.NextSingle() * 20 - 10, random.NextSingle() * 11.25f - 5.625f);

    private static Vector2 AnyButton(SampleLevelGame game, Random random)
    {
        Button[] shown = [.. game.Player.App.Scenes.Active.Nodes.SelectMany(node => node.FindAll<Button>()).Where(button => button.IsActive)];
        return shown[random.Next(shown.Length)].Node.WorldPosition;
    }

    /// <summary>Where an object is, or a random place if the object isn't shown.</summary>
    private static Vector2 PlaceOf(SampleLevelGame game, string name, Random random) =>
        game.Node(name) is { IsShown: true } node ? node.WorldPosition : Anywhere(random);

    private static string[] State(SampleLevelGame game) =>
    [
        .. game.ThingsInTray.Order(),
        .. game.Find<Quor_Common.AnimationManager>().Animations.Select(animation => $"{animation.Name} {animation.CurrentIndex}"),
    ];
}
