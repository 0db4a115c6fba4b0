using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

// Players do things in many orders, while the other tests keep to the walkthrough's.
public sealed partial class EveryLevelTests
{
    private const int MaxTriesInVain = 250; // Each takes a tenth of a second or more, because something may still be moving.

    /// <summary>All levels but 716. That ends with guests who don't wait while other steps are tried.</summary>
    public static IEnumerable<TheoryDataRow<int>> LevelsInAnyOrder => Levels.Where(static level => level.Data != 716);

    /// <summary>
    /// Tries all steps of the walkthrough from the last to the first, again and again. If a lock could be left out, the level would be over before the progress
    /// bar is full. If a thing could be used up in the wrong place, nothing would be possible any more.
    /// </summary>
    [Theory]
    [MemberData(nameof(LevelsInAnyOrder))]
    public void The_level_can_be_finished_although_late_steps_are_tried_first(int level)
    {
        using var game = new GuidedLevel(level);
        ProgressManager progress = game.Find<ProgressManager>();
        var steps = new Queue<List<WalkthroughLine>>(StepsFromLastToFirst(game, Walkthrough.Of(level)));
        List<string> done = [];
        for (int inVain = 0; !game.IsOver; inVain++)
        {
            Assert.True(inVain < MaxTriesInVain, $"Nothing is possible any more after: {string.Join(", ", done)}");
            game.ClosePhone();
            if (game.ReadNextLine())
                inVain = 0;
            game.Player.Wait(0.1f);
            List<WalkthroughLine> step = steps.Dequeue();
            steps.Enqueue(step); // Also if it is done now: one of several equal things may have been used where the walkthrough uses another.
            if (!game.CanDo(step[0]) || !HasEffect(game, step))
                continue;
            done.Add(step[0].Text);
            inVain = 0;
        }

        Assert.True(progress.progressValue > 99.5f, $"The level was over at {progress.progressValue} %, after: {string.Join(", ", done)}");
    }

    /// <summary>Does a step if that is possible, and returns whether it has changed what the level saves.</summary>
    private static bool HasEffect(GuidedLevel game, List<WalkthroughLine> step)
    {
        game.Approach(step[0].Place ?? step[0].Touched[0]);
        game.ReadAllLines();
        if (game.IsOver || game.Player.FindTouchable(step[0].Touched[0]) == null)
            return game.IsOver;
        int before = CountSaved();
        foreach (WalkthroughLine line in step.Where(line => !game.IsFound(line)))
            game.Do(line);
        game.ReadAllLines();
        return game.IsOver || CountSaved() > before;

        static int CountSaved() => SaveManager.LevelData.currentObjectCount + SaveManager.LevelData.customSave.Count;
    }

    /// <summary>
    /// All touches that do more than to end a dialogue, close something or lead to another room. The moves of a puzzle are one step. Pauses belong to the touch
    /// before them.
    /// </summary>
    private static Stack<List<WalkthroughLine>> StepsFromLastToFirst(GuidedLevel game, Walkthrough walkthrough)
    {
        var steps = new Stack<List<WalkthroughLine>>();
        Node? puzzle = null;
        foreach (WalkthroughLine line in walkthrough.Lines)
        {
            if (game.IsNotNeeded(line) || game.LeadsToRoom(line) || line.Text.StartsWith("until", StringComparison.Ordinal))
                continue;
            bool hasName = line.Touched is [var name, ..] && !name.Contains(',');
            Node? next = hasName ? PuzzleOf(game, line.Place ?? line.Touched[0]) : puzzle;
            if (hasName && (next == null || next != puzzle))
                steps.Push([line]);
            else if (steps.TryPeek(out List<WalkthroughLine>? step))
                step.Add(line);
            puzzle = next;
        }

        return steps;
    }
}
