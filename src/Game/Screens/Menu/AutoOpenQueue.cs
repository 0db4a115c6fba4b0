using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A page that may open by itself when the player comes to the menu.</summary>
public interface IAutoOpenPage
{
    /// <summary>Whether <see cref="IsDue"/> can be told already. The queue waits for this only half a second.</summary>
    bool IsReady => true;

    /// <summary>Whether the page has a reason to open.</summary>
    bool IsDue { get; }

    /// <summary>Whether the page may open right after another one of the queue was closed. All others wait for the next visit.</summary>
    bool MayFollow => false;

    /// <summary>Opens the page.</summary>
    void AutoOpen();
}

/// <summary>
/// At each visit of the menu, opens the first page that is due, and those after it that may follow. It opens none if the player has pressed anything or has a
/// page open; that page may come at the next visit.
/// </summary>
public sealed class AutoOpenQueue : Component
{
    private const float ReadyTimeout = 0.5f; // Seconds to wait for pages that aren't ready. The menu's buttons are still moving in.

    public List<IAutoOpenPage> Pages = [];

    /// <summary>Raised at the first visit of the menu in each run of the game.</summary>
    public SceneEvent OnFirstVisit { get; } = new();

    private static bool _isCancelled;

    private bool _wasBusy;

    private bool IsBusy => App.Pointer.WasPressed || BackKey.IsAnyShown || LoadingPage.isLoading;

    /// <summary>Lets no more pages open at this visit. Called before a page opens that the player has asked for.</summary>
    public static void Cancel() => _isCancelled = true;

    protected override void Created() => _isCancelled = false;

    protected override void Started() => Run(OpenDuePages());

    protected override void EachFrame() => _wasBusy |= IsBusy;

    private IEnumerator<Wait?> OpenDuePages()
    {
        if (!UtilityData.MainMenuAnimShown)
            OnFirstVisit.Raise();
        UtilityData.MainMenuAnimShown = true;
        double end = Time.Now + ReadyTimeout;
        yield return null; // In this frame, a link or the return from a level may open a page.
        yield return Wait.Until(() => Pages.TrueForAll(caller => caller.IsReady) || Time.Now > end);
        if (_wasBusy)
            yield break;
        foreach (IAutoOpenPage caller in Pages.FindAll(caller => caller.IsDue).TakeWhile((caller, i) => i == 0 || caller.MayFollow))
        {
            if (IsBusy || _isCancelled)
                yield break;
            caller.AutoOpen();
            yield return Wait.Until(() => !BackKey.IsAnyShown);
            yield return null; // The button that closed the page may have opened another one.
        }
    }
}
