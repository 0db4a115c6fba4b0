namespace Quor_Common.Quor_Level_730;

/// <summary>Chooses the next hint where the order of the list alone would mislead. Hints are called as in hints.scene.</summary>
public sealed class HintManager_730 : NewBaseHintManager
{
    /// <summary>Whoever looks at the flap too early, or at the fuses with the plan still folded, is led to what comes first.</summary>
    public override void ShowZoomShotHint()
    {
        int? first = SelectedHint?.UniqueID switch
        {
            Hint.Flap => FirstNotDone(Hint.MainJoined),
            Hint.FuseBoard => FirstNotDone(Hint.ReadPlan),
            _ => null,
        };
        if (first == Hint.MainJoined)
            ShowWayTo(FirstNotDone(Hint.ReadPlan, Hint.FuseBoard, Hint.Plug) ?? Hint.Main);
        else if (first is { } id)
            ShowWayTo(id);
        else
            base.ShowZoomShotHint();
    }
}
