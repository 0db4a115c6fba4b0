using System.Numerics;
using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_717.SG1;

namespace Game.Tests.Levels.Level717;

/// <summary>The puzzle of the deck plates: six plates slide from place to place until one lies on each of six pins.</summary>
public sealed class PlateTests : IDisposable
{
    private readonly BuiltLevel _game = new(717);
    private readonly SavePoints _plates;

    public PlateTests()
    {
        _game.Player.Tap("SkipArrival");
        _game.Player.Tap("Speech/Close");
        _game.Player.Wait(5); // By then, the phone has shown the first task.
        _game.Level.ZoomShotManager!.OpenNewZoomShot(3, false);
        _game.Level.AnimationManager!.PlayAnimation(2, 0);
        _game.Player.Wait(2);
        _plates = _game.Find<SavePoints>();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>It is one of the first puzzles of the game, so it must not be too hard.</summary>
    [Fact]
    public void The_shortest_solution_has_fifteen_swipes()
    {
        int[] pins = [.. _plates.SaveParent1.Select(pin => Array.IndexOf(_plates.points, pin)).Order()];
        string end = string.Join(' ', pins), start = Position(_plates.Playebles.Select(plate => plate.curPos));
        var swipes = new Dictionary<string, int> { [start] = 0 };
        var open = new Queue<string>([start]);
        while (!swipes.ContainsKey(end) && open.TryDequeue(out string? position))
        {
            int[] plates = [.. position.Split(' ').Select(int.Parse)];
            foreach (int plate in plates)
            {
                foreach (int next in (int[])[.. Enumerable.Range(0, 4).Select(way => _plates.grids[plate].Next((Swipe)way))])
                {
                    string moved = Position(plates.Select(other => other == plate ? next : other));
                    if (next != -1 && !plates.Contains(next) && swipes.TryAdd(moved, swipes[position] + 1))
                        open.Enqueue(moved);
                }
            }
        }

        Assert.Equal(15, swipes[end]);
    }

    [Theory]
    [InlineData(-0.1f, 0, 8)]    // Even a very short swipe counts.
    [InlineData(-3, 0, 7)]       // Over a long way, the plate follows the finger past the next place.
    [InlineData(-0.4f, 0.4f, 0)] // A diagonal swipe is ignored.
    [InlineData(1, 0, 0)]        // Another plate is there.
    [InlineData(0, 0, 0)]
    public void A_plate_slides_in_the_direction_of_the_swipe(float x, float y, int place)
    {
        Vector2 plate = _game.Player.PointOf("Tile1");
        _game.Player.Drag(plate, plate + new Vector2(x, y));
        _game.Player.Wait(1);
        Assert.Equal(place, _plates.Playebles[0].curPos);
    }

    [Fact]
    public void Taps_on_the_next_plate_and_its_place_wait_until_the_last_plate_has_arrived()
    {
        _game.Player.Tap("Tile1");
        _game.Player.Tap(_game.Player.PointOf("Spots/p8"));
        _game.Player.Wait(0.25f);
        _game.Player.Tap("Tile3");
        _game.Player.Tap(_game.Player.PointOf("Spots/p9"));
        _game.Player.Wait(2);
        Assert.Equal((8, 9), (_plates.Playebles[0].curPos, _plates.Playebles[2].curPos));
    }

    [Fact]
    public void Drags_while_another_plate_slides_are_followed_afterwards_in_their_order()
    {
        _game.Player.DragSeconds = 0.05f;
        Drag("Tile1", "p8");
        Drag("Tile3", "p9");
        Drag("Tile2", "p3");
        Drag("Tile5", "p5"); // Another plate has just left this place.
        _game.Player.Wait(3);
        Assert.Equal([8, 3, 9, 16, 5, 23], _plates.Playebles.Select(static plate => plate.curPos));

        void Drag(string plate, string place) => _game.Player.Drag(_game.Player.PointOf(plate), _game.Player.PointOf($"Spots/{place}"));
    }

    [Theory]
    [InlineData(-1.5f, 2)]
    [InlineData(1.5f, 4)]
    [InlineData(0, 3)]
    public void A_plate_follows_the_finger_round_a_corner(float aside, int place)
    {
        Vector2 plate = _game.Player.PointOf("Tile2"), corner = plate + new Vector2(0, 1.3f);
        _game.Player.Drag(plate, corner, corner + new Vector2(aside, 0));
        _game.Player.Wait(1);
        Assert.Equal(place, _plates.Playebles[1].curPos);
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_during_a_slide_the_plate_is_at_its_end_or_where_it_began_or_a_skip_solves_the_puzzle(string how)
    {
        _game.Player.Drag("Tile1", "Spots/p8");
        Node plate = _plates.Playebles[0].Node;
        SolvingManager frame = _plates.Node.Find<SolvingManager>()!;
        if (how == "reset")
            frame.SolvingReset();
        else if (how == "close")
            _game.Player.Tap("CloseUps/Close");
        else
            frame.SolvingSkip();
        _game.Player.Wait(1);
        Assert.Equal(how == "skip", _plates.IsSolved);
        Assert.Equal(_plates.points[_plates.Playebles[0].curPos].Position, plate.Position);
        if (how == "skip")
            _game.Player.Tap("Snake");
        else
            Assert.Equal(how == "close" ? 8 : 0, _plates.Playebles[0].curPos);
    }

    private static string Position(IEnumerable<int> plates) => string.Join(' ', plates.Order());
}
