// Finds out whether the next hint is free, so that the hint button can show its price before it is pressed.
using Engine;

namespace Quor_Common;

public partial class BaseHintManager
{
    private const double CheckIntervalSeconds = 0.25;

    private bool _isCheckingPrice; // While true, hints are chosen but not shown or sold.
    private bool _nextIsForSale;
    private double _nextCheck;
    private (bool CanShow, bool IsPhoneOut, int Room, CloseUpRecord? View) _lastState;

    /// <summary>
    /// Whether the next hint costs nothing, such as one that was paid for before or only points at a close button. Also true if there is none.
    /// </summary>
    internal bool IsNextFree { get; private set; }

    /// <summary>
    /// Chooses the next hint as if the player had asked for it, and sets <see cref="_nextIsForSale"/> if it costs something. Then restores everything else that
    /// the choice has changed.
    /// </summary>
    private void CheckNextPrice()
    {
        (HintClueObjects? selected, HintClueObjects? previous) = (SelectedHint, PreviousHint);
        (int hint, int way, bool isRedirect, bool isNew) = (HintIndex, NewHintIndex, IsRedirect, IsNewHint);
        _isCheckingPrice = true;
        _nextIsForSale = false;
        try
        {
            StartRequest(ShowHint);
        }
        finally
        {
            _isCheckingPrice = false;
            (SelectedHint, PreviousHint) = (selected, previous);
            (HintIndex, NewHintIndex, IsRedirect, IsNewHint) = (hint, way, isRedirect, isNew);
        }
    }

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
        CheckNextPrice();
        if (IsNextFree != _nextIsForSale)
            return;
        IsNextFree = !_nextIsForSale;
        if (_nextIsForSale && container.GameManager.SellsHintsUnasked && HintButton != null)
            App.Pointer.ForgetEarlyTouch(HintButton.Node); // The player has pressed a button that called the hint free.
        container.OnUIUpdate();
    }
}
