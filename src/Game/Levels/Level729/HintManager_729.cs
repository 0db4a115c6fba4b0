namespace Quor_Common.Quor_Level_729;

/// <summary>Two halves, two links, and either may come first.</summary>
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

    /// <summary>A link in hand is used; otherwise the way leads to where the links are.</summary>
    private void HelpHook(int hook)
    {
        if (HasThing(Thing.Link) || HasThing(Thing.Link, 1))
            ShowFirstNotDone(hook);
        else if (FirstNotDone(Hint.Corner, Hint.Restore, Hint.Broom, Hint.Drift) is { } missing)
            ShowWayTo(missing);
        else
            base.ShowZoomShotHint();
    }
}
