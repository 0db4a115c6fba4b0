using Engine;
using Engine.SceneFiles;

namespace Quor_Common;

/// <summary>
/// Checks the frames of puzzles and locks: each has a number of its own, a skip that is sold solves the puzzle, hint buttons have a page, and locks have a clue
/// and can be opened.
/// </summary>
internal sealed class PuzzleRules : ISceneRule
{
    public void Check(CheckedScene scene)
    {
        CheckKind(scene, scene.All<PuzzleManager>(), host => host.PuzzleUniqueID, host => host.OnPuzzleSkipped, host => host.SkipButton != null);
        CheckKind(scene, scene.All<SolvingManager>(), host => host.SolvingUniqueID, host => host.OnSolvingSkipped, host => host.SkipButton != null);
        CheckKind(scene, scene.All<MiniGameManager>(), host => host.MiniGameUniqueID, host => host.OnMiniGameSkipped, host => host.SkipButtons.Count > 0);

        int pages = scene.All<SolvingHintPanelManager>().FirstOrDefault()?.SolvingHints.Length ?? 0;
        foreach (SolvingManager host in scene.All<SolvingManager>())
        {
            if (host.FreeHintButton != null)
                CheckHintPage(host, "free", host.FreeHintPanelIndex, nameof(host.FreeHintPanelIndex));
            if (host.PaidHintButton != null)
                CheckHintPage(host, "paid", host.PaidHintPanelIndex, nameof(host.PaidHintPanelIndex));
        }

        foreach (BaseNumberSolving numbers in scene.All<BaseNumberSolving>())
        {
            if (numbers.NumberOfClues.Count == 0)
                scene.Mistake(numbers, "a lock needs a clue: write a no for each into NumberOfClues");
            foreach (ClickingButton wheel in numbers.ObjButtons)
            {
                (int right, int pictures) = (wheel.thisObjects.winIndex, wheel.thisObjects.objectsToChange.Length);
                if (right < 0 || right >= pictures)
                    scene.Mistake(wheel, $"picture {right} would open it, but the wheel has {pictures}");
            }
        }

        void CheckHintPage(SolvingManager host, string kind, int page, string member)
        {
            if (page < 0 || page >= pages)
                scene.Mistake(host, $"its {kind} hint is page {page}, but there are {pages} hint pages", member);
        }
    }

    /// <summary>
    /// Reports mistakes in the puzzle frames of one type: those that sell a skip which doesn't solve the puzzle, and those with the number of another.
    /// </summary>
    /// <param name="idOf">Returns a frame's number.</param>
    /// <param name="skippedOf">Returns the event that solves the puzzle when it is skipped.</param>
    /// <param name="sellsSkips">Whether a frame has a skip button.</param>
    private static void CheckKind<T>(
        CheckedScene scene, IEnumerable<T> hosts, Func<T, int> idOf, Func<T, SceneEvent> skippedOf, Func<T, bool> sellsSkips) where T : PuzzleHost
    {
        foreach (T host in hosts.Where(host => sellsSkips(host) && !skippedOf(host).HasListeners
            && !scene.All<LevelPuzzle>().Any(puzzle => puzzle.Host == host)))
            scene.Mistake(host, "it sells skips, but nobody solves the puzzle then");
        CheckNumbers(scene, hosts, idOf);
    }

    /// <summary>
    /// Checks that all objects of a type have different numbers, from 1 to <see cref="QuorDataManager.MarksPerLevel"/>. Paid helps are saved by them.
    /// </summary>
    /// <param name="idOf">Returns an object's number.</param>
    public static void CheckNumbers<T>(CheckedScene scene, IEnumerable<T> hosts, Func<T, int> idOf) where T : class
    {
        var ids = new HashSet<int>();
        foreach (T host in hosts)
        {
            if (idOf(host) is < 1 or > QuorDataManager.MarksPerLevel)
                scene.Mistake(host, $"every {typeof(T).Name} needs a number, from 1 to {QuorDataManager.MarksPerLevel}");
            else if (!ids.Add(idOf(host)))
                scene.Mistake(host, $"there is another {typeof(T).Name} with the number {idOf(host)}");
        }
    }
}
