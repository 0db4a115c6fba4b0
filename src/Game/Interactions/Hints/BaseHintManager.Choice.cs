// Chooses the hint that is right where the player is now. BaseHintManager.Offer.cs then shows or sells it, or offers another one in its place.
namespace Quor_Common;

public partial class BaseHintManager
{
    /// <summary>
    /// Called when the player presses the hint button. Chooses the next hint, and shows it if it is free; otherwise sells it first. Hides the last one. While
    /// <see cref="BaseLevelManager.CanShowHint"/> is false, this is put off.
    /// </summary>
    public void OnClickHintButton()
    {
        if (!BaseLevelManager.CanShowHint)
        {
            App.Pointer.RepeatLater(HintButton?.Node ?? Node, CanAnswerEarlyPress, OnClickHintButton);
            return;
        }

        if (IsShowingHint)
        {
            HideHintGameObject();
            IsShowingHint = false;
        }

        StartRequest(ShowHint);
    }

    /// <summary>Whether a press on the hint button that came too early can be answered now: hints are possible, and nothing covers the button.</summary>
    private bool CanAnswerEarlyPress() => BaseLevelManager.CanShowHint
        && HintButton?.Node is { IsShown: true } button && App.Pointer.At(button.ToScreen(button.WorldPosition))?.IsWithin(button) == true;

    /// <summary>
    /// The first hint of the current room, or of the rooms after it, that isn't done; null if there is none. Leaves out hints that were tried since the player
    /// pressed the hint button, but can't be shown yet.
    /// </summary>
    public HintClueObjects? GetCurrentHintInOrder() => GetCurrentHintInOrder(BaseLevelManager.CurrentBGIndex);

    /// <summary>
    /// The first hint of a room, or of the rooms after it, that isn't done; null if there is none. Leaves out hints that were tried since the player pressed
    /// the hint button, but can't be shown yet.
    /// </summary>
    /// <param name="BGIndex">Index of the room in <see cref="BaseLevelManager.BGs"/>.</param>
    public HintClueObjects? GetCurrentHintInOrder(int BGIndex)
    {
        if (BGIndex < 0 || BGIndex >= HintBGStartIndex.Length)
            return null;
        return HintClueObjects.Take(HintBGStartIndex[^1]).Skip(HintBGStartIndex[BGIndex]).FirstOrDefault(hint => !hint.IsCompleted && !_tried.Contains(hint));
    }

    /// <summary>
    /// Chooses a hint for where the player is, and offers it by <see cref="ShowPopUpHint(HintClueObjects?)"/>. Also runs several times a second to find out the
    /// next hint's price: <c>ShowPopUpHint</c> shows nothing then, and overrides of this method mustn't change anything in the level.
    /// </summary>
    public virtual void ShowHint()
    {
        if (IsChoosingInCloseUp)
            ShowZoomShotHint();
        else if (IsChoosingInPanel)
            ShowInnerPanelHint();
        else
            ShowBGHint();
    }

    // Each of these chooses and offers a hint for one place. Levels override them where the order of the hints isn't enough.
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

    // How a chosen hint is offered while a close-up ("ZoomShot…") or a panel ("InnerPanel…") is open, for each type of hint. Levels can override them.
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

    /// <summary>Offers the first of the hint's <see cref="HintClueObjects.RedirectHints"/> that isn't done, or else the hint itself.</summary>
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

    /// <summary>
    /// Offers the hint that has to come first, by the first of the hint's <see cref="HintClueObjects.CustomRedirectHints"/> that applies; if none does, the
    /// hint itself.
    /// </summary>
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

    /// <summary>
    /// Offers a hint, as <see cref="ShowPopUpHint(HintClueObjects?)"/> does, or first its explanation (<see cref="HintOrderConfiguration"/>) if it needs one.
    /// </summary>
    public virtual void ShowNewHint(HintClueObjects hint)
    {
        if (!TryExplain(hint))
            ShowPopUpHint(hint);
    }

    /// <summary>Offers a hint. If other hints have to be followed before, or the hint has to be explained, offers that instead. Null does nothing.</summary>
    /// <param name="byKind">Offers the hint itself. Not called if the hint is done, or lists other hints or explanations that can come before it.</param>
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

    /// <summary>
    /// Offers the hint of a lock or puzzle. If the player hasn't seen its clue yet, offers the way to the clue instead, or nothing if no hint leads there. If
    /// the wheels of a lock are right already, points at the button that opens it, free of charge. Also free is a pointer at the shell that shows the clue
    /// again, which comes before the hint if the player hasn't pressed that shell yet.
    /// </summary>
    private void ChooseForSolving(HintClueObjects hint)
    {
        if (IsClueMissing(hint))
        {
            if ((NextTowardsClue(hint)?.UniqueID ?? FirstNotDone(hint.Clues)) is { } clue)
                ShowWayTo(clue);
        }
        else if (!_isPreview && hint.Lock?.Wheels is { } wheels && wheels.CheckShowLock())
        {
            // Left out in a preview: a hint that suddenly becomes free would give away that the wheels are right.
            PointAt(wheels.LockButton?.Node);
        }
        else if (hint is { IsShown: false, Lock: { IsClueUnread: true } frame })
        {
            PointAt(frame.ClueShell);
        }
        else
        {
            ShowPopUpHint(hint);
        }
    }

    private void ShowByKindInZoomShot(HintClueObjects hint) => ByKind(hint.HintType, ZoomShotHintTypeBG, ZoomShotHintTypeZoomShot, ZoomShotHintTypeInventory,
        ZoomShotHintTypeInnerPanel, ZoomShotHintTypeDirectCollect, ZoomShotHintTypeSolving, ZoomShotHintTypeCustom)?.Invoke(hint);

    private void ShowByKindInInnerPanel(HintClueObjects hint) => ByKind(hint.HintType, InnerPanelHintTypeBG, InnerPanelHintTypeZoomShot,
        InnerPanelHintTypeInventory, InnerPanelHintTypeInnerPanel, InnerPanelHintTypeDirectCollect, InnerPanelHintTypeSolving,
        InnerPanelHintTypeCustom)?.Invoke(hint);

    /// <summary>Returns the handler for a type of hint; null for <see cref="HintType.Nothing"/>.</summary>
    /// <param name="handlers">The handlers, in the order of <see cref="HintType"/> without its first value.</param>
    private static Action<HintClueObjects>? ByKind(HintType kind, params Action<HintClueObjects>[] handlers) => handlers.ElementAtOrDefault((int)kind - 1);

    /// <summary>
    /// Returns the hint that comes after one that the player has followed; null if there is none. If that hint led to a puzzle that isn't solved yet, returns
    /// the same hint again: what follows can't be done before.
    /// </summary>
    private HintClueObjects? NextAfter(HintClueObjects hint) =>
        hint is { IsCompleted: false, Puzzle.IsOver: false } ? hint : GetHintClueObject(hint.NextHintID);

    /// <summary>
    /// Returns the hint that leads into a close-up or panel; null if there is none. Used if <see cref="SelectedHint"/> is null there, because the level's
    /// script has opened it.
    /// </summary>
    private HintClueObjects? HintOf(CloseUpRecord? view) => HintClueObjects.Find(hint => Opens(hint, view));
}
