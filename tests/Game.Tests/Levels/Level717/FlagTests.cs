using System.Numerics;
using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_717.SG2;

namespace Game.Tests.Levels.Level717;

public sealed class FlagTests : IDisposable
{
    private readonly BuiltLevel _game = new(717);
    private readonly GameManager_08 _flags;
    private readonly Vector2[] _start;

    public FlagTests()
    {
        _game.Player.Tap("SkipArrival");
        _game.Player.Tap("Speech/Close");
        _game.Player.Wait(5); // The task was shown.
        _game.Level.ZoomShotManager!.OpenNewZoomShot(13, false);
        _game.Player.Wait(1);
        _flags = _game.Find<GameManager_08>();
        _start = Places();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Four_pulls_bring_a_rope_round_and_a_coral_flag_glows_at_the_top()
    {
        for (int pull = 0; pull < 4; pull++)
        {
            Assert.Equal(pull == 0, _start.SequenceEqual(Places()));
            _game.Player.Tap("Cleat2");
            _game.Player.Tap("Cleat1"); // The flags are still on their way.
            _game.Player.Wait(0.6f);
        }

        Assert.Equal(_start, Places());
        Assert.Equal(1, Glowing());
        Assert.False(_flags.IsSolved);
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_in_mid_pull_they_hang_as_before_or_are_answered(string how)
    {
        SolvingManager frame = _flags.Node.Find<SolvingManager>()!;
        _game.Player.Tap("Cleat3");
        _game.Player.Wait(0.1f);
        if (how == "reset")
            frame.SolvingReset();
        else if (how == "close")
            _game.Player.Tap("CloseUps/Close");
        else
            frame.SolvingSkip();
        _game.Player.Wait(1);
        Assert.Equal(how == "skip", _flags.IsSolved);
        if (how == "skip")
        {
            Assert.Equal(4, Glowing());
            Assert.Equal(_start.ToHashSet(), Places().ToHashSet()); // They changed places: none is gone, or behind another.
            _game.Player.Tap("Mast/Eye");
            return;
        }

        Assert.Equal(_start, Places());
        Assert.All(_flags.ALLButtons, flag => Assert.Equal(1, flag.Alpha)); // One had slipped behind the others.
    }

    [Fact]
    public void A_touched_flag_stays_and_the_ends_of_its_ropes_give_way()
    {
        _game.Player.Wait(1); // They have asked to be pulled.
        Node[] ends = [.. _flags.Node.FindAll<Swape_pieces>().Select(static rope => rope.Node)];
        float[] rest = [.. ends.Select(static end => end.Position.Y)];
        _game.Player.Tap("Flying/f5"); // Where the second rope and the third cross.
        _game.Player.Wait(0.1f);
        Assert.Equal([false, true, true, false], ends.Select((end, i) => end.Position.Y < rest[i]));
        _game.Player.Wait(1);
        Assert.Equal(rest, ends.Select(static end => end.Position.Y));
        Assert.Equal(_start, Places());
    }

    private Vector2[] Places() => [.. _flags.ALLButtons.Select(flag => flag.Position)];

    private int Glowing() => _flags.checkers.Count(top => top.Children[0].IsOn);
}
