namespace Quor_Common;

/// <summary>
/// Which hint is right now. A record that is done, or that can't be shown yet, leads to another one, so that a hint is never
/// paid for in vain; each is looked at once in a request, so that it always comes to an end.
/// </summary>
public partial class BaseHintManager
{
    private readonly HashSet<HintClueObjects> _tried = [];
    private bool _isAsking;

    /// <summary>The player asks for a hint.</summary>
    public void OnClickHintButton()
    {
        if (!BaseLevelManager.CanShowHint)
            return;
        if (IsShowingHint)
        {
            HideHintGameObject();
            IsShowingHint = false;
        }

        Ask(ShowHint);
    }

    /// <summary>The first open hint of the present background or of those after it.</summary>
    public HintClueObjects? GetCurrentHintInOrder() => GetCurrentHintInOrder(BaseLevelManager.CurrentBGIndex);

    public HintClueObjects? GetCurrentHintInOrder(int BGIndex)
    {
        if ((uint)BGIndex >= (uint)HintBGStartIndex.Length)
            return null;
        return HintClueObjects.Take(HintBGStartIndex[^1]).Skip(HintBGStartIndex[BGIndex]).FirstOrDefault(hint => !hint.IsCompleted && !_tried.Contains(hint));
    }

    public virtual void ShowHint()
    {
        if (BaseLevelManager.IsInZoomShot)
            ShowZoomShotHint();
        else if (BaseLevelManager.IsInInnerPanel)
            ShowInnerPanelHint();
        else
            ShowBGHint();
    }

    public virtual void ShowBGHint() => Choose(GetCurrentHintInOrder(), ShowPopUpHint);

    public virtual void ShowZoomShotHint()
    {
        SelectedHint ??= HintOf(BaseLevelManager.ZoomShotManager?.OpenedZoomShot);
        if (SelectedHint is null or { IsClose: true })
            ShowZoomShotCloseButton();
        else if (SelectedHint.CanClick)
            Choose(NextAfter(SelectedHint), ShowByKindInZoomShot);
    }

    public virtual void ShowInnerPanelHint()
    {
        SelectedHint ??= HintOf(BaseLevelManager.InnerPanelManager?.OpenedInnerPanel);
        if (SelectedHint is null or { IsClose: true })
            ShowInnerPanelCloseButton();
        else if (SelectedHint.CanClick)
            Choose(NextAfter(SelectedHint), ShowByKindInInnerPanel);
    }

    // Levels change these where their story needs it.
    public virtual void ZoomShotHintTypeBG(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue, true);
    public virtual void ZoomShotHintTypeZoomShot(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeInventory(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeInnerPanel(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeDirectCollect(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void ZoomShotHintTypeSolving(HintClueObjects nextHintClue) => ChooseForSolving(nextHintClue);
    public virtual void ZoomShotHintTypeCustom(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeBG(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue, true);
    public virtual void InnerPanelHintTypeZoomShot(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeInventory(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeInnerPanel(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeDirectCollect(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);
    public virtual void InnerPanelHintTypeSolving(HintClueObjects nextHintClue) => ChooseForSolving(nextHintClue);
    public virtual void InnerPanelHintTypeCustom(HintClueObjects nextHintClue) => ShowPopUpHint(nextHintClue);

    /// <summary>What must be done before it goes first.</summary>
    public virtual void ShowAutoRedirectHint(HintClueObjects hint)
    {
        foreach (HintRedirectID redirect in hint.RedirectHints)
        {
            if (GetHintClueObject(redirect.HintID) is not { IsCompleted: false } first)
                continue;
            ShowPopUpHint(first, redirect.IsRedirect);
            return;
        }

        ShowPopUpHint(hint);
    }

    public virtual void ShowAutoCustomRedirectHint(HintClueObjects hint)
    {
        foreach (CustomHintRedirectID redirect in hint.CustomRedirectHints)
        {
            if (GetHintClueObject(redirect.CheckHintID) is not { IsCompleted: false } || GetHintClueObject(redirect.RedirectHintID) is not { } first)
                continue;
            ShowPopUpHint(first, redirect.IsRedirect);
            return;
        }

        ShowPopUpHint(hint);
    }

    /// <summary>A hint that wants to be understood explains itself first.</summary>
    public virtual void ShowNewHint(HintClueObjects hint)
    {
        if (!TryExplain(hint))
            ShowPopUpHint(hint);
    }

    public void ShowPopUpHint(HintClueObjects? hint, bool isRedirect)
    {
        IsRedirect = isRedirect;
        ShowPopUpHint(hint);
    }

    /// <summary>Offers a hint: it is shown at once if it is free, otherwise when it is paid for.</summary>
    public void ShowPopUpHint(HintClueObjects? hint)
    {
        if (hint == null)
            return;
        if (!_isAsking)
            Ask(() => Offer(hint), true);
        else
            Offer(hint);
    }

    private void Offer(HintClueObjects hint)
    {
        if (hint.IsCompleted)
        {
            GoOnFrom(hint);
            return;
        }

        if (!CanBeShown(hint))
        {
            OfferAnother(hint);
            return;
        }

        if (hint.HasNewHint && !IsNewHint && TryExplain(hint))
            return;

        HintIndex = hint.UniqueID;
        bool isFree = IsNewHint && IsAlternateHint ? dynamicOrderList[NewHintIndex].HintInterchangeId == 1 : hint.IsFreeHint || hint.IsShown || hint.Lock is { PaidHintPanelIndex: -1 };
        if (_isLookingAhead)
            _isForSale = !isFree;
        else if (isFree || IsNextFree || BaseLevelManager.MainContainerLevelManager is not { } container)
            OnHint(); // What the button called free is free, though the story has just gone on.
        else
            container.OnClickHintButton(); // It calls OnHint when the player has paid.
    }

    /// <summary>Whoever has been where it leads, or has paid to be led there, needs no explanation.</summary>
    private bool TryExplain(HintClueObjects hint)
    {
        foreach (int index in IsAlternateHint ? hint.HintOrderConfigShowingID : [])
        {
            if (dynamicOrderList.ElementAtOrDefault(index) is not { } order || GetHintClueObject(order.CheckHintID) is not { IsCompleted: false }
                || GetHintClueObject(order.RedirectID) is not { IsOpenedZS: false, IsShown: false } first)
                continue;
            PreviousHint = hint;
            IsNewHint = true;
            NewHintIndex = index;
            ShowPopUpHint(first);
            return true;
        }

        return false;
    }

    /// <summary>This one is done: what comes after it?</summary>
    private void GoOnFrom(HintClueObjects done)
    {
        if (_tried.Add(done))
        {
            SelectedHint = done;
            ShowHint();
        }
        else if (BaseLevelManager.IsInZoomShot)
        {
            ShowZoomShotCloseButton();
        }
        else if (BaseLevelManager.IsInInnerPanel)
        {
            ShowInnerPanelCloseButton();
        }
        else if (GetCurrentHintInOrder() is { } open)
        {
            Offer(open);
        }
    }

    /// <summary>The thing for it isn't found yet, or it can't be seen: something else comes first.</summary>
    private void OfferAnother(HintClueObjects hint)
    {
        if (!_tried.Add(hint))
            return;
        IsRedirect = true;
        IsNewHint = false;
        HintClueObjects? other = GetHintClueObject(hint.RedirectHintID);
        if (hint.RedirectHintID == -1 || other is not { IsCompleted: false } || _tried.Contains(other))
            other = GetCurrentHintInOrder();
        if (other != null)
            Offer(other);
    }

    private void Choose(HintClueObjects? hint, Action<HintClueObjects> byKind)
    {
        if (hint == null)
            return;
        if (hint.IsCompleted)
            ShowPopUpHint(hint);
        else if (hint is { UseRedirectHints: true, RedirectHints.Count: > 0 })
            ShowAutoRedirectHint(hint);
        else if (hint is { UseCustomRedirectHints: true, CustomRedirectHints.Count: > 0 })
            ShowAutoCustomRedirectHint(hint);
        else if (hint is { HasNewHint: true, HintOrderConfigShowingID.Count: > 0 } && IsAlternateHint)
            ShowNewHint(hint);
        else
            byKind(hint);
    }

    private void ShowByKindInZoomShot(HintClueObjects hint) => ByKind(hint.HintType, ZoomShotHintTypeBG, ZoomShotHintTypeZoomShot, ZoomShotHintTypeInventory,
        ZoomShotHintTypeInnerPanel, ZoomShotHintTypeDirectCollect, ZoomShotHintTypeSolving, ZoomShotHintTypeCustom)?.Invoke(hint);

    private void ShowByKindInInnerPanel(HintClueObjects hint) => ByKind(hint.HintType, InnerPanelHintTypeBG, InnerPanelHintTypeZoomShot, InnerPanelHintTypeInventory,
        InnerPanelHintTypeInnerPanel, InnerPanelHintTypeDirectCollect, InnerPanelHintTypeSolving, InnerPanelHintTypeCustom)?.Invoke(hint);

    /// <param name="handlers">One for each kind but the first.</param>
    private static Action<HintClueObjects>? ByKind(HintType kind, params Action<HintClueObjects>[] handlers) => handlers.ElementAtOrDefault((int)kind - 1);

    /// <summary>Who has only looked into a puzzle is led there again: what comes behind it can't be done yet.</summary>
    private HintClueObjects? NextAfter(HintClueObjects hint) =>
        hint is { IsCompleted: false, Puzzle.IsOver: false } ? hint : GetHintClueObject(hint.NextHintID);

    /// <summary>The hint that led into a view, when the story has opened it or the player came back to it.</summary>
    private HintClueObjects? HintOf(CloseUpRecord? view) =>
        view?.TriggerButton == null ? null : HintClueObjects.Find(hint => hint.Button == view.TriggerButton);

    private void Ask(Action question, bool keepsRedirect = false)
    {
        bool isFirst = !_isAsking;
        if (isFirst)
        {
            // A hint that was refused at the till leaves nothing behind.
            IsRedirect &= keepsRedirect;
            IsNewHint = false;
            PreviousHint = null;
        }

        _isAsking = true;
        try
        {
            question();
        }
        finally
        {
            if (isFirst)
            {
                _isAsking = false;
                _tried.Clear();
            }
        }
    }
}
