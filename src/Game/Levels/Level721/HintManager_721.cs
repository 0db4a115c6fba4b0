namespace Quor_Common.Quor_Level_721;

/// <summary>Chooses the next hint where the order of the list alone would mislead.</summary>
public sealed class HintManager_721 : NewBaseHintManager
{
    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Shelf or Hint.Lantern when !IsDone(Hint.Lantern):
                Show(Hint.Lantern); // Without light, nothing else here would be of use.
                break;
            case Hint.Shelf or Hint.Lantern:
                LeadToFirst((Hint.LayRail, Hint.Gong), (Hint.Weathervane, Hint.Pole), (Hint.StoreLockDone, Hint.Store));
                break;
            case Hint.Flames:
                LeadToFirst((Hint.MeterDoor, Hint.Meter), (Hint.DrawerLockDone, Hint.Drawer));
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    /// <summary>Each pair: what is wanted, and where the way to it begins.</summary>
    private void LeadToFirst(params ReadOnlySpan<(int Wanted, int Way)> steps)
    {
        foreach ((int wanted, int way) in steps)
        {
            if (IsDone(wanted))
                continue;
            ShowWayTo(way);
            return;
        }
    }
}
