namespace Quor_Common.Quor_Level_729;

/// <summary>
/// Chooses the next hint in level 729 where the order of the list in hints.scene alone would mislead: the two halves of a wolf's costume can be hooked together
/// in any order, each with one of two links.
/// </summary>
public sealed class HintManager_729 : NewBaseHintManager
{
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Link or Hint.OtherLink:
                UpdateCloseUpHint(Hint.Drift, Hint.Link, Hint.OtherLink);
                break;
            case Hint.Strings:
                SelectHint(Hint.Target);
                break;
        }
    }

    public override void ShowBGHint()
    {
        if (BaseLevelManager.CurrentBGIndex == 1 && IsDone(Hint.Sticks) && !IsDone(Hint.Roll))
            Show(Hint.Roll);
        else
            base.ShowBGHint();
    }

    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Front:
                HelpHook(Hint.HookFront);
                break;
            case Hint.Back:
                HelpHook(Hint.HookBack);
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    /// <summary>
    /// Offers a hint for hooking a half of the wolf's costume to the other. If the player has no link for it, the hint leads to the next step towards one.
    /// </summary>
    /// <param name="hintId">Id of the hint for using a link on this half.</param>
    private void HelpHook(int hintId)
    {
        if (HasThing(Thing.Link) || HasThing(Thing.Link, 1))
            ShowFirstNotDone(hintId);
        else if (FirstNotDone(Hint.Corner, Hint.Restore, Hint.Broom, Hint.Drift) is { } missing)
            ShowWayTo(missing);
        else
            base.ShowZoomShotHint();
    }
}
