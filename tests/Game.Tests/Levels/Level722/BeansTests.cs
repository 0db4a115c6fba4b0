using System.Numerics;
using Engine;
using Quor_Common;
using Quor_Common.Quor_Level_722;

namespace Game.Tests.Levels.Level722;

/// <summary>The three trellises, climbed by nothing but what their seed packets say.</summary>
public sealed class BeansTests : IDisposable
{
    private const float Neighbour = 1.6f;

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

    private bool IsSaved => SaveManager.LevelData.customSave.Contains("puzzleCompleted");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_packet_leads_up_each_trellis_without_a_guess()
    {
        Assert.Equal((5, 8, 10), (Climb(_packets[0]), Climb(_packets[1]), Climb(_packets[2], seconds: 0)));
        Assert.True(IsSaved); // Nobody has to watch it flower.
        _game.Player.Press(Key.Escape);
        _game.Player.Wait(9);
        _game.Player.Tap("Z16/Compass");
    }

    [Theory]
    [InlineData("a wrong peg")]
    [InlineData("reset")]
    [InlineData("close")]
    public void The_bean_can_be_begun_anew_at_any_moment(string interruption)
    {
        if (interruption == "a wrong peg")
        {
            Tap("Peg33", "Peg32", "Peg22", "Peg12");
            Assert.Same(_beans.allLevelManager[0].stNode, _beans.allLevelManager[0].currentObj);
        }
        else
        {
            Tap("Peg33", "Peg32", "Peg22", "Peg21", "Peg11"); // It is about to flower.
            if (interruption == "reset")
                _window.PuzzleReset();
            else
                _game.Player.Tap("ClosePuzzleButton");
            _game.Player.Wait(2);
            _window.PuzzleOpen();
        }

        Assert.Equal(0, _beans.stageCount);
        _game.Player.Wait(0.2f);
        Climb(_packets[0]);
        Assert.Equal(1, _beans.stageCount);
    }

    [Fact]
    public void A_skip_grows_what_is_left_and_is_never_lost()
    {
        Climb(_packets[0]);
        _window.PuzzleSkip();
        Assert.True(IsSaved);
        _game.Player.Press(Key.Escape);
        _game.Player.Wait(9);
        _game.Player.Tap("Z16/Compass");
    }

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
