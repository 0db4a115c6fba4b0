// Opens and closes the level's phone, at moments when the player can look at it.
using Engine;

namespace Quor_Common;

public sealed partial class TaskManager
{
    private const float ClosingSeconds = 1.2f;
    private const float MaxRemarkSeconds = 5; // How long the phone waits at most for a remark to be read.
    private const float AfterTouchSeconds = 1; // How long the phone stays away after a touch that was still meant for the room.

    private Routine? _phone; // What the phone shows last, or will show.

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
    /// phone would cover is gone, but not longer than <paramref name="maxRemarkSeconds"/>.
    /// </summary>
    private Wait UntilPlayerIsFree(float maxRemarkSeconds)
    {
        double end = Time.Now + maxRemarkSeconds;
        return Wait.Until(() => !App.Pointer.IsDown && BaseLevelManager is { IsCovered: false, IsTalkGoingOn: false }
            && BaseLevelManager.InventoryObjectManager is not { IsCollecting: true } && BaseLevelManager.InventoryManager is not { IsInUse: true }
            && (Time.Now >= end || BaseLevelManager.AlphaTextManager is not { IsShowingText: true }));
    }

    private void OpenPhone()
    {
        SaveManager.EndOpening();
        StartEndAudioManager?.StartPlayingAudio(1);
        LevelPhone.CanPressButtons = false;
        LevelPhone.TouchBlocker?.Show();
        LevelPhone.SetLevelPhoneCanvasState(true);
        LevelPhone.ShowTaskPage();
        LevelPhone.SpotDifferenceButton?.Node.Hide();
        LevelPhone.animator?.Trigger("Show Task");
    }

    /// <summary>
    /// Opens the phone although the player hasn't asked for it, as soon as they are free. If they touch the room just then, the touch counts: the phone
    /// disappears, and opens again later.
    /// </summary>
    private IEnumerator<Wait?> OpenUnexpectedly()
    {
        while (true)
        {
            yield return UntilPlayerIsFree(MaxRemarkSeconds);
            OpenPhone();
            bool canTouchRoom = !DialogueStage.WasJustShown; // If it was, touches may still be meant for the dialogue.
            LevelPhone.TouchBlocker?.IsOn = !canTouchRoom;
            double end = Time.Now + LateTouches.ReactionSeconds;
            yield return Wait.Until(() => (canTouchRoom && App.Pointer.WasPressed) || Time.Now > end);
            if (!canTouchRoom || !App.Pointer.WasPressed)
                break;
            LevelPhone.SetLevelPhoneCanvasState(false);
            yield return Wait.Seconds(AfterTouchSeconds);
        }

        LevelPhone.TouchBlocker?.Show();
    }

    /// <summary>Waits until the player dismisses the open phone, or the seconds are over. Doesn't close it.</summary>
    private Wait WaitUntilRead(float seconds)
    {
        LevelPhone.CanPressButtons = true;
        double end = Time.Now + seconds;
        return Wait.Until(() => !LevelPhone.CanPressButtons || Time.Now > end);
    }

    /// <summary>Starts the animation that closes the phone.</summary>
    /// <param name="keepsBlocking">Whether touches reach the level only when the phone is closed; if not, they do so at once.</param>
    private void StartClosing(bool keepsBlocking = false)
    {
        StartEndAudioManager?.StartPlayingAudio(1);
        LevelPhone.TouchBlocker?.IsOn = keepsBlocking;
        LevelPhone.animator?.Trigger("Hide Task");
    }

    private IEnumerator<Wait?> ClosePhone()
    {
        if (LevelPhone.LevelPhoneCanvas is { IsOn: false })
            yield break;
        StartClosing();
        yield return Wait.Seconds(ClosingSeconds);
        LevelPhone.SetLevelPhoneCanvasState(false);
    }
}
