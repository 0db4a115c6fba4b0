using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Tests that every level has to pass. They find all levels that have a walkthrough, and play each by that.</summary>
public sealed partial class EveryLevelTests
{
    private const float LookSeconds = 2; // How long the player looks at a puzzle before the first move.

    /// <summary>Numbers of all levels that have a walkthrough. By the trait <c>Level</c>, the script <c>test</c> runs the tests of one level alone.</summary>
    public static IEnumerable<TheoryDataRow<int>> Levels => Walkthrough.Levels.Select(level => new TheoryDataRow<int>(level).WithTrait("Level", $"{level}"));

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_walkthrough_leads_to_the_end_and_fills_the_progress_bar(int level)
    {
        LevelTour tour = LevelTour.Of(level);
        Assert.True(tour.IsAtEnd, "The level isn't over after the last line.");
        Assert.Equal(100, tour.Progress, 0.5);
    }

    /// <summary>The file lists flags that are in players' saved games. If one got another name, players would find undone what they have done.</summary>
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
    public void The_level_can_be_finished_by_a_player_who_leaves_after_every_step(int level) => PlayWithLeaves(level, isKilled: false);

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_level_can_be_finished_although_the_game_is_killed_after_every_step(int level) => PlayWithLeaves(level, isKilled: true);

    /// <summary>Each time, the player leaves only when everything has happened, so there is nothing to make up for at the next visit.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void The_level_can_be_finished_by_a_player_who_leaves_after_every_dialogue(int level) => PlayWithLeaves(level, isKilled: false, isPatient: true);

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_level_can_be_finished_by_hints_and_skips_alone(int level)
    {
        using var game = new BuiltLevel(level);
        new HintFollower(game).PlayToEnd();
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void The_level_can_be_finished_after_many_random_touches(int level)
    {
        using var game = new BuiltLevel(level);
        new RandomLevelPlayer(game, level).Play(400);
        if (!game.IsOver)
            new HintFollower(game).PlayToEnd();
    }

    /// <summary>
    /// Instead of dragging, the player touches a thing and then its target. Pieces that do something else when they are touched are still dragged.
    /// </summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void The_level_can_be_finished_without_dragging_things(int level)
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
            game.Player.Wait(0.5f); // People are hardly faster.
            game.Player.Tap(game.Player.PointOf(place));
            game.Player.Wait(0.7f);
        }

        Assert.True(game.IsOver, "All lines were played, and the level isn't over.");
    }

    /// <summary>Plays the walkthrough with double clicks. If the second one skipped a line of a dialogue, the game would be waited for in vain.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void The_level_can_be_finished_by_double_clicks_without_missing_a_line(int level)
    {
        using var game = new BuiltLevel(level);
        LocalizationManager.LoadDictionaryCoroutine(1, level).MoveNext(); // Lines are told apart by their words.
        foreach (WalkthroughLine line in Walkthrough.Of(level).Lines)
        {
            line.Await(game.Player);
            Vector2? place = line.Tapped is { } name && PuzzleOf(game, line) == null ? game.Player.PointOf(name) : null;
            line.Play(game.Player);
            if (place == null)
                continue;
            game.Player.Wait(0.1f);
            game.Player.Tap(place.Value);
        }

        Assert.True(game.IsOver, "All lines were played, and the level isn't over.");
    }

    /// <summary>Plays the walkthrough until the silver coin can be touched. What covers the coin is touched as soon as possible.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void The_silver_coin_can_be_reached_on_the_way_to_the_end(int level)
    {
        using var game = new BuiltLevel(level);
        if (game.Find<SilverManager>().SilverCoins is not [{ SilverCoinButton.Node: var silver }])
            return; // This level has none.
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

    /// <summary>A clue that can be read from the room may never have been looked at closely. A hint that leads to it would be sold in vain.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void No_hint_leads_to_the_clue_of_a_lock_that_is_open(int level)
    {
        using var game = new BuiltLevel(level);
        BaseHintManager hints = game.Level.BaseHintManager!;
        foreach (HintClueObjects solved in hints.HintClueObjects.FindAll(static hint => hint.Lock is { Clue: not null }))
        {
            solved.Lock!.Unlock();
            hints.OnHintObjectSolved(solved.UniqueID);
            ZoomShots? clue = game.Level.ZoomShotManager!.ZoomShots.Find(view => view.ZoomShotObject == solved.Lock.Clue);
            Assert.DoesNotContain(hints.HintClueObjects, hint => hint is { IsCompleted: false, IsLast: true, IsClose: true, Button: { } button } && button == clue?.TriggerButton);
        }
    }

    /// <summary>
    /// Plays the level and leaves it after every touch: at once, in the middle of what the touch has started, or later. Puzzles are left halfway, too; then
    /// they begin again.
    /// </summary>
    /// <param name="isKilled">Whether the game is killed; otherwise the player closes its window.</param>
    /// <param name="isPatient">Whether the player waits each time until nobody speaks any more.</param>
    private static void PlayWithLeaves(int level, bool isKilled, bool isPatient = false)
    {
        LevelTour tour = LevelTour.Of(level);
        using var game = new GuidedLevel(tour);
        int visits = isKilled ? 1 : 0;
        var lines = new Queue<WalkthroughLine>(tour.Walkthrough.Lines);
        while (lines.Count > 0)
        {
            List<WalkthroughLine> steps = TakeSteps(game, lines);
            if (game.IsNotNeeded(steps[0]))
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
            game.GoTo("Ways/HomeInternet"); // The last dialogue came again after the last restart.

        void Leave()
        {
            if (isPatient)
                game.ReadAllLines();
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

    /// <summary>
    /// Takes the next lines that are played without leaving: one touch and the pauses after it, or all moves of a puzzle, which begins again if it is left.
    /// </summary>
    private static List<WalkthroughLine> TakeSteps(BuiltLevel game, Queue<WalkthroughLine> lines)
    {
        List<WalkthroughLine> steps = [lines.Dequeue()];
        Node? puzzle = PuzzleOf(game, steps[0]);
        while (lines.TryPeek(out WalkthroughLine? next) && (next.Place == null || (puzzle != null && PuzzleOf(game, next) == puzzle)))
            steps.Add(lines.Dequeue());
        return steps;
    }

    /// <summary>The puzzle, lock or search in which the line touches something, or null.</summary>
    private static Node? PuzzleOf(BuiltLevel game, WalkthroughLine line) => line.Place == null ? null : PuzzleOf(game, line.Place);

    /// <summary>The puzzle, lock or search in which an object lies, or null.</summary>
    private static Node? PuzzleOf(BuiltLevel game, string name) => PuzzleOf(game.Player.Find(name));

    private static Node? PuzzleOf(Node? thing) => thing.WithOuter()
        .LastOrDefault(node => node.Components.Any(part => part is LevelPuzzle or PuzzleHost or BaseNumberSolving or HiddenGameManager));
}
