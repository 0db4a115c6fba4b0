namespace Quor_Common.Quor_Level_731;

/// <summary>Both locks take the last line of a log: whoever hasn't read it is led there first. Hints are called as in hints.scene.</summary>
public sealed class HintManager_731 : NewBaseHintManager
{
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.LockerWheels:
                Lead(Hint.Locker, Hint.Lantern);
                break;
            case Hint.CupboardWheels:
                Lead(Hint.Cupboard, Hint.MoonCup);
                break;
            case Hint.Rings:
                Select(Hint.Lens);
                break;
            case Hint.Sheet:
                Select(Hint.ReadTube);
                break;
        }
    }

    /// <summary>The deck log was read: on to the lock that wants it.</summary>
    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID == Hint.ReadTube && IsDone(Hint.Sheet) && !IsDone(Hint.Locker))
            LeadTo(Hint.Locker);
        else
            base.ShowInnerPanelHint();
    }
}
