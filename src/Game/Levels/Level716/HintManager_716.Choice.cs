namespace Quor_Common.Quor_Level_716;

// Chooses the next hint: in the rooms (ShowBGHint), and inside close-ups (ShowZoomShotHint).
public sealed partial class HintManager_716
{
    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } next)
            return; // No hint is left, so none may be sold.

        HintIndex = next.UniqueID;
        if (next.UniqueID == Hint.Table)
            ShowHallHint();
        else if (next.UniqueID is Hint.Slicer or Hint.Ladder && OpenMarker() is { } marker)
            Show(marker);
        else
            base.ShowBGHint();
    }

    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Table:
                ShowTableHint();
                break;
            case Hint.Tub:
                ShowTubHint();
                break;
            case Hint.Line:
                if (FirstNotDone(Hint.Plate, Hint.Cupboard, Hint.Winch, Hint.Case) is { } clue)
                    ShowWayTo(clue);
                else
                    base.ShowZoomShotHint();
                break;
            case Hint.Slicer:
                ShowSlicerHint();
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    private void ShowHallHint()
    {
        if (!IsDone(Hint.LaySeaHorse))
            base.ShowBGHint();
        else if (OpenMarker() is { } marker)
            Show(marker);
        else if ((IsDone(Hint.JamDone) && !IsDone(Hint.LayJam)) || (IsDone(Hint.CheeseDone) && !IsDone(Hint.LayCheese)))
            base.ShowBGHint();
        else if (!IsDone(Hint.Winch))
            Show(Hint.Winch);
        else if ((IsDone(Hint.Soup) && !IsDone(Hint.LaySoup)) || (IsDone(Hint.Tea) && !IsDone(Hint.LayTea))
            || (IsDone(Hint.Slices) && HasThing(Thing.SlicedBread)) || (IsDone(Hint.MoreSlices) && HasThing(Thing.SlicedBread, 1)))
            base.ShowBGHint();
        else if (!AreDone(Hint.Soup, Hint.Tea, Hint.Tub, Hint.Line))
            Show(Hint.ToYard);
        else if (!AreDone(Hint.Blade, Hint.Jam))
            Show(Hint.ToLarder);
        else if (IsDone(Hint.Slicer))
            base.ShowBGHint();
        else
            Show(Hint.ToYard);
    }

    private void ShowTableHint()
    {
        bool hasSeaHorse = IsDone(Hint.LaySeaHorse);
        if (HasThing(Thing.SeaHorse))
            Show(Hint.LaySeaHorse);
        else if (HasThing(Thing.Soup) && hasSeaHorse)
            Show(Hint.LaySoup);
        else if (HasThing(Thing.Tea) && hasSeaHorse)
            Show(Hint.LayTea);
        else if (HasThing(Thing.Jam))
            Show(Hint.LayJam);
        else if (HasThing(Thing.Cheese))
            Show(Hint.LayCheese);
        else if (HasThing(Thing.SlicedBread) || HasThing(Thing.SlicedBread, 1))
            ShowFirstNotDone(Hint.LayBread, Hint.LayMoreBread, Hint.Latch);
        else if (!IsDone(Hint.SeaHorse))
            ShowWayTo(Hint.SeaHorse);
        else if (!IsDone(Hint.WinchHandle))
            ShowWayToRoom(0);
        else if (FirstNotDone(Hint.Winch, Hint.Line, Hint.Plate, Hint.Cupboard, Hint.Case) is { } clue)
            ShowWayTo(clue);
        else if (!IsDone(Hint.Slicer))
            ShowWayToRoom(1);
        else if (!IsDone(Hint.Plum))
            ShowWayTo(Hint.Tub);
        else if (levelManager_716.DropitemintheTable == LevelManager_716.ThingsOnTable && FirstNotDone(Hint.Bell, Hint.Serve) is { } end)
            Show(end);
        else
            base.ShowZoomShotHint();
    }

    private void ShowTubHint()
    {
        if (!IsDone(Hint.Plum))
            base.ShowZoomShotHint();
        else if (FirstNotDone(Hint.Line, Hint.Plate, Hint.Cupboard, Hint.Winch) is { } clue)
            ShowWayTo(clue);
        else if (!AreDone(Hint.Case, Hint.Blade))
            ShowWayTo(Hint.Case);
        else if (!AreDone(Hint.Slicer, Hint.SoupDone, Hint.TeaDone))
            ShowWayToRoom(1);
        else if (AreDone(Hint.Butter, Hint.Cheese) && !IsDone(Hint.CheeseDone))
            Show(Hint.CheeseDone);
        else if (!IsDone(Hint.Scraper))
            ShowWayTo(Hint.Scraper);
        else if (IsDone(Hint.Jam) && !IsDone(Hint.JamDone))
            Show(Hint.JamDone);
        else if (!IsDone(Hint.Jam))
            ShowWayToRoom(2);
        else if (!IsDone(Hint.SeaHorse))
            ShowWayTo(Hint.SeaHorse);
        else if (IsDone(Hint.Latch))
            base.ShowZoomShotHint();
        else
            ShowWayToRoom(0);
    }

    private void ShowSlicerHint()
    {
        if (!IsDone(Hint.BladeIn))
            base.ShowZoomShotHint();
        else if (HasThing(Thing.Loaf) || HasThing(Thing.Loaf, 1))
            ShowFirstNotDone(Hint.Slice, Hint.SliceAgain);
        else if (!IsDone(Hint.Slices) && IsPlayed(Part.Slicer, 1))
            Show(Hint.Slices);
        else if (!IsDone(Hint.MoreSlices) && IsPlayed(Part.Slicer, 2))
            Show(Hint.MoreSlices);
        else if (!IsDone(Hint.Chest))
            ShowWayTo(Hint.Chest);
        else
            base.ShowZoomShotHint();
    }

    /// <summary>
    /// Returns the id of the hint JamDone or CheeseDone if its food was found but the hint isn't done; otherwise null. These hints point at nothing:
    /// showing one shows the first open hint of the room instead.
    /// </summary>
    private int? OpenMarker()
    {
        if (IsDone(Hint.Jam) && !IsDone(Hint.JamDone))
            return Hint.JamDone;
        return AreDone(Hint.Butter, Hint.Cheese) && !IsDone(Hint.CheeseDone) ? Hint.CheeseDone : null;
    }
}
