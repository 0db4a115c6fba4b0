using System.Numerics;
using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_722;

namespace Game.Tests.Levels.Level722;

/// <summary>The puzzle with the beans: on three trellises, the player touches the pegs in the order of the signs on a seed packet.</summary>
public sealed class BeansTests : IDisposable
{
    private const float Neighbour = 1.6f; // Pegs that are closer together than this are neighbours.

    private static readonly string[][] _packets = [["sun", "drop", "moon"], ["sun", "drop", "moon"], ["sun", "sun", "drop", "moon"]];

    private readonly BuiltLevel _game = new(722);
    private readonly ManagerPuzzle _beans;
    private readonly PuzzleManager _window;

    public BeansTests()
    {
        _game.Level.AddCustomStringToSaveData("isTask_1");
        _game.Restart();
        _window = _game.Find<PuzzleManager>();
        _window.PuzzleOpen();
        _beans = _game.Find<ManagerPuzzle>();
        _game.Player.Wait(0.2f);
    }

    private bool IsSaved => TestGame.HasFlag("puzzleCompleted");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void On_each_trellis_the_signs_of_the_packet_lead_to_exactly_one_next_peg()
    {
        Assert.Equal((5, 8, 10), (Climb(_packets[0]), Climb(_packets[1]), Climb(_packets[2], seconds: 0)));
        Assert.True(IsSaved); // The player needn't wait until the bean has flowered.
        _game.Player.Press(Key.Escape);
        _game.Player.Wait(9);
        _game.Player.Tap("Z16/Compass");
    }

    [Theory]
    [InlineData("a wrong peg")]
    [InlineData("reset")]
    [InlineData("close")]
    public void The_bean_starts_again_from_its_pot_after_a_wrong_peg_or_a_reset_but_has_flowered_when_the_player_comes_back(string interruption)
    {
        if (interruption == "a wrong peg")
        {
            Tap("Peg33", "Peg32", "Peg22", "Peg12");
            Assert.Same(_beans.allLevelManager[0].stNode, _beans.allLevelManager[0].currentObj);
        }
        else
        {
            Tap("Peg33", "Peg32", "Peg22", "Peg21", "Peg11"); // The bean is at the top and about to flower.
            if (interruption == "reset")
                _window.PuzzleReset();
            else
                _game.Player.Tap("ClosePuzzleButton");
            _game.Player.Wait(2);
            _window.PuzzleOpen();
        }

        int stage = interruption == "close" ? 1 : 0;
        Assert.Equal(stage, _beans.stageCount);
        _game.Player.Wait(0.2f);
        Climb(_packets[stage]);
        Assert.Equal(stage + 1, _beans.stageCount);
    }

    [Fact]
    public void The_bean_follows_a_line_that_is_drawn_from_its_tip_and_wrong_pegs_on_the_line_do_no_harm()
    {
        Draw("Peg33", "Peg32", "Peg31", "Peg32");
        Assert.Equal("Peg32", Tip());
        Draw("Peg32", "Peg12"); // Over Peg22, which is the next one.
        Assert.Equal("Peg22", Tip());
        Draw("Peg22", "Peg21", "Peg11");
        _game.Player.Wait(2.2f);
        Assert.Equal(1, _beans.stageCount);

        void Draw(params string[] pegs)
        {
            Vector2[] line = [.. pegs.Select(peg => _beans.allStages[0].FindNode(peg)!.WorldPosition)];
            _game.Player.Drag(line[0], line.AsSpan(1));
        }

        string Tip() => _beans.allLevelManager[0].currentObj.Node.Parent!.Name;
    }

    [Fact]
    public void A_skip_counts_at_once_even_if_the_player_leaves_before_all_beans_have_grown()
    {
        Climb(_packets[0]);
        _window.PuzzleSkip();
        Assert.True(IsSaved);
        _game.Player.Press(Key.Escape);
        _game.Player.Wait(9);
        _game.Player.Tap("Z16/Compass");
    }

    [Fact]
    public void A_touched_peg_and_the_bean_that_climbs_to_it_are_heard_together()
    {
        _beans.audioManager!.AudioClips = [Clip(0.1f), Clip(0), Clip(0.2f)];
        Tap("Peg33");
        float[] heard = new float[2];
        _game.Player.App.Mixer.Mix(heard);
        Assert.Equal(0.3f, heard[0], 0.05f);

        static SoundClip Clip(float sample) => new("test", 1000, [.. Enumerable.Repeat(sample, 1000)]);
    }

    /// <summary>Climbs the present trellis. Fails if a sign leads to no neighbouring peg, or to several.</summary>
    /// <returns>The number of pegs.</returns>
    private int Climb(string[] packet, float seconds = 2.2f)
    {
        Node trellis = _beans.allStages[_beans.stageCount];
        PointClicks[] pegs = [.. trellis.FindAll<PointClicks>().Where(peg => peg.Coil != null)];
        HashSet<PointClicks> climbed = [];
        PointClicks at = _beans.allLevelManager[_beans.stageCount].stNode;
        while (at != _beans.allLevelManager[_beans.stageCount].winNode)
        {
            string wanted = packet[climbed.Count % packet.Length];
            at = Assert.Single(pegs, peg => !climbed.Contains(peg) && SignOf(peg) == wanted && Vector2.Distance(peg.Node.WorldPosition, at.Node.WorldPosition) < Neighbour);
            climbed.Add(at);
            _game.Player.Tap(at.Node.WorldPosition);
        }

        _game.Player.Wait(seconds);
        return climbed.Count;
    }

    private void Tap(params string[] pegs)
    {
        foreach (string peg in pegs)
            _game.Player.Tap(peg);
    }

    private static string SignOf(PointClicks peg) => peg.Node.Parent!.Get<Picture>()!.Art!.Name.Split('-')[^1];
}
