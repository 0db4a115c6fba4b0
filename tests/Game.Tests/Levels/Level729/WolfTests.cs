using System.Numerics;

namespace Game.Tests.Levels.Level729;

/// <summary>The wolf's costume, whose two halves are hooked together, and the chain of the gate.</summary>
public sealed class WolfTests : IDisposable
{
    private const int Link = 15, Wolf = 8, Hoist = 16;

    private readonly FortGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(6, 7)]
    [InlineData(7, 6)]
    public void The_halves_of_the_wolf_can_be_hooked_together_in_either_order_with_restarts_in_between(int first, int second)
    {
        _game.AddToTray(Link);
        _game.AddToTray(Link, 1);
        Hook(first);
        Assert.False(IsWolf);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.False(IsWolf);
        Hook(second);
        Assert.True(IsWolf);
        _game.Restart(false);
        _game.Player.Wait(1);
        Assert.True(IsWolf);
    }

    [Fact]
    public void A_half_comes_to_the_middle_although_the_player_leaves_the_yard_meanwhile()
    {
        _game.AddToTray(Link);
        _game.Level.ChangeToBG(1);
        _game.Player.Wait(3);
        _game.ReadAllLines();
        _game.OpenCloseUp(6);
        _game.Player.Drag("link", "Z6/Ring");
        _game.Player.Until(() => _game.Node("FrontComes").Position.X < -4, "the half to come");
        _game.Level.ChangeToBG(2);
        _game.Player.Wait(4);
        _game.Level.ChangeToBG(1);
        _game.Player.Wait(4);
        Assert.Equal(Vector2.Zero, _game.Node("FrontComes").Position);
    }

    /// <summary>In older versions, the chain went over the second wheel by itself and left the inventory. Players may have such saves.</summary>
    [Fact]
    public void In_a_save_of_an_older_version_the_chain_lies_on_both_wheels()
    {
        _game.Level.AnimationManager!.PlayAnimation(Hoist, 0);
        _game.Level.AnimationManager.PlayAnimation(Hoist, 1);
        _game.Level.AddCustomStringToSaveData("polystar1_1");
        _game.Level.AddCustomStringToSaveData("polystar2_1");
        _game.Restart();
        _game.Player.Wait(2);
        Assert.True(_game.Player.Find("Z24/Runs")!.IsOn);
        Assert.True(_game.Player.Find("Z24/Crank")!.IsOn);
    }

    [Fact]
    public void A_player_who_comes_back_to_the_last_cut_scene_can_skip_it()
    {
        _game.Level.AddCustomStringToSaveData("task2_2");
        _game.Level.TaskManager!.ShowTaskCompleted(0, 1);
        _game.Level.TaskManager.ShowTaskCompleted(1, -1);
        _game.Player.Until(() => _game.Player.Find("Sky")!.IsShown, "the last cut-scene");
        _game.Restart();
        _game.Player.Wait(1);
        _game.Player.Tap("SkipButton");
        _game.Player.Until(() => _game.IsOver, "the level's end");
    }

    private bool IsWolf => _game.Player.Find("ToWolf")!.IsOn && _game.Level.AnimationManager!.FindAnimationTypes(Wolf, 0)!.CanClick;

    /// <summary>Hooks a link into one half of the costume.</summary>
    private void Hook(int half)
    {
        _game.OpenCloseUp(half);
        _game.Player.Drag("link", $"Z{half}/Ring");
        _game.Player.Wait(4);
    }
}
