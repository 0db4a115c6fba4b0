// Offers a chosen hint: shows it if it is free, otherwise sells it first. If the hint is done or can't be shown yet, another is tried in its place. Within a
// request, each hint is tried only once, so that the search always ends.
namespace Quor_Common;

public partial class BaseHintManager
{
    private HashSet<HintClueObjects> _tried = [];
    private bool _isInRequest;

    /// <summary>Offers a hint, as <see cref="ShowPopUpHint(HintClueObjects?)"/> does.</summary>
    /// <param name="isRedirect">Whether showing it changes to its room or, if the player is there already, closes the open close-up or panel.</param>
    public void ShowPopUpHint(HintClueObjects? hint, bool isRedirect)
    {
        IsRedirect = isRedirect;
        ShowPopUpHint(hint);
    }

    /// <summary>
    /// Offers a hint: shows it if it is free, otherwise sells it first. If it is done or can't be shown now, offers another one. Null does nothing.
    /// </summary>
    public void ShowPopUpHint(HintClueObjects? hint)
    {
        if (hint == null)
            return;
        if (!_isInRequest)
            StartRequest(() => Offer(hint), true);
        else
            Offer(hint);
    }

    private void Offer(HintClueObjects hint)
    {
        if (hint.IsCompleted || (!IsNewHint && LeadsToOpenView(hint)))
        {
            ContinueAfter(hint);
            return;
        }

        if (!CanBeShown(hint))
        {
            OfferOther(hint);
            return;
        }

        if (!IsNewHint && NeededBefore(hint) is { } needed && _tried.Add(hint))
        {
            IsRedirect = true;
            Offer(needed);
            return;
        }

        if (hint.HasNewHint && !IsNewHint && TryExplain(hint))
            return;

        HintIndex = hint.UniqueID;
        bool isFree = IsFree(hint);
        if (_isPreview)
            _chosen = (hint, isFree, IsNewHint);
        else if (isFree || IsNextFree || BaseLevelManager.MainContainerLevelManager is not { } container)
            OnHint(); // IsNextFree: the button said that the next hint is free. That holds, even if another hint is right by now.
        else
            container.OnClickHintButton(); // Sells the hint, and then calls OnHint.
    }

    /// <summary>Whether showing a hint or, while <see cref="IsNewHint"/> is true, its explanation costs nothing.</summary>
    private bool IsFree(HintClueObjects hint) => IsNewHint && IsAlternateHint
        ? dynamicOrderList[NewHintIndex].HintInterchangeId == 1
        : hint.IsFreeHint || hint.IsShown || hint.Lock is { PaidHintPanelIndex: -1 } || OnlyShowsWay(hint) || WayToPuzzle(hint) != null
            || HintOfCover(hint) is { IsShown: true }
            || hint.Button?.Node.Get<OpensAtOnce>() is { IsOpening: true }; // The button is about to be pressed by itself.

    /// <summary>
    /// Offers the hint that follows one that is done, or that leads to where the player is already. If nothing is left to do in the open close-up or panel,
    /// points at its close button.
    /// </summary>
    private void ContinueAfter(HintClueObjects done)
    {
        if (_tried.Add(done))
        {
            SelectedHint = done;
            ShowHint();
        }
        else if (IsChoosingInCloseUp)
        {
            ShowZoomShotCloseButton();
        }
        else if (IsChoosingInPanel)
        {
            ShowInnerPanelCloseButton();
        }
        else if (GetCurrentHintInOrder() is { } open)
        {
            Offer(open);
        }
    }

    /// <summary>
    /// Called for a hint that can't be shown yet, for example because the player hasn't found its thing. Offers the hint that its
    /// <see cref="HintClueObjects.RedirectHintID"/> names, or else the next one of this room or a later one.
    /// </summary>
    private void OfferOther(HintClueObjects hint)
    {
        if (!_tried.Add(hint))
            return;
        IsRedirect = true;
        IsNewHint = false;
        HintClueObjects? other = GetHintClueObject(hint.RedirectHintID);
        if (hint.RedirectHintID == -1 || other is not { IsCompleted: false } || _tried.Contains(other))
        {
            _tried.UnionWith(HintClueObjects.Where(LeadsToOpenView)); // The player is there already, and can't go on there.
            other = GetCurrentHintInOrder();
        }

        if (other != null)
            Offer(other);
    }

    /// <summary>
    /// Runs the choice of a hint, in which no hint is tried twice, because hints can lead to each other. A call from within a choice goes on with that one.
    /// </summary>
    /// <param name="choice">Chooses a hint and offers it. Called at once.</param>
    /// <param name="keepsIsRedirect">Whether the caller has set <see cref="IsRedirect"/> for this request. If not, it begins as false.</param>
    private void StartRequest(Action choice, bool keepsIsRedirect = false)
    {
        bool isFirst = !_isInRequest;
        if (isFirst)
        {
            // Resets what an earlier request has left if the player didn't pay for its hint.
            IsRedirect &= keepsIsRedirect;
            IsNewHint = false;
            PreviousHint = null;
            _nextInside.Clear();
        }

        _isInRequest = true;
        try
        {
            choice();
        }
        finally
        {
            if (isFirst)
            {
                _isInRequest = false;
                _tried.Clear();
            }
        }
    }
}
