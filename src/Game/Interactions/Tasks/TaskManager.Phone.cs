// Opens and closes the level's phone, at moments when the player can look at it.
using System.Numerics;
using Engine;
using Korb_Mirel;

namespace Quor_Common;

public sealed partial class TaskManager
{
    private const float ClosingSeconds = 1.2f;
    private const float MaxRemarkSeconds = 5; // How long the phone waits at most for a remark to be read.
    private const float AfterTouchSeconds = 1; // How long the phone stays away after a touch that was still meant for the room.
    private const int ShortLength = 25; // Letters of a task that is read within the usual time.
    private const float SecondsPerLetter = 0.07f; // How much longer the phone stays for each further letter.
    private const float ArrowSeconds = 2; // How much longer it stays if an arrow leads to a second page.
    private const float AfterUseSeconds = 1.5f; // How long it stays when the pointer has left it.

    private Routine? _phone; // What the phone shows last, or will show.
    private Vector2? _pointerAtOpening; // Where the pointer was when the phone opened.
    private bool _canReopen; // Whether the phone is closing, and opens again afterwards if the player presses its button.
    private bool _isAskedFor; // Whether the player has pressed the phone's button while the phone was waiting to open by itself.
    private bool _isHiddenByStory; // Whether the open phone is hidden, because a talk or cut-scene is shown.
    private bool _isOutdated; // Whether a task was done after the phone had opened. The phone then closes, and opens again to show that.
    private double _clock; // Seconds of game time, without those for which something covers the phone.
    private NarrationTracker? _story;

    /// <summary>Whether the menu, the store, a dialog, a talk or a cut-scene covers the phone.</summary>
    private bool IsCovered => BaseLevelManager.IsCovered || _story is { IsNarratingNow: true };

    /// <summary>Runs a routine that shows a task or text on the level's phone. The phone can only show one at a time.</summary>
    /// <param name="steps">Routine that opens the phone, shows something on it, and closes it.</param>
    /// <param name="waits">If the phone is in use: true waits until it is free, false shows nothing.</param>
    private void UsePhone(IEnumerator<Wait?> steps, bool waits)
    {
        if (_phone is { IsRunning: true } && !waits)
            return;
        Routine? before = _phone;
        _phone = Run(RunAfter(before, steps));
    }

    /// <summary>Runs the routine <paramref name="steps"/> when another one has ended; at once if that is null.</summary>
    private static IEnumerator<Wait?> RunAfter(Routine? before, IEnumerator<Wait?> steps)
    {
        if (before is { IsRunning: true })
            yield return before;
        yield return Wait.For(steps);
    }

    /// <summary>
    /// Waits until no finger is down, no thing is being found or used, nobody speaks, and no dialog covers the level. Also waits until the remark that the
    /// phone would cover is gone, but not longer than <paramref name="maxRemarkSeconds"/>, nor if the player asks for the phone.
    /// </summary>
    /// <param name="isInRoom">Whether to wait also until no cut-scene, puzzle's window, game or hint page is shown.</param>
    private Wait UntilPlayerIsFree(float maxRemarkSeconds, bool isInRoom)
    {
        double end = Time.Now + maxRemarkSeconds;
        return Wait.Until(() => !App.Pointer.IsDown && BaseLevelManager is { IsCovered: false, IsTalkGoingOn: false }
            && !(isInRoom && (IsCovered || BaseLevelManager.IsWindowOpen))
            && BaseLevelManager.InventoryObjectManager is not { IsCollecting: true } && BaseLevelManager.InventoryManager is not { Hand.IsEmpty: false }
            && (_isAskedFor || Time.Now >= end || BaseLevelManager.AlphaTextManager is not { IsShowingText: true }));
    }

    private void OpenPhone()
    {
        SaveManager.EndOpening();
        _pointerAtOpening = App.Pointer.Position;
        _isAskedFor = _isOutdated = false;
        StartEndAudioManager?.StartPlayingAudio(1);
        LevelPhone.CanPressButtons = false;
        BlockTouches(true);
        LevelPhone.SetLevelPhoneCanvasState(true);
        LevelPhone.ShowTaskPage();
        LevelPhone.SpotDifferenceButton?.Node.Hide();
        LevelPhone.animator?.Trigger("Show Task");
    }

    /// <summary>
    /// Opens the phone although the player hasn't asked for it, as soon as they are free. If they touch the room just then, the touch counts: the phone
    /// disappears, and opens again a moment later. Then it stays, so that quick players see the task, too.
    /// </summary>
    private IEnumerator<Wait?> OpenUnexpectedly()
    {
        for (bool canGiveWay = true; ; canGiveWay = false)
        {
            yield return UntilPlayerIsFree(MaxRemarkSeconds, isInRoom: true);
            canGiveWay &= !_isAskedFor && !DialogueStage.MayStillBeTapped;
            OpenPhone();
            BlockTouches(!canGiveWay);
            double end = Time.Now + LateTouches.ReactionSeconds;
            bool isRoomTouched = false;
            yield return Wait.Until(() => (isRoomTouched = canGiveWay && IsRoomTouched()) || Time.Now > end);
            if (!isRoomTouched)
                break;
            LevelPhone.SetLevelPhoneCanvasState(false);
            end = Time.Now + AfterTouchSeconds;
            yield return Wait.Until(() => _isAskedFor || Time.Now > end);
        }

        BlockTouches(true);
    }

    /// <summary>Whether the player has just touched something, unless it is the phone's button.</summary>
    private bool IsRoomTouched() => App.Pointer is { WasPressed: true, Position: { } place } && App.Pointer.HandlerAt(place) != LevelPhone.PhoneUpButton?.Node;

    /// <summary>Sets whether touches are kept from the level while the phone is open.</summary>
    private void BlockTouches(bool isBlocked)
    {
        LevelPhone.TouchBlocker?.IsOn = isBlocked;
        LevelPhone.TouchArea?.IsOn = isBlocked;
    }

    protected override void EachFrame()
    {
        if (!IsCovered)
            _clock += Time.Delta;
    }

    /// <summary>Waits until the open phone could be seen for so many seconds. The time for which something covers it doesn't count.</summary>
    private Wait WaitInView(float seconds)
    {
        double end = _clock + seconds;
        return Wait.Until(() => IsInView() && _clock > end);
    }

    /// <summary>How many seconds the text on the open phone has to be shown before a touch can be meant for it.</summary>
    private float SecondsToNotice => DialogueStage.SecondsToNotice(LevelPhone.taskText?.TextUI?.Text ?? "");

    /// <summary>Waits until the player dismisses the open phone, or could see it for so many seconds. Doesn't close it.</summary>
    private Wait WaitUntilDismissed(float seconds)
    {
        LevelPhone.CanPressButtons = true;
        double end = _clock + seconds;
        return Wait.Until(() => IsInView() && (!LevelPhone.CanPressButtons || _clock > end));
    }

    /// <summary>
    /// Whether nothing covers the open phone now. Also hides the phone when a talk or cut-scene begins, because it would be seen behind the people and would
    /// take the Escape key. Shows it again afterwards, unless a task was done meanwhile.
    /// </summary>
    private bool IsInView()
    {
        if (_isHiddenByStory != _story is { IsNarratingNow: true })
        {
            _isHiddenByStory = !_isHiddenByStory;
            LevelPhone.SetLevelPhoneCanvasState(!_isHiddenByStory && !_isOutdated);
            LevelPhone.animator?.Trigger("Show Task");
        }

        return !IsCovered;
    }

    /// <summary>
    /// Waits until the player dismisses the open phone, or has had the time to read the task and doesn't use the phone any more. Doesn't close it.
    /// </summary>
    /// <param name="seconds">How long a short task stays.</param>
    private Wait WaitUntilRead(float seconds)
    {
        LevelPhone.CanPressButtons = true;
        int length = LevelPhone.taskText?.TextUI?.Text.Length ?? 0;
        double end = _clock + seconds + Math.Max(0, length - ShortLength) * SecondsPerLetter;
        if (LevelPhone.SpotDifferenceButton is { Node.IsOn: true })
            end += ArrowSeconds;
        return Wait.Until(() =>
        {
            if (App.Pointer.Lifted is { Hit: { } touched } && touched == LevelPhone.TouchBlocker)
                ShowPhoneDown(); // The player may have dragged a thing in vain. If that ends on the phone, it is no tap beside it.
            if (IsPhoneInUse())
                end = Math.Max(end, _clock + AfterUseSeconds);
            return IsInView() && (!LevelPhone.CanPressButtons || _isOutdated || _clock > end);
        });
    }

    /// <summary>Whether the phone shows its second page, or the player has moved the pointer to the phone since it opened.</summary>
    private bool IsPhoneInUse() => LevelPhone.SpotDifferencePage is { IsShown: true }
        || (App.Pointer.Position is { } place && place != _pointerAtOpening && App.Pointer.At(place) is { } hit && hit != LevelPhone.TouchBlocker
            && LevelPhone.LevelPhoneCanvas is { } phone && hit.IsWithin(phone));

    /// <summary>Starts the animation that closes the phone.</summary>
    /// <param name="keepsBlocking">Whether touches reach the level only when the phone is closed; if not, they do so at once.</param>
    private void StartClosing(bool keepsBlocking = false)
    {
        StartEndAudioManager?.StartPlayingAudio(1);
        if (LevelPhone.CanPressButtons)
        {
            // The phone closes by itself, so a touch or Escape may still be meant for it.
            Later(LateTouches.ReactionSeconds, HideTouchArea);
            BackKey.IgnoreLate(Node);
        }
        else
        {
            HideTouchArea();
        }

        LevelPhone.TouchBlocker?.IsOn = keepsBlocking;
        LevelPhone.animator?.Trigger("Hide Task");
    }

    private void HideTouchArea() => LevelPhone.TouchArea?.Hide();

    private IEnumerator<Wait?> ClosePhone()
    {
        if (LevelPhone.LevelPhoneCanvas is { IsOn: false })
            yield break;
        StartClosing();
        _canReopen = true;
        yield return Wait.Seconds(ClosingSeconds);
        _canReopen = false;
        LevelPhone.SetLevelPhoneCanvasState(false);
    }
}
