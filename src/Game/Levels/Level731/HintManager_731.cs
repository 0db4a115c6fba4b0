namespace Quor_Common.Quor_Level_731;

/// <summary>Both locks take the last line of a log: whoever hasn't read it is led there first. Hints are called as in hints.scene.</summary>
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

    /// <summary>The deck log was read: on to the lock that wants it.</summary>
    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID == Hint.ReadTube && IsDone(Hint.Sheet) && !IsDone(Hint.Locker))
            ShowWayTo(Hint.Locker);
        else
            base.ShowInnerPanelHint();
    }
}
