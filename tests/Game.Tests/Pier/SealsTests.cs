using System.Globalization;
using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common.Quor_Extra_3;

namespace Game.Tests.Pier;

/// <summary>The small game Seals at Tea: the player opens planks, on which dumplings roll down to seals. Each seal eats one flavour.</summary>
public sealed class SealsTests : IDisposable
{
    private readonly StallGame _game = new(3);

    private QuorBallBinManager Tea => _game.Player.App.Scenes.Find<QuorBallBinManager>()!;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void The_solutions_of_levels_work_at_any_frame_rate(int framesPerSecond)
    {
        foreach (int level in new[] { 10, 14, 18, 20 })
        {
            _game.Stall.OpenLevel(level);
            Manager table = Tea.stageManagers[level - 1];
            double start = _game.Player.App.Time.Now;
            foreach (string[] move in table.Solution.Split(' ').Select(word => word.Split(':')))
            {
                FramesUntil(() => Tea.IsReady && _game.Player.App.Time.Now - start >= int.Parse(move[0], CultureInfo.InvariantCulture));
                var plank = Plank.Read(move[1]);
                Wheel wheel = table.allWheels[plank.Wheel];
                if (plank.IsLeft)
                    wheel.openLeftgate();
                else
                    wheel.openRightgate();
            }

            FramesUntil(() => _game.Manager.HasWon);
            _game.Manager.winPanel!.Hide();
        }

        void FramesUntil(Func<bool> isSo)
        {
            for (int frame = 0; !isSo(); frame++)
            {
                Assert.True(frame < 10 * framesPerSecond && Tea.resetCount == 0);
                _game.Player.App.BeginFrame(1f / framesPerSecond);
                _game.Player.App.EndFrame();
            }
        }
    }

    [Fact]
    public void Each_mistake_costs_a_star_but_a_won_level_pays_at_least_one()
    {
        foreach (int stars in new[] { 2, 1, 1 })
        {
            _game.Player.Until(() => Tea.IsReady && Tea.stageManagers[0].allBalls[0].Node.Position.Y < 3, "a dumpling");
            _game.Player.Wait(1);
            _game.Player.Tap("Hub");
            _game.Player.Tap("ToLeft"); // This dumpling is for the other seal.
            _game.Player.UntilTouchable("ResetBtn");
            Assert.Equal(stars, Tea.Stars);
            _game.Player.Tap("ResetBtn");
        }

        _game.Player.Wait(2);
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Until(() => _game.Manager.HasWon);
        _game.Player.Tap("collect");
        _game.Player.Until(() => _game.Stall.Level == 2);
        Assert.Equal((1, 3), (_game.Hub.gameData.TotalStarCount, Tea.Stars));
    }

    [Fact]
    public void Pushing_a_wheel_to_one_side_opens_the_plank_there()
    {
        _game.Player.Until(() => Tea.IsReady && Tea.stageManagers[0].allBalls[0].Node.Position.Y < 3, "a dumpling");
        _game.Player.Wait(1);
        Node hub = _game.Player.Find("Hub")!;
        Vector2 place = hub.ToScreen(hub.WorldPosition);
        _game.Player.App.Pointer.Press(place);
        _game.Player.App.Pointer.Move(place - Vector2.UnitX);
        _game.Player.App.Pointer.Cancel(); // As when another window comes to the front.
        _game.Player.Frame();
        Assert.True(Tea.IsReady);
        _game.Player.Drag(place, place + Vector2.UnitX);
        _game.Player.Until(() => Tea.stageManagers[0].allBuckets.Exists(bucket => bucket.FilledSize > 0));
    }

    [Fact]
    public void The_next_dumpling_comes_only_after_the_last_one_was_let_go()
    {
        foreach (string side in new[] { "ToRight", "ToLeft" })
        {
            _game.Player.Wait(20);
            _game.Player.Tap("Hub");
            _game.Player.Tap(side);
        }

        _game.Player.Until(() => _game.Manager.HasWon);
        Assert.Equal(3, Tea.Stars);
    }

    [Fact]
    public void After_the_last_level_and_for_an_unknown_one_the_first_is_opened()
    {
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(19);
        _game.Restart();
        Assert.Equal(20, _game.Stall.Level);
        new SolutionPlayer(_game.Player).Play();
        _game.Player.Tap("collect");
        _game.Player.Wait(0.5f);
        _game.Restart(); // The stars were still flying.
        _game.Player.Wait(0.1f);
        Assert.Equal(1, _game.Stall.Level);
        _game.Host.SaveCurrentEarnedCoinsPuzzleState(20);
        _game.Restart();
        Assert.Equal(1, _game.Stall.Level);
    }

    [Fact]
    public void A_rusty_plank_stays_shut_but_opens_the_plank_that_is_chained_to_it()
    {
        _game.Stall.OpenLevel(13);
        Manager table = Tea.stageManagers[12];
        Gate rusty = table.allWheels.SelectMany(wheel => new[] { wheel.Leftgate!, wheel.Rightgate! }).First(gate => gate.isLocked);
        Gate chained = table.allWheels.SelectMany(wheel => new[] { wheel.Leftgate!, wheel.Rightgate! }).First(gate => gate.linkedGates.Count > 0);
        Gate other = chained.linkedGates[0];
        chained.isLocked = true;
        table.allWheels.First(wheel => wheel.Leftgate == chained || wheel.Rightgate == chained).openLeftgate();
        _game.Player.Wait(0.5f);
        Assert.Equal((0, 0, 45), (rusty.Node.Turn, chained.Node.Turn, other.Node.Turn));
        Assert.False(Tea.IsReady);
        _game.Player.Until(() => Tea.IsReady);
        Assert.Equal(0, other.Node.Turn);
    }
}
