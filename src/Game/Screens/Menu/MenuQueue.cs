using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Something that would like to open by itself when the player comes to the menu.</summary>
public interface IMenuCaller
{
    /// <summary>It knows whether it is due. Nobody waits long for that.</summary>
    bool IsReady => true;

    bool IsDue { get; }

    /// <summary>Later would be too late: it comes with the menu itself, before anybody can be on their way.</summary>
    bool ComesFirst => false;

    void Call();
}

/// <summary>
/// Lets at most one of them in at each visit: the first that has a reason. Only at a start, those that come first come one after the other. Whoever
/// presses anything, or has a page open, is on their way and isn't stopped. What wasn't shown may ask again next time.
/// </summary>
public sealed class MenuQueue : Component
{
    private const float FirstLook = 5, Patience = 1; // Seconds.

    public List<IMenuCaller> Callers = [];

    /// <summary>Once in each run of the game.</summary>
    public SceneEvent OnFirstVisit { get; } = new();

    private static bool _isTaken;

    private bool _wasBusy;

    private bool IsBusy => App.Pointer.WasPressed || BackKey.IsAnyShown || LoadingPage.isLoading;

    /// <summary>A page is about to open that the player has asked for.</summary>
    public static void Leave() => _isTaken = true;

    protected override void Created() => _isTaken = false;

    protected override void Started() => Run(Ask());

    protected override void EachFrame() => _wasBusy |= IsBusy;

    private IEnumerator<Wait?> Ask()
    {
        bool isStart = !UtilityData.MainMenuAnimShown;
        if (isStart)
            OnFirstVisit.Raise();
        yield return null; // A link, or the way back from a level, may lead straight on.
        foreach (IMenuCaller caller in Callers.FindAll(caller => caller.ComesFirst && caller.IsDue))
        {
            if (IsBusy || _isTaken)
                break;
            caller.Call();
            if (!isStart)
                yield break;
            yield return Wait.Until(() => !BackKey.IsAnyShown);
            yield return null; // What closed it may have led on.
        }

        if (isStart)
        {
            yield return Wait.Seconds(FirstLook);
            UtilityData.MainMenuAnimShown = true;
        }

        double end = Time.Now + Patience;
        yield return Wait.Until(() => Callers.TrueForAll(caller => caller.IsReady) || Time.Now > end);
        if (!_wasBusy && !IsBusy && !_isTaken)
            Callers.Find(caller => !caller.ComesFirst && caller.IsDue)?.Call();
    }
}
