using Engine;

namespace Quor_Common;

/// <summary>What the next hint will cost: the button says it before it is pressed.</summary>
public partial class BaseHintManager
{
    private const double LookSeconds = 0.25;

    private bool _isLookingAhead;
    private bool _isForSale;
    private double _looksAgain;
    private (bool CanShow, bool IsPhoneOut, int Room, CloseUpRecord? View) _before;

    /// <summary>The next hint was paid for before, or there is nothing to buy.</summary>
    internal bool IsNextFree { get; private set; }

    /// <summary>Asks for a hint without giving it, and leaves everything as it was.</summary>
    private void LookAhead()
    {
        (HintClueObjects? selected, HintClueObjects? previous) = (SelectedHint, PreviousHint);
        (int hint, int way, bool isRedirect, bool isNew) = (HintIndex, NewHintIndex, IsRedirect, IsNewHint);
        _isLookingAhead = true;
        _isForSale = false;
        try
        {
            Ask(ShowHint);
        }
        finally
        {
            _isLookingAhead = false;
            (SelectedHint, PreviousHint) = (selected, previous);
            (HintIndex, NewHintIndex, IsRedirect, IsNewHint) = (hint, way, isRedirect, isNew);
        }
    }

    /// <summary>Mostly a touch changes the next hint, or another room or view, or the phone that covers what it points at. The story also changes it by itself, a little later.</summary>
    private void FollowPrice()
    {
        if (App.Pointer.IsDown)
            return; // A press pays what the button said when it began.
        CloseUpRecord? view = (CloseUpRecord?)BaseLevelManager.ZoomShotManager?.OpenedZoomShot ?? BaseLevelManager.InnerPanelManager?.OpenedInnerPanel;
        bool isPhoneOut = BaseLevelManager.TaskManager?.LevelPhone.LevelPhoneCanvas is { IsOn: true };
        (bool CanShow, bool IsPhoneOut, int Room, CloseUpRecord? View) now = (BaseLevelManager.CanShowHint, isPhoneOut, BaseLevelManager.CurrentBGIndex, view);
        bool mayHaveChanged = now.CanShow && (now != _before || App.Pointer.WasReleased || Time.RealNow >= _looksAgain);
        _before = now;
        if (!mayHaveChanged || BaseLevelManager.MainContainerLevelManager is not { GameManager: not null } container)
            return;
        _looksAgain = Time.RealNow + LookSeconds;
        LookAhead();
        if (IsNextFree != _isForSale)
            return;
        IsNextFree = !_isForSale;
        container.OnUIUpdate();
    }
}
