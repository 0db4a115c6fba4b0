namespace Quor_Common.Quor_Level_727;

/// <summary>Chooses the next hint in level 727 where the order of the list in hints.scene alone would mislead.</summary>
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

    /// <summary>
    /// Offers the next hint while a panel is open. The umbrella's panel only shows a clue: once the umbrella is open there, the hint leads to what the player
    /// can do next elsewhere.
    /// </summary>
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
