namespace Quor_Common.Quor_Level_731;

/// <summary>Chooses the next hint in level 731 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_731 : NewBaseHintManager
{
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.LockerWheels:
                SetNextHint(Hint.Locker, Hint.Lantern);
                break;
            case Hint.CupboardWheels:
                SetNextHint(Hint.Cupboard, Hint.MoonCup);
                break;
            case Hint.Rings:
                SelectHint(Hint.Lens);
                break;
            case Hint.Sheet:
                SelectHint(Hint.ReadTube);
                break;
        }
    }

    /// <summary>
    /// Offers the next hint while a panel is open. Once the player has read the deck's log, which is the clue for the locker, the hint leads to the locker.
    /// </summary>
    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID == Hint.ReadTube && IsDone(Hint.Sheet) && !IsDone(Hint.Locker))
            ShowWayTo(Hint.Locker);
        else
            base.ShowInnerPanelHint();
    }
}
