namespace Quor_Common.Quor_Level_716;

/// <summary>Which hint comes next: in a background, and inside a close-up.</summary>
public sealed partial class HintManager_716
{
    private const int Table = 11, Tub = 32, Line = 34, Slicer = 35, FirstLadder = 41;

    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() is not { } next)
            return; // All is done here: nothing to show, nothing to pay.

        HintIndex = next.UniqueID;
        if (next.UniqueID == Table)
            ShowHallHint();
        else if (next.UniqueID is Slicer or FirstLadder && SilentPart() is { } silent)
            Show(silent);
        else
            base.ShowBGHint();
    }

    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Table:
                ShowTableHint();
                break;
            case Tub:
                ShowTubHint();
                break;
            case Line:
                if (FirstOpen(6, 7, 20, 57) is { } clue)
                    LeadTo(clue);
                else
                    base.ShowZoomShotHint();
                break;
            case Slicer:
                ShowSlicerHint();
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    private void ShowHallHint()
    {
        if (!IsDone(12))
            base.ShowBGHint();
        else if (SilentPart() is { } silent)
            Show(silent);
        else if ((IsDone(64) && !IsDone(15)) || (IsDone(61) && !IsDone(16)))
            base.ShowBGHint();
        else if (!IsDone(20))
            Show(20);
        else if ((IsDone(24) && !IsDone(13)) || (IsDone(26) && !IsDone(14)) || (IsDone(39) && IsHeld(9, 0)) || (IsDone(40) && IsHeld(9, 1)))
            base.ShowBGHint();
        else if (!AreDone(24, 26, 32, 34))
            Show(22);
        else if (!AreDone(60, 56))
            Show(23);
        else if (IsDone(35))
            base.ShowBGHint();
        else
            Show(22);
    }

    private void ShowTableHint()
    {
        bool hasSeaHorse = IsDone(12);
        if (IsHeld(3, 0))
            Show(12);
        else if (IsHeld(6, 0) && hasSeaHorse)
            Show(13);
        else if (IsHeld(7, 0) && hasSeaHorse)
            Show(14);
        else if (IsHeld(0, 0))
            Show(15);
        else if (IsHeld(1, 0))
            Show(16);
        else if (IsHeld(9, 0) || IsHeld(9, 1))
            ShowFirstOpen(17, 18, 19);
        else if (!IsDone(4))
            LeadTo(4);
        else if (!IsDone(10))
            LeadToBackground(0);
        else if (FirstOpen(20, 34, 6, 7, 57) is { } clue)
            LeadTo(clue);
        else if (!IsDone(35))
            LeadToBackground(1);
        else if (!IsDone(33))
            LeadTo(32);
        else if (levelManager_716.DropitemintheTable == LevelManager_716.ThingsOnTable && FirstOpen(68, 69) is { } end)
            Show(end);
        else
            base.ShowZoomShotHint();
    }

    private void ShowTubHint()
    {
        if (!IsDone(33))
            base.ShowZoomShotHint();
        else if (FirstOpen(34, 6, 7, 20) is { } clue)
            LeadTo(clue);
        else if (!AreDone(57, 60))
            LeadTo(57);
        else if (!AreDone(35, 25, 27))
            LeadToBackground(1);
        else if (AreDone(44, 47) && !IsDone(61))
            Show(61);
        else if (!IsDone(0))
            LeadTo(0);
        else if (IsDone(56) && !IsDone(64))
            Show(64);
        else if (!IsDone(56))
            LeadToBackground(2);
        else if (!IsDone(4))
            LeadTo(4);
        else if (IsDone(19))
            base.ShowZoomShotHint();
        else
            LeadToBackground(0);
    }

    private void ShowSlicerHint()
    {
        if (!IsDone(36))
            base.ShowZoomShotHint();
        else if (IsHeld(8, 0) || IsHeld(8, 1))
            ShowFirstOpen(37, 38);
        else if (!IsDone(39) && IsPlayed(7, 1))
            Show(39);
        else if (!IsDone(40) && IsPlayed(7, 2))
            Show(40);
        else if (!IsDone(28))
            LeadTo(28);
        else
            base.ShowZoomShotHint();
    }

    /// <summary>Jam and cheese each have a silent record, done together with them.</summary>
    private int? SilentPart()
    {
        if (IsDone(56) && !IsDone(64))
            return 64;
        return AreDone(44, 47) && !IsDone(61) ? 61 : null;
    }
}
