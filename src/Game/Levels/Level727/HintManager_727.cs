namespace Quor_Common.Quor_Level_727;

/// <summary>Chooses the next hint where several things lie in one view. Hints are called as in hints.scene.</summary>
public sealed class HintManager_727 : NewBaseHintManager
{
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Wedge or Hint.SecondWedge:
                GoOnIn(Hint.Buffer, Hint.Wedge, Hint.SecondWedge);
                break;
            case Hint.Capsule or Hint.Form:
                GoOnIn(Hint.Unclaimed, Hint.Capsule, Hint.Form);
                break;
            case Hint.Send:
                Select(Hint.Post);
                break;
            case Hint.OpenUmbrella:
                Select(Hint.Umbrella);
                break;
            case Hint.StrongLock when IsDone(Hint.StrongLock):
                Lead(Hint.StrongDoor, Hint.TheEnd);
                break;
        }
    }

    /// <summary>The umbrella has told what it knows: on to whoever wants to hear it.</summary>
    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID != Hint.Umbrella || !IsDone(Hint.OpenUmbrella))
            base.ShowInnerPanelHint();
        else if (FirstOpen(Hint.Paid, Hint.ToTower) is { } before)
            LeadTo(before);
        else if (!IsDone(Hint.Capsule))
            LeadTo(Hint.Unclaimed);
        else if (FirstOpen(Hint.Post, Hint.StrongDoor) is { } next)
            LeadTo(next);
    }
}
