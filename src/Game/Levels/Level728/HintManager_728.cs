namespace Quor_Common.Quor_Level_728;

/// <summary>Two plugs and two eels lie in views of their own: hints say which of them is missing, and where it is.</summary>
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

    /// <summary>Who has left the pane in pieces is led back to it.</summary>
    private bool ShowPaneAgain()
    {
        ShowWayTo(Hint.Pane);
        return true;
    }

    /// <summary>Where two of a kind belong: one in hand is used, otherwise the way leads to what is missing.</summary>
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
