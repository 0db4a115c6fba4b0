using System.Globalization;
using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels;

// Players with quick hands know the solution of a puzzle, and touch its pieces faster than these move. They close what they have read with Escape.
public sealed partial class EveryLevelTests
{
    private const float SecondsBetweenTouches = 0.2f, TapSeconds = 0.08f, DragSeconds = 0.15f, DoubleClickSeconds = 0.4f;

    /// <summary>If a single touch got lost, all later ones would be wrong. Help that is bought after the last touch, but before the solution, is in vain.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Every_puzzle_is_solved_by_touches_that_come_while_its_pieces_still_move_and_no_help_is_sold_after_them(int level)
    {
        using var game = new BuiltLevel(level);
        game.Hub.AddGoldCoinCount(100, 0);
        int gold = game.Hub.gameData.GoldCoinCount;
        var lines = new Queue<WalkthroughLine>(Walkthrough.Of(level).Lines);
        while (lines.Count > 0)
        {
            lines.Peek().Await(game.Player);
            LevelPuzzle? puzzle = PuzzleOf(game, lines.Peek())?.Find<LevelPuzzle>();
            List<WalkthroughLine> steps = TakeSteps(game, lines);
            int touches = steps.FindLastIndex(static step => step.Touched.Length > 0) + 1;
            if (touches > 1 && puzzle is { IsSolved: false } and not Wyx_01_Mini_Manager) // Guests can't be served before they come.
            {
                game.Player.Wait(LookSeconds);
                PlayQuickly(game.Player, steps.Take(touches));
                game.TryToBuyHelp(() => puzzle.IsSolved);
                game.Player.Until(() => puzzle.IsSolved, $"the solution by quick touches from {steps[0]}");
                Assert.Equal(gold, game.Hub.gameData.GoldCoinCount);
                steps.RemoveRange(0, touches);
            }

            steps.ForEach(step => step.Play(game.Player));
        }

        Assert.True(game.IsOver);
    }

    /// <summary>If the key did more, it would close what lies behind, or ask whether to leave. Both would keep the walkthrough from going on.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Escape_does_nothing_more_just_after_something_has_closed_by_itself(int level)
    {
        using var game = new BuiltLevel(level);
        LateEscape escape = game.Level.Node.Add(new LateEscape());
        foreach (WalkthroughLine line in Walkthrough.Of(level).Lines)
            line.Play(game.Player);
        Assert.True(game.IsOver);
        if (level == Walkthrough.Levels.First())
            Assert.NotEqual(0, escape.Presses); // In the first level, something does close by itself. Small levels needn't have anything like that.
    }

    private static void PlayQuickly(ScriptedPlayer player, IEnumerable<WalkthroughLine> steps)
    {
        var goals = new Dictionary<string, Vector2>(); // Where each piece was dragged last.
        Vector2 last = default;
        (float usual, player.DragSeconds) = (player.DragSeconds, DragSeconds);
        foreach (string[] names in steps.Select(static step => step.Touched).Where(static names => names.Length > 0))
        {
            double end = player.App.Time.RealNow + SecondsBetweenTouches;
            player.Until(() => names[0].Contains(',') || player.FindAll(names[0]).Any(static node => node.IsShown), names[0]);
            Vector2 from = StartOf(names[0]);
            Vector2[] way = [.. names.Skip(1).Select(PointOf)];
            if (way is [.., var goal])
            {
                // A piece that doesn't follow the finger is pushed from where it is seen, in the direction in which it has to go next.
                if (goals.TryGetValue(names[0], out Vector2 place) && player.Find(names[0])?.Get<IDraggedPiece>()?.ReachablePlaces == null)
                    way = [from + goal - place];
                goals[names[0]] = goal;
                player.Drag(from, way);
            }
            else
            {
                if (Vector2.Distance(from, last) < player.App.Pointer.DragStart)
                {
                    player.Wait(DoubleClickSeconds);
                    from = StartOf(names[0]);
                }

                last = from;
                player.App.Pointer.Press(from);
                player.Wait(TapSeconds);
                player.App.Pointer.Release(from);
            }

            player.Wait((float)(end - player.App.Time.RealNow));
        }

        player.DragSeconds = usual;

        Vector2 StartOf(string name) => player.FindTouchable(name) is { } piece ? player.TouchPoint(piece)!.Value : PointOf(name);

        Vector2 PointOf(string name) => name.Split(',') is [var x, var y]
            ? new Vector2(float.Parse(x, CultureInfo.InvariantCulture), float.Parse(y, CultureInfo.InvariantCulture)) : player.PointOf(name);
    }

    /// <summary>Presses Escape whenever a page or view has closed although the player hasn't touched anything for a while.</summary>
    private sealed class LateEscape : Component
    {
        private const float ClosingSeconds = 0.6f; // By then, what the player has closed has disappeared.

        private BackKey[] _all = [], _open = [];
        private double _touched;

        public int Presses { get; private set; }

        protected override void Started() => _all = [.. Node.Scene!.FindAll<BackKey>().Where(static key => key.OnPressed.HasListeners)];

        protected override void EachFrame()
        {
            if (App.Pointer.IsDown || App.Pointer.WasReleased)
                _touched = Time.RealNow;
            if (Array.Exists(_open, static page => !page.IsActive) && Time.RealNow > _touched + ClosingSeconds)
            {
                App.Keyboard.Press(Key.Escape);
                Presses++;
            }

            _open = Array.FindAll(_all, static page => page.IsActive);
        }
    }
}
