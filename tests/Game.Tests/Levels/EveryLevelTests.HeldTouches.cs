using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Game.Tests.Levels;

// Players who keep the mouse button down while a page opens, or press Escape then.
public sealed partial class EveryLevelTests
{
    private const int DragFrames = 10;

    /// <summary>
    /// Begins each touch of the walkthrough twice. The first time, the question whether to leave opens before the finger is lifted, or Escape takes the dragged
    /// thing back. If anything else happened by that, the second time would fail.
    /// </summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void A_held_touch_does_nothing_after_a_page_has_opened_over_it_or_Escape_was_pressed(int level)
    {
        using var game = new BuiltLevel(level);
        foreach (WalkthroughLine line in Walkthrough.Of(level).Lines)
        {
            line.Await(game.Player);
            if (line.Touched is [var touched, .. var way] && game.Player.FindTouchable(touched) is { } thing && PuzzleOf(thing) == null)
                TouchInVain(game, thing, isDrag: way.Length > 0);
            line.Play(game.Player);
        }

        Assert.True(game.IsOver);
    }

    private static void TouchInVain(BuiltLevel game, Node thing, bool isDrag)
    {
        ScriptedPlayer player = game.Player;
        Vector2 start = player.TouchPoint(thing)!.Value, end = isDrag ? start - Vector2.Normalize(start) * 2 : start;
        player.App.Pointer.Press(start);
        for (int i = 1; i <= DragFrames; i++)
        {
            player.App.Pointer.Move(Vector2.Lerp(start, end, i / (float)DragFrames));
            player.Frame();
        }

        if (isDrag)
            player.Press(Key.Escape);
        else
            game.Hub.EscapeGame(); // Not by the key, which would close an open page.
        player.Frame();
        player.App.Pointer.Release(end);
        player.Wait(0.5f);
        Assert.Equal(!isDrag, PopUpPage.isPopuP);
        if (!isDrag)
            player.Press(Key.Escape);
    }
}
