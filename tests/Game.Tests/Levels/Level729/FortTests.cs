using System.Numerics;
using Quor_Common;

namespace Game.Tests.Levels.Level729;

/// <summary>The cannon that opens the fort, and what the player meets behind its gate.</summary>
public sealed class FortTests : IDisposable
{
    private const int Sack = 1, Ram = 2, Link = 15, Muzzle = 1, Cannon = 1, Back = 7;

    private readonly FortGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>Before the ram is in the muzzle, scenery lies over the cord, which only answers with a remark.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.9f)]
    public void A_pull_at_the_cord_counts_although_the_ram_is_still_moving(float seconds)
    {
        _game.Level.AnimationManager!.PlayAnimation(Muzzle, 0);
        _game.Player.Wait(3);
        _game.AddToTray(Sack);
        _game.AddToTray(Ram);
        _game.OpenCloseUp(Cannon);
        _game.Player.Drag("sack", "Muzzle");
        _game.Player.Wait(2);
        _game.Player.Drag("ram", "Muzzle");
        _game.Player.Wait(seconds);
        _game.Player.Tap(_game.Player.PointOf("DeadCord"));
        _game.Player.Until(() => _game.Node("ToYard").IsShown, "the gate to open");
    }

    [Fact]
    public void A_link_can_be_dropped_on_the_ring_of_the_back_half_from_the_yard()
    {
        _game.AddToTray(Link);
        _game.Level.ChangeToBG(1);
        _game.Player.Wait(3);
        _game.ReadAllLines();
        _game.Player.Drag(_game.Player.PointOf("link"), new Vector2(8.05f, 0.15f));
        _game.Player.Wait(1);
        Assert.True(_game.Player.Find("Z7/Hooked")!.IsOn);
    }

    [Fact]
    public void The_wolfs_death_can_be_skipped()
    {
        _game.Level.AddCustomStringToSaveData("startingcutsceneEnd");
        _game.Level.AddCustomStringToSaveData("MiddleCutsceneHaStart");
        _game.Restart();
        _game.Player.Until(() => _game.Find<BaseCutsceneManager>().DialoguePanel!.IsShown, "the first line");
        _game.Player.Tap("SkipButton");
        _game.Player.Wait(3);
        Assert.True(_game.Node("Dead").IsOn);
        Assert.False(_game.Node("SkipButton").IsShown);
        Assert.False(_game.Find<BaseCutsceneManager>().DialoguePanel!.IsShown);
    }
}
