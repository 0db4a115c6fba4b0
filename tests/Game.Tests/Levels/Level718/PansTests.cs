using System.Numerics;
using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_718;

namespace Game.Tests.Levels.Level718;

/// <summary>The puzzle of the stove: two pans slide along grooves. A burner over which a pan has been goes out, and all have to be out.</summary>
public sealed class PansTests
{
    private const int StoveView = 15;

    [Theory]
    [InlineData(0, 31, Swipe.Up)]
    [InlineData(0, -31, Swipe.Down)]
    [InlineData(-31, 0, Swipe.Left)]
    [InlineData(31, 0, Swipe.Right)]
    [InlineData(10, 40, Swipe.Up)]
    [InlineData(30, 0, Swipe.Unclear)]
    [InlineData(40, 40, Swipe.Unclear)]
    public void A_swipe_counts_only_if_it_is_long_and_straight_enough(float x, float y, Swipe expected) => Assert.Equal(expected, Swipes.Read(new Vector2(x, y), 30));

    /// <summary>In some grooves, a pan slides in one direction only. From wherever the pans are, they must still get to every burner.</summary>
    [Fact]
    public void The_puzzle_can_be_solved_from_every_position()
    {
        using var game = new VatRoomGame();
        PointerManager_311 stove = game.Find<PointerManager_311>();
        int[] burners = [.. stove.Power.Select(fire => stove.points.ToList().FindIndex(point => point.WorldPosition == fire.WorldPosition))];
        Assert.Equal([0, 4, 6, 8], burners);

        for (int pans = 0; pans < 1 << stove.grids.Length; pans++)
        {
            if (BitOperations.PopCount((uint)pans) == stove.tiles.Length)
                Assert.Equal(0, burners.Sum(burner => 1 << burner) & ~Reached(stove.grids, pans));
        }
    }

    /// <summary>
    /// From the start, a pan gets to the burner at place 0 only by a detour. Dragged straight there, it stops below the burner. Dragged along the detour, it
    /// follows each corner, even if the finger is much faster.
    /// </summary>
    [Theory]
    [InlineData(5, "Place0")]
    [InlineData(0, "Place12", "Place2", "Place0")]
    public void A_pan_does_not_find_the_way_by_itself_but_follows_the_finger(int end, params string[] way)
    {
        using var game = new VatRoomGame();
        game.OpenCloseUp(StoveView);
        game.Player.Drag(game.Player.PointOf("Pan1"), [.. way.Select(game.Player.PointOf)]);
        game.Player.Wait(3);
        Assert.Equal(end, game.Find<PointerManager_311>().tiles[0].curPos);
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_during_a_move_the_pan_is_at_its_end_or_where_it_began_or_a_skip_solves_the_puzzle(string interruption)
    {
        using var game = new VatRoomGame();
        game.OpenCloseUp(StoveView);
        PointerManager_311 stove = game.Find<PointerManager_311>();
        game.Player.Drag("Pan1", "Place6");
        game.Player.Wait(0.1f);
        Assert.False(stove.AcceptsInput);

        if (interruption == "reset")
            stove.solvingManager.SolvingReset();
        else if (interruption == "skip")
            stove.solvingManager.SolvingSkip();
        else
            game.Level.ZoomShotManager!.CloseAllZoomShots(false);
        game.Player.Wait(0.6f);

        Assert.Equal(interruption == "skip", VatRoomGame.HasFlag("BG2SolvingHasCompleted"));
        Assert.All(stove.tiles, pan =>
        {
            Assert.Equal(interruption switch { "skip" => pan.finalPos, "close" when pan == stove.tiles[0] => 6, _ => pan.StartPlace }, pan.curPos);
            Assert.Equal(stove.points[pan.curPos].WorldPosition, pan.Node.WorldPosition);
        });
        Assert.Equal(interruption switch { "skip" => 0, "close" => 3, _ => 4 }, stove.Power.Count(static burner => burner.IsOn));
    }

    [Fact]
    public void A_tapped_pan_is_marked_only_until_the_puzzle_is_solved()
    {
        using var game = new VatRoomGame();
        game.Level.ZoomShotManager!.OpenNewZoomShot(StoveView, false);
        Node mark = game.Find<TapToMove>().SelectionMark;
        game.Player.Tap("Pan1");
        game.Player.Tap(game.Player.App.Pointer.Position!.Value); // The second click of a double click doesn't undo the choice.
        game.Player.Frame();
        Assert.True(mark.IsOn);

        game.Find<PointerManager_311>().solvingManager.SolvingSkip();
        game.Player.Wait(5);
        Assert.False(mark.IsOn);
        game.Player.Tap("Pan1");
        game.Player.Frame();
        Assert.False(mark.IsOn);
    }

    /// <summary>All places that one of the pans can reach, a bit for each.</summary>
    /// <param name="pans">A bit for each place with a pan.</param>
    private static int Reached(Wayobserver[] places, int pans)
    {
        var seen = new HashSet<int> { pans };
        var open = new Queue<int>(seen);
        while (open.TryDequeue(out int from))
        {
            foreach (Wayobserver place in places.Where(place => (from >> place.curInd & 1) == 1))
            {
                for (var swipe = Swipe.Up; swipe < Swipe.Unclear; swipe++)
                {
                    int next = place.Next(swipe);
                    if (next >= 0 && (from >> next & 1) == 0 && seen.Add(from ^ 1 << next ^ 1 << place.curInd))
                        open.Enqueue(from ^ 1 << next ^ 1 << place.curInd);
                }
            }
        }

        return seen.Aggregate(0, static (all, some) => all | some);
    }
}
