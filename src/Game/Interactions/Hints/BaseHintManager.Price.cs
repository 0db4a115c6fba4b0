// Finds out whether the next hint is free, so that the hint button can show its price before it is pressed.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    private const double CheckIntervalSeconds = 0.25;

    private double _nextCheck;
    private (bool CanShow, bool IsPhoneOut, int Room, CloseUpRecord? View) _lastState;

    /// <summary>
    /// Whether the next hint costs nothing, such as one that was paid for before or only points at a close button. Also true if there is none.
    /// </summary>
    internal bool IsNextFree { get; private set; }

    /// <summary>
    /// Called each frame. Updates the price on the hint button four times a second, and at once after a touch or when another room, close-up or panel or the
    /// phone with the tasks has opened or closed. Does nothing while hints can't be asked for.
    /// </summary>
    private void UpdateNextPrice()
    {
        if (App.Pointer.IsDown)
            return; // The price mustn't change between the beginning and the end of a press on the button.
        CloseUpRecord? view = (CloseUpRecord?)BaseLevelManager.ZoomShotManager?.OpenedZoomShot ?? BaseLevelManager.InnerPanelManager?.OpenedInnerPanel;
        bool isPhoneOut = BaseLevelManager.TaskManager?.LevelPhone.LevelPhoneCanvas is { IsOn: true };
        (bool CanShow, bool IsPhoneOut, int Room, CloseUpRecord? View) now = (BaseLevelManager.CanShowHint, isPhoneOut, BaseLevelManager.CurrentBGIndex, view);
        bool mayHaveChanged = now.CanShow && (now != _lastState || App.Pointer.WasReleased || Time.RealNow >= _nextCheck);
        _lastState = now;
        if (!mayHaveChanged || BaseLevelManager.MainContainerLevelManager is not { GameManager: not null } container)
            return;
        _nextCheck = Time.RealNow + CheckIntervalSeconds;
        bool isFree = Preview(ShowHint) is not { IsFree: false };
        if (IsNextFree == isFree)
            return;
        IsNextFree = isFree;
        if (!isFree && container.GameManager.SellsHintsUnasked && HintButton != null)
            App.Pointer.ForgetEarlyTouch(HintButton.Node); // The player has pressed a button that called the hint free.
        container.OnUIUpdate();
    }
}
