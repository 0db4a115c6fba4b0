using System.Numerics;
using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_717.SG2;

namespace Game.Tests.Levels.Level717;

/// <summary>
/// The puzzle of the signal flags on four crossed ropes. A pull moves all flags of a rope up by one place. A coral flag has to be at the top of each rope.
/// </summary>
public sealed class FlagTests : IDisposable
{
    private readonly BuiltLevel _game = new(717);
    private readonly GameManager_08 _flags;
    private readonly Vector2[] _start;

    public FlagTests()
    {
        _game.Player.Tap("SkipArrival");
        _game.Player.Tap("Speech/Close");
        _game.Player.Wait(5); // By then, the phone has shown the first task.
        _game.Level.ZoomShotManager!.OpenNewZoomShot(13, false);
        _game.Player.Wait(1);
        _flags = _game.Find<GameManager_08>();
        _start = Places();
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void After_four_pulls_two_of_them_quick_a_ropes_flags_are_where_they_were()
    {
        for (int pair = 0; pair < 2; pair++)
        {
            Assert.Equal(pair == 0, _start.SequenceEqual(Places()));
            _game.Player.Tap("Cleat2");
            _game.Player.Tap("Cleat2"); // Follows when the flags have stopped.
            _game.Player.Wait(1.2f);
        }

        Assert.Equal(_start, Places());
        Assert.Equal(1, Glowing());
        Assert.False(_flags.IsSolved);
    }

    [Theory]
    [InlineData("reset")]
    [InlineData("close")]
    [InlineData("skip")]
    public void Interrupted_during_a_pull_the_flags_hang_at_its_end_or_as_in_the_beginning_or_a_skip_solves_the_puzzle(string how)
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
            Assert.Equal(_start.ToHashSet(), Places().ToHashSet()); // The flags have only changed places: each place still has one.
            _game.Player.Tap("Mast/Eye");
            return;
        }

        Assert.Equal(how == "reset", _start.SequenceEqual(Places()));
        Assert.Equal(_start.ToHashSet(), Places().ToHashSet());
        Assert.All(_flags.ALLButtons, flag => Assert.Equal(1, flag.Alpha)); // The flag that goes from the top to the bottom is faded out meanwhile.
    }

    [Fact]
    public void Touching_a_flag_only_shows_which_rope_ends_would_move_it()
    {
        _game.Player.Wait(1); // The ends move by themselves in the beginning, to show that they can be pulled.
        Node[] ends = [.. _flags.Node.FindAll<Swape_pieces>().Select(static rope => rope.Node)];
        float[] rest = [.. ends.Select(static end => end.Position.Y)];
        _game.Player.Tap("Flying/f5"); // This flag hangs where the second and the third rope cross.
        _game.Player.Wait(0.1f);
        Assert.Equal([false, true, true, false], ends.Select((end, i) => end.Position.Y < rest[i]));
        _game.Player.Wait(1);
        Assert.Equal(rest, ends.Select(static end => end.Position.Y));
        Assert.Equal(_start, Places());
    }

    private Vector2[] Places() => [.. _flags.ALLButtons.Select(flag => flag.Position)];

    /// <summary>How many ropes have a coral flag at their top, which glows.</summary>
    private int Glowing() => _flags.checkers.Count(top => top.Children[0].IsOn);
}
