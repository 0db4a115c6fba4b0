namespace Quor_Common.Quor_Level_731;

/// <summary>Both locks take the last line of a log: whoever hasn't read it is led there first. Hints are called as in hints.scene.</summary>
public sealed class HintManager_731 : NewBaseHintManager
{
    /// <summary>The locker on the deck.</summary>
    public BaseNumberSolving BG1NumSolvingManager = null!;

    /// <summary>The cupboard in the cabin.</summary>
    public BaseNumberSolving BG2NumSolvingManager = null!;

    /// <summary>The prisms.</summary>
    public SolvingManager BG3SolvingMnager = null!;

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

    protected override SolvingHelp? HelpOf(int solvingHintID) => solvingHintID switch
    {
        1 => HelpWith(BG1NumSolvingManager, 0, Hint.Can, Hint.Water, Hint.Biscuit, Hint.Gull, Hint.Tube, Hint.ReadTube),
        2 => new SolvingHelp(BG3SolvingMnager.ShowSolvingPaidHint),
        3 => HelpWith(BG2NumSolvingManager, 1, Hint.Basket, Hint.Glass, Hint.CabinLog),
        _ => null,
    };
}
