namespace Quor_Common.Quor_Level_728;

/// <summary>
/// Chooses the next hint in level 728 where the order of the list in hints.scene alone would mislead: mostly where two plugs or two eels are needed, and the
/// player may have none, one or both.
/// </summary>
public sealed partial class HintManager_728 : NewBaseHintManager
{
    public override void ShowZoomShotHint()
    {
        bool isShown = SelectedHint?.UniqueID switch
        {
            Hint.Telegraph => ShowPair(Thing.Eel, Hint.FirstEel, Hint.SecondEel, FirstNotDone(Hint.OtherEel) == null
                ? FirstNotDone(Hint.LiftComes, Hint.BothEels, Hint.Telescope)
                : Hint.Tub),
            Hint.Switchboard => ShowPair(Thing.Plug, Hint.FirstPlug, Hint.SecondPlug,
                FirstNotDone(Hint.CapFirst, Hint.Cap, Hint.Bird5, Hint.Bird9, Hint.Bird12) ?? (IsDone(Hint.Plug) ? null : Hint.Chimes)),
            Hint.Pane when !IsDone(Hint.Pane) => ShowPaneAgain(),
            _ => false,
        };
        if (!isShown)
            base.ShowZoomShotHint();
    }

    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.Plug or Hint.OtherPlug:
                UpdateCloseUpHint(Hint.Chimes, Hint.Plug, Hint.OtherPlug);
                break;
            case Hint.Eel or Hint.OtherEel:
                UpdateCloseUpHint(Hint.Tub, Hint.Eel, Hint.OtherEel);
                break;
            case Hint.LayBall or Hint.Gate:
                UpdateCloseUpHint(Hint.Cage, Hint.LayBall, Hint.Gate);
                break;
            case Hint.Search:
                SelectHint(Hint.Heap);
                break;
            case Hint.Switchboard or Hint.FirstPlug or Hint.SecondPlug:
                SelectHint(Hint.Switchboard);
                break;
            case Hint.FirstEel or Hint.SecondEel:
                SelectHint(Hint.Telegraph);
                break;
        }
    }

    /// <summary>
    /// Offers the way back to the puzzle of the broken pane. Always returns true, so that <see cref="ShowZoomShotHint"/> offers no other hint.
    /// </summary>
    private bool ShowPaneAgain()
    {
        ShowWayTo(Hint.Pane);
        return true;
    }

    /// <summary>
    /// Offers a hint for a place that needs two things of the same kind. If the player has one of them, it tells to use it; otherwise, it leads to what is
    /// missing.
    /// </summary>
    /// <param name="thing">Id of the kind of thing.</param>
    /// <param name="first">Hint for using the first of the two things.</param>
    /// <param name="second">Hint for using the second one.</param>
    /// <param name="missing">Hint that leads to what is missing; null if there is none.</param>
    /// <returns>False if there was nothing to offer.</returns>
    private bool ShowPair(int thing, int first, int second, int? missing)
    {
        if (HasThing(thing) || HasThing(thing, 1))
            ShowFirstNotDone(first, second);
        else if (missing is { } id)
            ShowWayTo(id);
        else
            return false;
        return true;
    }
}
