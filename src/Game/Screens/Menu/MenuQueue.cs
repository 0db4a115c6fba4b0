using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Something that would like to open by itself when the player comes to the menu.</summary>
public interface IMenuCaller
{
    /// <summary>It knows whether it is due. Nobody waits long for that.</summary>
    bool IsReady => true;

    bool IsDue { get; }

    /// <summary>Later would be too late: it comes even when another one has just been closed.</summary>
    bool MayFollow => false;

    void Call();
}

/// <summary>
/// Lets at most one of them in at each visit: the first that has a reason. It comes with the menu, before anybody can be on their way. Whoever presses
/// anything all the same, or has a page open, isn't stopped. What wasn't shown may ask again next time.
/// </summary>
public sealed class MenuQueue : Component
{
    private const float Patience = 0.5f; // Seconds in which the buttons still arrive.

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
        if (!UtilityData.MainMenuAnimShown)
            OnFirstVisit.Raise();
        UtilityData.MainMenuAnimShown = true;
        double end = Time.Now + Patience;
        yield return null; // A link, or the way back from a level, may lead straight on.
        yield return Wait.Until(() => Callers.TrueForAll(caller => caller.IsReady) || Time.Now > end);
        if (_wasBusy)
            yield break;
        foreach (IMenuCaller caller in Callers.FindAll(caller => caller.IsDue).TakeWhile((caller, i) => i == 0 || caller.MayFollow))
        {
            if (IsBusy || _isTaken)
                yield break;
            caller.Call();
            yield return Wait.Until(() => !BackKey.IsAnyShown);
            yield return null; // What closed it may have led on.
        }
    }
}
