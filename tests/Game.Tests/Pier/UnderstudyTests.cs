using System.Numerics;
using Engine;
using Quor_Common.Earn_Coins_P6;

namespace Game.Tests.Pier;

/// <summary>The small game Understudy Flies: each tap lifts a monkey in a bird's costume, who has to avoid painted scenery and catch paper stars.</summary>
public sealed class UnderstudyTests : IDisposable
{
    private readonly StallGame _game = new(6);

    private QuorFlapManager Show => _game.Player.App.Scenes.Find<QuorFlapManager>()!;

    private IEnumerable<Node> Acts => Show.coinPool!.Children.Concat(Show.obstaclePool!.Children);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_piece_of_scenery_can_be_passed_with_all_its_stars_at_the_slowest_and_the_fastest_speed()
    {
        var impossible =
            from act in Acts
            from speed in new[] { 0.1f, Show.speedStages[^1] }
            from lift in new[] { -Show.coinY, Show.coinY }
            where !FlightPlan.Exists(Show, act, speed, lift)
            select (act.Name, speed, lift);
        Assert.Empty(impossible);
    }

    [Fact]
    public void Each_star_pays_at_once_and_after_some_of_them_the_next_stage_is_faster()
    {
        _game.Player.TimeoutSeconds = 120;
        _game.Player.Tap("Start");
        FlyUntil(() => Show.coinCount == Show.coinsPerStage);
        Assert.Equal(Show.coinsPerStage, _game.Hub.gameData.TotalStarCount);
        Assert.True(Show.stopPooling);
        FlyUntil(() => !Show.stopPooling);
        Assert.DoesNotContain(Acts.Skip(1), act => act.IsOn && act.Position.X < 40); // The next scenery comes only when the old one has gone.
        FlyUntil(() => Show.Moon is { IsOn: false });
        Assert.Equal(Show.speedStages[1], Show.mainParaSpeed);

        string[] show = [.. Acts.Select(act => act.Name)];
        _game.Player.Until(() => !Show.canClick, "the fall");
        _game.Player.Tap("RestartBtn");
        _game.Player.Wait(0.5f);
        Assert.NotEqual(show, Acts.Select(act => act.Name)); // After a restart, the scenery comes in another order.
        Assert.Equal(show[0], Acts.First().Name);
        Assert.Equal((0, 0, true), (Show.coinCount, Show.currentStage, Show.IsReady));
        Assert.DoesNotContain(Acts, act => act.IsOn);
    }

    [Fact]
    public void A_tap_lifts_the_monkey_and_she_stays_in_the_air_while_the_rules_are_shown()
    {
        _game.Player.Tap("Start");
        _game.Player.Until(() => Show.canClick);
        _game.Player.Until(() => Show.playerRb!.Velocity.Y < -1);
        _game.Player.Tap(Vector2.Zero);
        Assert.InRange(Show.playerRb!.Velocity.Y, 4, Show.jumpForce);
        _game.Player.Tap("Question");
        Vector2 place = Show.Bird!.Position;
        _game.Player.Tap(new Vector2(-1, 0.5f)); // Touches the leaflet with the rules.
        _game.Player.Wait(3);
        Assert.Equal(place, Show.Bird.Position);
        _game.Player.Press(Key.Escape);
        _game.Player.Until(() => !Show.canClick, "the fall");
    }

    [Fact]
    public void A_fall_while_day_and_night_change_leaves_no_backdrop_covered()
    {
        _game.Player.Tap("Start");
        _game.Player.Until(() => Show.canClick);
        foreach (Node act in Acts)
            act.Hide();
        Show.stopPooling = true;
        Show.CheckPool();
        _game.Player.Wait(0.1f);
        Show.GameOver();
        _game.Player.Wait(2);
        Assert.Equal((false, false), (Show.transitionToDay!.Node.IsOn, Show.Moon!.IsOn));
    }

    [Fact]
    public void A_star_on_its_way_to_the_counter_does_not_jump_when_another_is_paid()
    {
        _game.Host.GiveCoinsRuntime(1, Show.startPos!);
        _game.Player.Wait(0.4f);
        Node star = _game.Player.Find("giveCostsEffectRuntimePosition/Star")!;
        Vector2 place = star.WorldPosition;
        _game.Host.GiveCoinsRuntime(1, Show.Moon!);
        Assert.Equal((place, 2), (star.WorldPosition, _game.Hub.gameData.TotalStarCount));
    }

    /// <summary>Lets time pass until something is so. Meanwhile the monkey is moved past all scenery, and to every star.</summary>
    private void FlyUntil(Func<bool> isSo) => _game.Player.Until(
        () =>
        {
            Vector2 at = Show.Bird!.Position;
            float wanted = Acts.Where(act => act.IsOn).SelectMany(act => act.FindAll<PaperStar>())
                .Where(star => star.Node.IsOn && star.Node.WorldPosition.X > at.X - 0.6f)
                .OrderBy(star => star.Node.WorldPosition.X).Select(star => star.Node.WorldPosition.Y).FirstOrDefault();
            float free = Enumerable.Range(-36, 73).Select(i => i / 10f).OrderBy(y => Math.Abs(y - wanted))
                .First(y => _game.Player.App.Physics.AllInCircle(at with { Y = y }, 0.6f).TrueForAll(thing => thing.IsTrigger || thing.Node == Show.Bird));
            Show.Bird.Position = at with { Y = free };
            Show.playerRb!.Velocity = Vector2.Zero;
            return isSo();
        },
        "the flight");
}
