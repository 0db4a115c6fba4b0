using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>What holds for every level that has a walkthrough. Each is played by it, and a new level needs no code here.</summary>
public sealed partial class EveryLevelTests
{
    private const float LookSeconds = 2;

    /// <summary>Named by their numbers, so that one alone can be tested.</summary>
    public static IEnumerable<TheoryDataRow<int>> Levels => Walkthrough.Levels.Select(level => new TheoryDataRow<int>(level).WithTrait("Level", $"{level}"));

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_walkthrough_leads_to_the_end(int level)
    {
        LevelTour tour = LevelTour.Of(level);
        Assert.True(tour.IsAtEnd, "The level isn't over after the last line.");
        Assert.Equal(100, tour.Progress, 0.5);
    }

    /// <summary>Or players would come back to a level and find undone what they have done. The file lists flags out of their saved games.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Flags_in_players_saved_games_keep_their_names(int level)
    {
        string[]? saved = File.ReadLines(Path.Combine(Project.Folder, "tests/Game.Tests/Levels/saved-flags.txt"))
            .Select(static line => line.Split('|')).FirstOrDefault(flags => flags[0] == $"{level}");
        Assert.Empty((saved ?? []).Skip(1).Except(LevelTour.Of(level).Flags));
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void Who_leaves_after_every_step_still_reaches_the_end(int level) => PlayWithLeaves(level, isKilled: false);

    [Theory]
    [MemberData(nameof(Levels))]
    public void Whose_game_is_killed_after_every_step_still_reaches_the_end(int level) => PlayWithLeaves(level, isKilled: true);

    /// <summary>Nothing is left to be made up for at the next visit.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Who_hears_everybody_out_before_leaving_still_reaches_the_end(int level) => PlayWithLeaves(level, isKilled: false, isPatient: true);

    [Theory]
    [MemberData(nameof(Levels))]
    public void Who_only_follows_hints_and_skips_the_rest_reaches_the_end(int level)
    {
        using var game = new BuiltLevel(level);
        new HintFollower(game).PlayToEnd();
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void Whoever_has_touched_anything_without_a_plan_can_still_finish(int level)
    {
        using var game = new BuiltLevel(level);
        new LevelWanderer(game, level).Play(400);
        if (!game.IsOver)
            new HintFollower(game).PlayToEnd();
    }

    /// <summary>Things and pieces are dragged; two taps do the same. Some puzzles have a meaning of their own for a tap.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Whoever_only_taps_reaches_the_end(int level)
    {
        using var game = new BuiltLevel(level);
        foreach (WalkthroughLine line in Walkthrough.Of(level).Lines)
        {
            line.Await(game.Player);
            if (line is not { Dragged: { } thing, Place: { } place }
                || !game.Player.UntilTouchable(thing).Components.Any(static part => part is InventorySlot or IDraggedPiece))
            {
                line.Play(game.Player);
                continue;
            }

            game.Player.Tap(thing);
            game.Player.Wait(0.5f); // Nobody is faster.
            game.Player.Tap(game.Player.PointOf(place));
            game.Player.Wait(0.7f);
        }

        Assert.True(game.IsOver, "All was touched, and the level goes on.");
    }

    /// <summary>On the way to the end, there comes a time when it can be reached.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void Silver_lies_behind_something_that_can_be_touched(int level)
    {
        using var game = new BuiltLevel(level);
        if (game.Find<SilverManager>().SilverCoins is not [{ SilverCoinButton.Node: var silver }])
            return; // Not every level needs some.
        Button[] covers = [.. silver.Scene!.FindAll<Button>().Where(button => ((ISceneEvent)button.OnClick).Authored.Any(call => call.Target == silver))];
        var lines = new Queue<WalkthroughLine>(Walkthrough.Of(level).Lines);
        while (game.Player.TouchPoint(silver) == null)
        {
            lines.Peek().Await(game.Player);
            if (covers.Select(cover => game.Player.TouchPoint(cover.Node)).FirstOrDefault(static place => place != null) is { } place)
                game.Player.Tap(place);
            else
                lines.Dequeue().Play(game.Player);
        }

        int before = game.Hub.gameData.SilverCoinCount;
        game.Player.Tap(game.Player.TouchPoint(silver)!.Value);
        game.Player.Frame();
        Assert.Equal(before + 25, game.Hub.gameData.SilverCoinCount);
    }

    /// <summary>After every touch: at once, in the middle of what it began, or when it is over. Puzzles are left halfway too, and then begin anew.</summary>
    private static void PlayWithLeaves(int level, bool isKilled, bool isPatient = false)
    {
        LevelTour tour = LevelTour.Of(level);
        using var game = new KnownLevel(tour);
        int visits = isKilled ? 1 : 0;
        var lines = new Queue<WalkthroughLine>(tour.Walkthrough.Lines);
        while (lines.Count > 0)
        {
            List<WalkthroughLine> steps = TakeSteps(game, lines);
            if (game.IsNeedless(steps[0]))
                continue;
            Leave();
            if (steps.Count(line => line.Place != null) > 1)
            {
                Play(steps.Take(steps.Count / 2));
                Leave();
            }

            Play(steps);
        }

        if (!game.IsOver)
            game.GoTo("Ways/HomeInternet"); // The last words were said again.

        void Leave()
        {
            if (isPatient)
                game.HearOut();
            else
                game.Player.Wait(visits++ % 3 * 0.7f);
            if (!game.IsOver)
                game.Restart(isKilled);
        }

        void Play(IEnumerable<WalkthroughLine> steps)
        {
            WalkthroughLine[] open = [.. steps.Where(step => !game.IsFound(step))];
            game.Reach(open[0]);
            if (open.Length > 1)
                game.Player.Wait(LookSeconds);
            foreach (WalkthroughLine step in open)
                game.Do(step);
        }
    }

    /// <summary>One touch and the pause after it, or all that a puzzle needs: who leaves in between finds it as in the beginning.</summary>
    private static List<WalkthroughLine> TakeSteps(BuiltLevel game, Queue<WalkthroughLine> lines)
    {
        List<WalkthroughLine> steps = [lines.Dequeue()];
        Node? puzzle = PuzzleOf(game, steps[0]);
        while (lines.TryPeek(out WalkthroughLine? next) && (next.Place == null || (puzzle != null && PuzzleOf(game, next) == puzzle)))
            steps.Add(lines.Dequeue());
        return steps;
    }

    private static Node? PuzzleOf(BuiltLevel game, WalkthroughLine line) => line.Place == null ? null : game.Player.Find(line.Place).WithOuter()
        .LastOrDefault(node => node.Components.Any(part => part is LevelPuzzle or PuzzleHost or BaseNumberSolving or HiddenGameManager));
}
