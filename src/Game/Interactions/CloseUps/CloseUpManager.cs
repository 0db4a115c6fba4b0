using Engine;

namespace Quor_Common;

/// <summary>What the managers of zoom shots and of inner panels do alike.</summary>
public abstract class CloseUpManager : LevelPart
{
    private const float BlockSceneSeconds = 0.7f; // The way out, and a moment more.
    private const float BlockCrossSeconds = 4; // Whoever aims at the cross may be slow.

    private Action? _pendingClose; // Closes what will close by itself in a moment.

    /// <summary>False only while something is told to open or close at once.</summary>
    public bool CanPlayOpenCloseAnimation { get; set; } = true;

    /// <summary>Holds off touches on the scene while it is shown.</summary>
    public Node? TouchBlocker;

    /// <summary>Does the same where the cross was, for longer.</summary>
    public Node? CrossTouchBlocker;

    private protected CloseUpTransition Transition { get; } = new();

    /// <summary>Who opened what, in the player's record.</summary>
    private protected abstract List<JSONIntKeyListValue> SavedClues { get; }

    private protected abstract Button? CloseButton { get; }

    private protected abstract bool CanClose { set; }

    /// <summary>Whatever the player does now is meant for what is to be seen now.</summary>
    internal void StopBlockingLateTouches()
    {
        HideTouchBlocker();
        HideCrossTouchBlocker();
    }

    /// <summary>Something will close by itself: whoever taps on the cross or beside it needn't wait for that.</summary>
    protected override void EachFrame()
    {
        if (_pendingClose == null || !App.Pointer.WasPressed || App.Pointer.Position is not { } place
            || App.Pointer.At(place, BaseLevelManager.FullScreenCanvas) is not { } under || (under != CloseButton?.Node && under.Get<TapOutside>() == null))
            return;
        CancelCalls(_pendingClose);
        _pendingClose = null;
        CanClose = true;
        CloseButton?.Click();
    }

    /// <summary>Its button opens it. What was said about the room would seem to be about this.</summary>
    private protected void BindTriggerButton(CloseUpRecord record, Action open) => record.TriggerButton?.AddUse(() => record.CanClick, () =>
    {
        BaseLevelManager.AlphaTextManager?.HideUnlessNew();
        open();
    });

    /// <summary>Nothing can be touched until <see cref="UnblockTouches"/>.</summary>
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

    private protected void CloseLater(float seconds, Action close)
    {
        _pendingClose = () =>
        {
            _pendingClose = null;
            close();
        };
        Later(seconds, _pendingClose);
    }

    /// <summary>A view closes by itself: a touch that was still meant for it mustn't fall on what lies behind.</summary>
    private protected void BlockLateTouches()
    {
        TouchBlocker?.Show();
        CrossTouchBlocker?.Show();
        CancelCalls(HideTouchBlocker);
        CancelCalls(HideCrossTouchBlocker);
        Later(BlockSceneSeconds, HideTouchBlocker);
        Later(BlockCrossSeconds, HideCrossTouchBlocker);
    }

    private protected void RunWithAnimation(bool canPlay, Action act)
    {
        CanPlayOpenCloseAnimation = canPlay;
        act();
        CanPlayOpenCloseAnimation = true;
    }

    /// <summary>One thing less to collect in it.</summary>
    private protected void CountCollected(CloseUpRecord? record, bool callOnNext)
    {
        if (record != null && --record.NumberOfCollectableObjects == 0)
            Complete(record, callOnNext);
    }

    private protected void Complete(CloseUpRecord record, bool callOnNext)
    {
        record.NumberOfCollectableObjects = 0;
        record.SetTriggerButtonState(false);
        record.InteractionState.SetInteractionState();
        if (callOnNext)
            BaseLevelManager.DoNextOnComplete(record.DoNextOnComplete, record.NextID, record.DelayTime);
    }

    /// <summary>Its clue is seen: what it tells of can be opened from now on.</summary>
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

    private void HideTouchBlocker() => TouchBlocker?.Hide();

    private void HideCrossTouchBlocker() => CrossTouchBlocker?.Hide();

    private static void RemoveClue(CloseUpRecord record)
    {
        record.IsHaveClue = false;
        record.ClueViewedZS.SetInteractionState();
    }
}
