using System.Numerics;
using Quor_Common;

namespace Game.Tests.Levels.Level728;

/// <summary>What scenery says, and where its remarks are shown.</summary>
public sealed class RemarkTests : IDisposable
{
    private readonly BuiltLevel _game = new(728);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Scenery_answers_a_touch_before_and_after_it_was_used()
    {
        PlayUntil("tap ToHeap");
        _game.CheckRemarks(2, (-5, 2.15f, "L728_Ball")); // The lowest cuckoo clock, just above the telescope.
        _game.Player.Tap(new Vector2(-3.05f, -0.4f));
        Assert.True(_game.Find<HiddenGameManager>().HiddenGame!.IsShown); // The clock's face opens the heap, too.

        _game.Restart();
        PlayUntil("tap ToCage", "tap ToHeap");
        _game.Restart();
        _game.CheckRemarks(0, (-7.5f, -3.6f, "L728_Boat"), (-5.3f, -3.6f, "L728_Bollard"), (3.4f, 1.5f, "L728_BothSides"));
        _game.CheckRemarks(1, (-7, 3, "L728_Drawers"), (-4.95f, -1.8f, "L728_Drawers"));
        _game.CheckRemarks(2, (-3.05f, -0.4f, "L728_Attic"), (4.1f, 1.7f, "L728_NoSun"), (-0.9f, 3.4f, "L728_BothSides"));
    }

    [Fact]
    public void The_telegram_and_the_reason_for_the_glass_puzzle_can_be_read()
    {
        PlayUntil("until Written");
        _game.Player.Tap("Written");
        _game.Player.Wait(0.5f);
        AlphaTextManager remarks = _game.Level.AlphaTextManager!;
        Assert.False(remarks.AlphaTextObject!.Covers(_game.Player.Find("Typed")!));

        PlayUntil("until ShardABP", "until Written");
        Assert.Equal((true, "L728_DraughtAgain"), (remarks.IsShowingText, remarks.AlphaText!.LocalizationKey));
        _game.Player.Until(() => !remarks.IsShowingText);
        Assert.Null(_game.Player.FindTouchable("ShardABP"));
        _game.Player.UntilTouchable("ShardABP");
    }

    /// <summary>Plays the walkthrough up to a line, from its beginning or from another line.</summary>
    private void PlayUntil(string end, string? start = null)
    {
        foreach (WalkthroughLine line in Walkthrough.Of(728).Lines.SkipWhile(line => start != null && line.Text != start).TakeWhile(line => line.Text != end))
            line.Play(_game.Player);
    }
}
