namespace Quor_Common.Quor_Level_730;

/// <summary>Chooses the next hint in level 730 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_730 : NewBaseHintManager
{
    /// <summary>
    /// Offers the next hint while a close-up is open. Leads the player elsewhere if the close-up can't be used yet: from the shut flap to the main pipe or
    /// what must be done before that, from the fuses to their plan.
    /// </summary>
    public override void ShowZoomShotHint()
    {
        if (SelectedHint?.UniqueID == Hint.MainJoined)
            SelectHint(Hint.Flap); // The flap's close-up has opened by itself, because the main pipe is whole.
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
