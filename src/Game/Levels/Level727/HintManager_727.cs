namespace Quor_Common.Quor_Level_727;

/// <summary>Chooses the next hint where several things lie in one view. Hints are called as in hints.scene.</summary>
public sealed class HintManager_727 : NewBaseHintManager
{
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Wedge or Hint.SecondWedge:
                UpdateCloseUpHint(Hint.Buffer, Hint.Wedge, Hint.SecondWedge);
                break;
            case Hint.Capsule or Hint.Form:
                UpdateCloseUpHint(Hint.Unclaimed, Hint.Capsule, Hint.Form);
                break;
            case Hint.Send:
                SelectHint(Hint.Post);
                break;
            case Hint.OpenUmbrella:
                SelectHint(Hint.Umbrella);
                break;
            case Hint.StrongLock when IsDone(Hint.StrongLock):
                SetNextHint(Hint.StrongDoor, Hint.TheEnd);
                break;
        }
    }

    /// <summary>The umbrella has told what it knows: on to whoever wants to hear it.</summary>
    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID != Hint.Umbrella || !IsDone(Hint.OpenUmbrella))
            base.ShowInnerPanelHint();
        else if (FirstNotDone(Hint.Paid, Hint.ToTower) is { } before)
            ShowWayTo(before);
        else if (!IsDone(Hint.Capsule))
            ShowWayTo(Hint.Unclaimed);
        else if (FirstNotDone(Hint.Post, Hint.StrongDoor) is { } next)
            ShowWayTo(next);
    }
}
