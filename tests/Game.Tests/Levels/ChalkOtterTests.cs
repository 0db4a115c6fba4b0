using System.Numerics;
using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Chalk otters are drawings on the walls of a level. The player collects them by touching them.</summary>
public sealed class ChalkOtterTests
{
    [Fact]
    public void Otters_that_were_found_are_still_found_and_counted_after_a_restart()
    {
        using var game = new GuidedLevel(728);
        game.GoTo("Otter0");
        game.Player.Tap(game.Node("Otter0").WorldPosition); // A touch between the lines of the drawing counts, too.
        game.Find<GraffitiManager>().OnClickGraffiti(2);
        game.Restart();
        Assert.False(game.Node("Otter0").IsOn);
        Assert.False(game.Node("Otter2").IsOn);

        game.Find<GraffitiManager>().OnClickGraffiti(1);
        Assert.Equal("3", game.Node("Otters/Side/Panel/Count").Get<Label>()!.Text);
        Assert.Equal("All of them. We were here.", game.Node("Otters/Side/Panel/Words").Get<Label>()!.Text);
    }

    [Fact]
    public void The_counter_covers_no_remark()
    {
        using var game = new BuiltLevel(731);
        game.Player.Tap("Speech/Close");
        game.Player.Tap("Otter0");
        game.Player.Tap("Awning"); // Lies below the counter, which is still on its way.
        game.Player.Wait(1.5f);
        Node remark = game.Find<AlphaTextManager>().AlphaTextObject!, counter = game.Node("Otters/Side/Panel");
        Vector2 gap = Vector2.Abs(remark.WorldPosition - counter.WorldPosition) - (remark.Size!.Value + counter.Size!.Value) / 2;
        Assert.True(remark.IsShown && counter.IsShown);
        Assert.True(gap.X > 0 || gap.Y > 0);
    }
}
