using Quor.Common.Quor_Level_Yrk_8_Puzzle_01;
using Quor_Common;
using Quor_Common.Quor_Level_731;

namespace Game.Tests.Levels.Level731;

/// <summary>The doors of the sixteenth level, and its puzzles of the double lenses and of the prisms.</summary>
public sealed class LightshipTests
{
    private const int Rack = 5;

    /// <summary>Each door opens in several steps. The game is killed during one of them.</summary>
    [Theory]
    [InlineData("Hook", "ToCabin", 0.1f)]
    [InlineData("Hook", "ToCabin", 1.6f)]
    [InlineData("Hook", "ToCabin", 3)]
    [InlineData("Tray", "ToLamp", 0.1f)]
    [InlineData("Tray", "ToLamp", 2)]
    [InlineData("Tray", "ToLamp", 4)]
    public void A_door_is_open_although_the_game_was_killed_while_it_opened(string place, string door, float seconds)
    {
        LevelTour tour = LevelTour.Of(731);
        using var game = new GuidedLevel(tour);
        foreach (WalkthroughLine line in tour.Walkthrough.Lines.Where(line => !game.IsNotNeeded(line)))
        {
            game.Do(line);
            if (line.Place == place)
                break;
        }

        game.Player.Wait(seconds);
        game.Restart(true);
        game.GoTo(door);
        game.Player.Tap(door);
        game.Player.Wait(1);
        Assert.Equal(door == "ToCabin" ? 1 : 2, game.Level.CurrentBGIndex);
    }

    /// <summary>
    /// The keys 3, 5 and 2 turn the last lens to the right angles. It stays dark as long as no light comes from the lens before it. The player presses each key
    /// while the rings are still turning.
    /// </summary>
    [Theory]
    [InlineData("352", 0)]
    [InlineData("142", 1)]
    [InlineData("142352", 3)]
    public void A_lens_is_lit_only_if_the_one_before_it_is(string keys, int lenses)
    {
        using BuiltLevel game = AfterOpening();
        Manager board = game.Find<Manager>();
        board.Node.FindAbove<PuzzleManager>()!.PuzzleOpen();
        foreach (char key in keys)
        {
            game.Player.Tap($"RingKey{key}");
            game.Player.Wait(0.3f);
        }

        game.Player.Wait(2);
        Assert.Equal(lenses, board.depths.Count(lens => lens.isCrt));
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_during_a_slide_each_prism_is_in_a_slot(string interruption)
    {
        using BuiltLevel game = AfterOpening();
        game.Level.InnerPanelManager!.OpenNewInnerPanel(Rack, false);
        game.Player.Wait(0.5f);
        PointerManager_731 rack = game.Find<PointerManager_731>();
        game.Player.Drag("Rose", "Slot1");
        game.Player.Wait(0.1f);
        Assert.False(rack.AcceptsInput);

        if (interruption == "reset")
            rack.solvingManager1.SolvingReset();
        else if (interruption == "skip")
            rack.solvingManager1.SolvingSkip();
        else
            game.Level.InnerPanelManager.CloseCurrentInnerPanel(false);
        game.Player.Wait(0.6f);

        Assert.All(rack.tiles, prism =>
        {
            Assert.Equal(interruption switch { "skip" => prism.finalPos, "close" when prism.Node.Name == "Rose" => 1, _ => prism.StartPlace }, prism.curPos);
            Assert.Equal(rack.points[prism.curPos].WorldPosition, prism.Node.WorldPosition);
        });
    }

    private static BuiltLevel AfterOpening()
    {
        var game = new BuiltLevel(731);
        game.Player.Tap("Speech/Close");
        game.Player.UntilTouchable("Can");
        return game;
    }
}
