using Engine;
using Korb_Mirel;

namespace Quor_Common;

/// <summary>
/// Base of the managers of close-ups and panels, which are views that open over a room. It blocks touches while a view opens or closes, counts what is left to
/// collect in each view, and lets the player open further close-ups after seeing the clue in a view.
/// </summary>
public abstract partial class CloseUpManager : LevelPart
{
    private const float MeantForRoomSeconds = 0.15f; // A touch that comes so soon after the player has opened a view was meant for the room.

    private Action? _pendingClose; // Closes the view after the delay that was asked for; null if nothing is about to close.

    /// <summary>Whether views move when they open and close. False only during a call that opens or closes one without animation.</summary>
    public bool CanPlayOpenCloseAnimation { get; set; } = true;

    /// <summary>The layers that are shown when a view closes or opens by itself. They take the touches that were still meant for what was there before.</summary>
    public List<LateTouches> LateTouchLayers = [];

    internal CloseUpTransition Transition { get; } = new();

    /// <summary>
    /// The saved clues that were seen. Key: id of the close-up or panel with the clue; values: ids of the close-ups that can be opened since then.
    /// </summary>
    private protected abstract List<JSONIntKeyListValue> SavedClues { get; }

    private protected abstract Button? CloseButton { get; }

    /// <summary>The view that is open; null if none is.</summary>
    private protected abstract CloseUpRecord? OpenedView { get; }

    /// <summary>Whether the close button does anything.</summary>
    private protected abstract bool CanClose { set; }

    /// <summary>Closes the open view, with an animation if it has one and <see cref="CanPlayOpenCloseAnimation"/> is true.</summary>
    private protected abstract void CloseOpenedView();

    /// <summary>
    /// Accepts touches again that are blocked because a view has just closed by itself. Called when another view opens, or when the player drags a thing from
    /// the inventory: from then on, touches can't be meant for the closed view any more.
    /// </summary>
    internal void StopBlockingLateTouches() => LateTouchLayers.ForEach(static layer => layer.Node.Hide());

    /// <summary>
    /// Ends the animation of a view at once if the player has opened or closed it. Does nothing if it has only just begun to open: then the touch was meant for
    /// the room.
    /// </summary>
    /// <param name="always">Whether any animation ends, whoever has opened or closed the view.</param>
    internal void FinishTransition(bool always)
    {
        bool isClosingForPlayer = Transition.IsClosing && !LateTouchLayers.Exists(static layer => layer.Node.IsShown);
        if (always || isClosingForPlayer || Transition.IsOpeningFor(MeantForRoomSeconds))
            Transition.Finish();
    }

    /// <summary>
    /// Whether the player can leave the open view now. False if a puzzle there has just been solved by its last move, or has to end that first
    /// (<see cref="LevelPuzzle.TryLeave"/>).
    /// </summary>
    /// <param name="retry">Tries again to leave the view. Called when the move has ended without solving the puzzle.</param>
    internal bool TryLeave(Action retry) => OpenedView?.View?.FindAll<LevelPuzzle>().All(puzzle => puzzle.TryLeave(retry)) != false;

    /// <summary>
    /// Lets a view's button open it while <see cref="CloseUpRecord.CanClick"/> is set. A press also hides the text that an earlier touch has shown, because it
    /// would seem to be about the view.
    /// </summary>
    private protected void BindTriggerButton(CloseUpRecord record, Action open)
    {
        record.TriggerButton?.CanBePulled = true; // Players try to drag what they see in the room, such as a feather on a bench.
        record.TriggerButton?.AddUse(() => record.CanClick, () =>
        {
            BaseLevelManager.AlphaTextManager?.HideUnlessNew();
            open();
        });
    }

    /// <summary>Blocks touches, hints and the close button. A single <see cref="UnblockTouches"/> ends that, however often this was called.</summary>
    private protected void BlockTouches()
    {
        BaseLevelManager.SetFullScreenCanvasState(true);
        BaseLevelManager.SetCanShowHint(false);
        CanClose = false;
    }

    private protected void UnblockTouches()
    {
        CanClose = true;
        BaseLevelManager.SetFullScreenCanvasState(false);
        BaseLevelManager.SetCanShowHint(true);
    }

    /// <summary>Closes the open view because the game wants it, not the player. If none is open, this only unblocks touches.</summary>
    private protected void CloseByItself()
    {
        Transition.Finish();
        if (OpenedView == null)
        {
            UnblockTouches();
            return;
        }

        if (CanPlayOpenCloseAnimation)
            BlockLateTouches(Node);
        CloseOpenedView();
    }

    /// <summary>
    /// Closes the open view after some seconds, or earlier if the player taps its close button or beside the view. If none is open, this only unblocks touches.
    /// </summary>
    private protected void CloseByItself(float seconds, bool isAnimated)
    {
        if (OpenedView is not { } view)
        {
            UnblockTouches();
            return;
        }

        BlockTouches();
        long since = Time.Frame;
        _pendingClose = () =>
        {
            _pendingClose = null;
            BaseLevelManager.AlphaTextManager?.HideOlderThan(since); // Hides a remark about the view, but not one about what closes it.
            if (OpenedView == null || OpenedView == view) // Another one that was opened meanwhile stays open.
                RunWithAnimation(isAnimated, CloseByItself);
        };
        Later(seconds, _pendingClose);
    }

    /// <summary>
    /// Blocks touches and Escape for a moment, because a view or a window over it closes by itself: the player may still be about to touch or close it, and
    /// would hit what lies behind.
    /// </summary>
    /// <param name="closing">The view or window that closes, or an object around it.</param>
    internal void BlockLateTouches(Node closing)
    {
        StopBlockingLateTouches(); // Their time begins anew.
        LateTouchLayers.ForEach(static layer => layer.Node.Show());
        BackKey.IgnoreLate(closing);
    }

    /// <summary>
    /// Ignores Escape for a moment because a view opens, and touches as well if the view opens by itself: they may still be meant for what the player saw before.
    /// </summary>
    private protected void IgnoreLateInput()
    {
        BackKey.IgnoreLate(Node, LateTouches.ReactionSeconds);
        if (CanPlayOpenCloseAnimation && App.Pointer is { WasPressed: false, WasReleased: false })
            LateTouchLayers.Find(static layer => !layer.OnlyOne)?.Node.Show();
    }

    /// <summary>Sets <see cref="CanPlayOpenCloseAnimation"/> while an action runs that opens or closes a view.</summary>
    private protected void RunWithAnimation(bool isAnimated, Action act)
    {
        CanPlayOpenCloseAnimation = isAnimated;
        act();
        CanPlayOpenCloseAnimation = true;
    }

    /// <summary>Counts one thing as collected in a view. After the last one, the view is completed. Null does nothing.</summary>
    /// <param name="callOnNext">Whether the view's <c>DoNextOnComplete</c> follows then. False while saved progress is restored.</param>
    private protected void CountCollected(CloseUpRecord? record, bool callOnNext)
    {
        if (record != null && --record.NumberOfCollectableObjects == 0)
            Complete(record, callOnNext);
    }

    /// <summary>
    /// Completes a view, because nothing is left to do in it: the button that opens it can't be used any more, and the objects of its
    /// <c>InteractionState</c> are hidden or shown.
    /// </summary>
    /// <param name="callOnNext">Whether the view's <c>DoNextOnComplete</c> follows.</param>
    private protected void Complete(CloseUpRecord record, bool callOnNext)
    {
        record.NumberOfCollectableObjects = 0;
        record.SetTriggerButtonState(false);
        record.InteractionState.SetInteractionState();
        if (callOnNext)
            BaseLevelManager.DoNextOnComplete(record.DoNextOnComplete, record.NextID, record.DelayTime);
    }

    /// <summary>
    /// Marks the clue in a view as seen, and lets the player open the close-ups in <see cref="CloseUpRecord.TurnOnNewZooms"/>. Saves both. Does nothing for
    /// null, or if there is no clue that is still unseen.
    /// </summary>
    private protected void RevealClue(CloseUpRecord? record)
    {
        if (record is not { IsHaveClue: true })
            return;
        List<int> opened = SavedClues.GetOrAddValues(record.UniqueID);
        foreach (int id in record.TurnOnNewZooms)
        {
            if (BaseLevelManager.ZoomShotManager?.FindZoomShot(id) is not { CanClick: false } shot)
                continue;
            shot.CanClick = true;
            opened.AddOnce(id);
        }

        BaseLevelManager.Save();
        RemoveClue(record);
    }

    /// <summary>Marks the saved clues as seen, and unlocks the close-ups that need them. Called when a level is loaded.</summary>
    /// <param name="find">Returns the close-up or panel with an id; null if there is none.</param>
    private protected void RestoreClues(Func<int, CloseUpRecord?> find)
    {
        foreach (JSONIntKeyListValue entry in SavedClues)
        {
            if (find(entry.key) is not { } record)
                continue;
            foreach (int id in entry.values)
                BaseLevelManager.ZoomShotManager?.FindZoomShot(id)?.CanClick = true;
            RemoveClue(record);
        }
    }

    private static void RemoveClue(CloseUpRecord record)
    {
        record.IsHaveClue = false;
        record.ClueViewedZS.SetInteractionState();
    }
}
