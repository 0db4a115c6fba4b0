using Engine;

namespace Quor_Common;

/// <summary>
/// What the hint managers of levels put their choice together from. A choice also runs after every touch, to learn what the next hint costs:
/// it may show and lead, but must not change anything in the level.
/// </summary>
public partial class BaseHintManager
{
    /// <summary>For scenes: the next request in a view goes on from this hint.</summary>
    public void changehint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    protected bool IsDone(int id) => GetHintClueObject(id) is { IsCompleted: true };

    protected bool AreDone(params ReadOnlySpan<int> ids) => FirstNotDone(ids) == null;

    /// <summary>The first that isn't done.</summary>
    protected int? FirstNotDone(params ReadOnlySpan<int> ids)
    {
        foreach (int id in ids)
        {
            if (!IsDone(id))
                return id;
        }

        return null;
    }

    /// <summary>The player has the thing and can still use it.</summary>
    protected bool HasThing(int thing, int piece = 0) =>
        BaseLevelManager.InventoryObjectManager?.FindInventoryObjectCollectable(thing, piece) is { IsCollected: true, ObjectLifeTime: not 0 };

    protected bool IsPlayed(int animation, int step = 0) =>
        BaseLevelManager.AnimationManager?.FindAnimationTypes(animation, step) is { IsDone: true };

    protected void Show(int id) => ShowPopUpHint(GetHintClueObject(id));

    protected void ShowFirstNotDone(params ReadOnlySpan<int> ids)
    {
        if (FirstNotDone(ids) is { } id)
            Show(id);
    }

    /// <summary>First brings the player to where it is.</summary>
    protected void ShowWayTo(int id) => ShowPopUpHint(GetHintClueObject(id), true);

    /// <summary>To the first open hint of a room.</summary>
    protected void ShowWayToRoom(int index) => ShowPopUpHint(GetCurrentHintInOrder(index), true);

    /// <summary>The next request in a view goes on from this hint.</summary>
    protected void SelectHint(int id) => SelectedHint = GetHintClueObject(id);

    /// <summary>From now on, one hint comes after another.</summary>
    protected void SetNextHint(int hint, int next) => GetHintClueObject(hint)?.NextHintID = next;

    /// <summary>One of several things to be done in a close-up is done: the next request goes on there. With the last of them, it is time to leave.</summary>
    /// <param name="closeUp">The hint that leads into it.</param>
    protected void UpdateCloseUpHint(int closeUp, params ReadOnlySpan<int> parts)
    {
        SelectHint(closeUp);
        if (!AreDone(parts))
            return;
        CompleteGivenHints(closeUp);
        GetHintClueObject(closeUp)?.IsClose = true;
    }

    /// <summary>A lock or puzzle whose clue was seen needs the hand or a page; otherwise the way to the clue helps.</summary>
    private void ChooseForSolving(HintClueObjects hint)
    {
        if (hint.Lock?.Wheels is { IsAllCluesViewed: false } || hint is { Clues: not [], Lock: { Wheels: null, CanShowSolvingCanvas: false } })
        {
            if (FirstNotDone(hint.Clues) is { } clue)
                ShowWayTo(clue);
        }
        else if (!_isLookingAhead && hint.Lock?.Wheels is { } wheels && wheels.CheckShowLock()) // A price that drops to nothing would tell that the wheels stand right.
        {
            PointAt(wheels.LockButton?.Node);
        }
        else
        {
            ShowPopUpHint(hint);
        }
    }
}
