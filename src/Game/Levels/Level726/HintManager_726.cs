namespace Quor_Common.Quor_Level_726;

/// <summary>
/// Chooses the next hint in level 726. If the player has things that they can use at once, their use comes before the order of the list in hints.scene.
/// </summary>
public sealed partial class HintManager_726 : NewBaseHintManager
{
    public override void ShowBGHint()
    {
        if (FindUsableThing() is { } hint)
            Show(hint);
        else
            base.ShowBGHint();
    }

    public override void ShowZoomShotHint()
    {
        if (SelectedHint?.UniqueID == Hint.Lever && !IsDone(Hint.Rack))
            ShowWayTo(Hint.Rack);
        else
            base.ShowZoomShotHint();
    }

    /// <summary>
    /// Offers the next hint while a panel is open. The panel of the sentry's card only shows a clue, so there the hint leads to what the player can do next
    /// elsewhere.
    /// </summary>
    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID != Hint.ReadCard)
            base.ShowInnerPanelHint();
        else if (HasThing(Thing.Orders) && !IsDone(Hint.Armoury))
            ShowWayTo(Hint.Armoury);
        else if (FirstNotDone(Hint.Broom, Hint.Wreath, Hint.Sweep, Hint.Stone, Hint.LargeWheel, Hint.Store, Hint.Search, Hint.Armoury) is { } next)
            ShowWayTo(next);
        else
            base.ShowInnerPanelHint();
    }

    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Back when IsDone(Hint.HeartBoard):
                SelectHint(Hint.Back);
                SetNextHint(Hint.Back, Hint.Card);
                break;
            case Hint.Stone when IsDone(Hint.Drill):
                SelectHint(Hint.Stone);
                SetNextHint(Hint.Stone, Hint.WindingKey);
                break;
        }
    }

    /// <summary>
    /// Returns the id of the hint for something that the player can do at once in the present room. Null if there is none: then the next hint of the list is
    /// shown.
    /// </summary>
    private int? FindUsableThing() => BaseLevelManager.CurrentBGIndex switch
    {
        0 when HasThing(Thing.GuardKey) && !IsDone(Hint.Door) => Hint.Door,
        0 when HasThings(Thing.Clips, Thing.Johns) && !IsDone(Hint.Line) => Hint.Line,
        0 when HasThings(Thing.Drum, Thing.Sticks) && !IsDone(Hint.Drummer) => Hint.Drummer,
        0 when HasThings(Thing.Coat, Thing.Hat) && !IsDone(Hint.NewMan) => Hint.NewMan,
        1 when IsDone(Hint.Rack) && !IsDone(Hint.Lever) => Hint.Lever,
        2 when HasThing(Thing.Broom) && !IsDone(Hint.Sweep) => Hint.Sweep,
        2 when HasThings(Thing.LargeWheel, Thing.SmallWheel) && !IsDone(Hint.LargeWheel) => Hint.LargeWheel,
        _ => null,
    };

    private bool HasThings(int one, int other) => HasThing(one) && HasThing(other);
}
