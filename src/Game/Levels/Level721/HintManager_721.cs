namespace Quor_Common.Quor_Level_721;

/// <summary>Chooses the next hint in level 721 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_721 : NewBaseHintManager
{
    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Shelf or Hint.Lantern when !IsDone(Hint.Lantern):
                Show(Hint.Lantern); // Its light shows the clue for the store's lock, which is all that this close-up is for.
                break;
            case Hint.Shelf or Hint.Lantern:
                ShowWayToFirstNotDone((Hint.LayRail, Hint.Gong), (Hint.Weathervane, Hint.Pole), (Hint.StoreLockDone, Hint.Store));
                break;
            case Hint.Flames:
                ShowWayToFirstNotDone((Hint.MeterDoor, Hint.Meter), (Hint.DrawerLockDone, Hint.Drawer));
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    /// <summary>Offers the hint that leads to the first goal that isn't reached yet. Does nothing if all are.</summary>
    /// <param name="steps">For each goal, two ids of hints: the one that is done when the goal is reached, and the one where the way to it begins.</param>
    private void ShowWayToFirstNotDone(params ReadOnlySpan<(int Goal, int Way)> steps)
    {
        foreach ((int goal, int way) in steps)
        {
            if (IsDone(goal))
                continue;
            ShowWayTo(way);
            return;
        }
    }
}
