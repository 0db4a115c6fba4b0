namespace Quor_Common.Quor_Level_723;

/// <summary>Chooses the next hint in level 723 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_723 : NewBaseHintManager
{
    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Wall when FirstNotDone(Hint.Stork, Hint.Parasol) is { } shadow:
                Show(shadow);
                break;
            case Hint.Wall when FirstNotDone(Hint.ToHat, Hint.ToPavilion, Hint.TickleClam) is { } next:
                ShowWayTo(next);
                break;
            case Hint.Wall when !IsDone(Hint.WaterAnemone):
                ShowPopUpHint(GetHintClueObject(Hint.WaterAnemone), false);
                break;
            case Hint.Wall when FirstNotDone(Hint.ClamAwake, Hint.AnemoneAwake, Hint.Clam, Hint.Anemone, Hint.ToCabins) is { } next:
                ShowWayTo(next);
                break;
            case Hint.Cabins when FirstNotDone(Hint.ToWardrobe, Hint.SecondMan, Hint.ToTable, Hint.Frame, Hint.FrameHeld) is { } next:
                ShowWayTo(next);
                break;
            case Hint.Cabins when !IsDone(Hint.Broken):
                ShowPopUpHint(GetHintClueObject(Hint.Broken), false);
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    /// <summary>
    /// Offers the next hint while a panel is open. If half of the broken mirror is still missing, leads to that: the player may have found either half first.
    /// </summary>
    public override void ShowInnerPanelHint()
    {
        if (SelectedHint?.UniqueID is Hint.Broken or Hint.FirstHalf && !HasThing(Thing.HalfMirror) && !HasThing(Thing.HalfMirror, 1)
            && FirstNotDone(Hint.ClamHalf, Hint.AnemoneHalf) is { } half)
            ShowWayTo(half);
        else
            base.ShowInnerPanelHint();
    }

    /// <summary>
    /// Lets the hint button go on with what is left to do in a close-up, when the player has done one of several things there, with or without a hint.
    /// </summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Stork or Hint.Parasol:
                SelectHint(Hint.Wall);
                if (AreDone(Hint.Stork, Hint.Parasol))
                    CompleteGivenHints(Hint.Wall);
                break;
            case Hint.Hat or Hint.Feather:
                UpdateCloseUpHint(Hint.ToHat, Hint.Hat, Hint.Feather);
                break;
            case Hint.FirstMan or Hint.Jug:
                UpdateCloseUpHint(Hint.ToPavilion, Hint.FirstMan, Hint.Jug);
                break;
            case Hint.SecondHalf or Hint.Mirror:
                UpdateCloseUpHint(Hint.Broken, Hint.SecondHalf, Hint.Mirror);
                break;
            case Hint.HangMirror or Hint.TurnMirror:
                UpdateCloseUpHint(Hint.ToHoop, Hint.HangMirror, Hint.TurnMirror);
                break;
            case Hint.Dancers:
                SelectHint(Hint.ToBox);
                break;
        }
    }
}
