using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>A page that can open by itself when the menu appears. <see cref="AutoOpenQueue"/> decides when.</summary>
public interface IAutoOpenPage
{
    /// <summary>Whether <see cref="IsDue"/> is known yet. The queue waits half a second for it, then uses the value that it has.</summary>
    bool IsReady => true;

    /// <summary>Whether there is a reason to open the page now.</summary>
    bool IsDue { get; }

    /// <summary>
    /// Whether the page is a question that new players answer before their first level. These open one after the other, also before an invitation is followed.
    /// Any other page that is due then waits until the menu appears again.
    /// </summary>
    bool IsBeforeFirstLevel => false;

    /// <summary>
    /// For how many seconds the player sees the home screen before the page opens. It doesn't open if they click something meanwhile. 0 for pages that appear
    /// over the home screen, which stays visible.
    /// </summary>
    float DelaySeconds => 0;

    /// <summary>Opens the page. Called only if <see cref="IsDue"/> was true.</summary>
    void AutoOpen();
}

/// <summary>
/// Opens pages by themselves when the menu appears: the first one in the list that is due, and after that the questions for new players
/// (<see cref="IAutoOpenPage.IsBeforeFirstLevel"/>). Opens none if the player has clicked something or pressed Escape, or if a page is open already. Only the
/// questions for new players come after a click that has opened nothing, because that may have been meant for the page before the menu.
/// </summary>
public sealed class AutoOpenQueue : Component
{
    private const float ReadyTimeout = 0.5f; // How many seconds to wait for pages that aren't ready. Meanwhile the menu's buttons are still appearing.
    private const float ClickSeconds = 0.3f; // How long a click can take to open a page, such as the question whether to quit.

    public List<IAutoOpenPage> Pages = []; // In the order in which they may open.

    /// <summary>Raised when the menu appears for the first time since the game was started.</summary>
    public SceneEvent OnFirstVisit { get; } = new();

    private static bool _isCancelled;

    private bool _wasElsewhere;
    private double? _lastClick; // When the player has clicked last since the menu has appeared.
    private BackKey? _question; // The question for new players that was opened last.

    /// <summary>Whether a question for new players is open.</summary>
    public bool IsAsking => _question is { Node.IsShown: true };

    private bool IsBusy => App.Pointer.WasPressed || IsElsewhere;

    // Whether the player has left the home screen. Escape counts from the moment when it is pressed, because the question whether to quit appears some frames later.
    private bool IsElsewhere => App.Keyboard.WasBackPressed || BackKey.IsAnyShown || LoadingPage.isLoading;

    /// <summary>Keeps further pages from opening by themselves until the menu appears again. Called before a page opens that the player has chosen.</summary>
    public static void Cancel() => _isCancelled = true;

    /// <summary>
    /// Opens the next question for new players that is due, even if the player has clicked something before. Called before an invitation is followed: the page
    /// that this opens would put the questions off until the player comes back from a level.
    /// </summary>
    /// <returns>False if no question is due.</returns>
    public bool AskNext()
    {
        if (Pages.Find(page => page is { IsBeforeFirstLevel: true, IsDue: true }) is not { } question)
            return false;
        Open(question);
        return true;
    }

    protected override void Created() => _isCancelled = false;

    protected override void Started() => Run(OpenDuePages());

    protected override void EachFrame()
    {
        if (App.Pointer.WasPressed)
            _lastClick = Time.Now;
        _wasElsewhere |= IsElsewhere;
    }

    private IEnumerator<Wait?> OpenDuePages()
    {
        if (!UtilityData.MainMenuAnimShown)
            OnFirstVisit.Raise();
        UtilityData.MainMenuAnimShown = true;
        double end = Time.Now + ReadyTimeout;
        yield return null; // In this frame, a link or the return from a level may open a page.
        yield return Wait.Until(() => Pages.TrueForAll(caller => caller.IsReady) || Time.Now > end);
        yield return Wait.Until(() => !App.Pointer.WasPressed && !(Time.Now < _lastClick + ClickSeconds));
        if (_wasElsewhere)
            yield break;
        List<IAutoOpenPage> due = Pages.FindAll(caller => caller.IsDue);
        foreach (IAutoOpenPage caller in due.TakeWhile((caller, i) => caller.IsBeforeFirstLevel || (i == 0 && _lastClick == null)))
        {
            double start = Time.Now + caller.DelaySeconds;
            yield return Wait.Until(() => IsBusy || Time.Now >= start);
            if (IsBusy || _isCancelled)
                yield break;
            Open(caller);
            yield return Wait.Until(() => !BackKey.IsAnyShown);
            yield return null; // The button that closed the page may have opened another one.
        }
    }

    private void Open(IAutoOpenPage page)
    {
        page.AutoOpen();
        BackKey.IgnoreLate(BackKey.OpenPage?.Node ?? Node, LateTouches.ReactionSeconds); // The player may have pressed Escape twice to close the page before.
        if (page.IsBeforeFirstLevel)
            _question = BackKey.OpenPage;
    }
}
