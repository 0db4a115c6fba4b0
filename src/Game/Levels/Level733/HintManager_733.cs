using Engine;

namespace Quor_Common.Quor_Level_733;

/// <summary>Chooses the next hint in level 733 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_733 : NewBaseHintManager
{
    /// <summary>Sets which hint comes next in the open close-up. Called when a close-up opens.</summary>
    /// <param name="id">Id of the hint that leads into the close-up. The hint in its <see cref="HintClueObjects.NextHintID"/> comes next.</param>
    public void ChangeHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.FirstSword or Hint.SecondSword:
                SelectHint(Hint.Shield);
                if (AreDone(Hint.FirstSword, Hint.SecondSword))
                    CompleteGivenHints(Hint.Shield);
                break;
            case Hint.Slide:
                SelectHint(Hint.Cases);
                break;
        }
    }

    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Water when IsDone(Hint.Still):
                ShowWayTo(Hint.Box);
                break;
            case Hint.Shield when !AreDone(Hint.FirstSword, Hint.SecondSword):
                HelpWithShield();
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    public override void ShowBGHint()
    {
        if (GetCurrentHintInOrder() == null)
            return; // No hint is left, so none may be sold.
        if (Next() is { } hint)
            Show(hint);
        else
            base.ShowBGHint();
    }

    /// <summary>
    /// Returns the id of the hint for something that the player can do at once in the present room. Null if there is none: then the next hint of the list is
    /// shown.
    /// </summary>
    private int? Next() => BaseLevelManager.CurrentBGIndex switch
    {
        0 when IsDone(Hint.SetGem) && !IsDone(Hint.Peg) => Hint.Peg,
        1 when IsDone(Hint.Shield) && !IsDone(Hint.Key) => Hint.Key,
        1 when HasThing(Thing.Soup) && !IsDone(Hint.Pour) => Hint.Pour,
        1 when IsDone(Hint.Pour) && !IsDone(Hint.Anchor) => Hint.Anchor,
        _ => null,
    };

    /// <summary>Offers a hint for the shield that needs two swords: to use one, if the player has it, or else the way to the next sword.</summary>
    private void HelpWithShield()
    {
        if (HasThing(Thing.Sword) || HasThing(Thing.Sword, 1))
            ShowFirstNotDone(Hint.FirstSword, Hint.SecondSword);
        else if (!IsDone(Hint.Soup))
            ShowWayTo(Hint.Soup);
        else if (FirstNotDone(Hint.Boiler, Hint.Pour, Hint.Anchor, Hint.Glass, Hint.ShowGlass) is { } missing)
            ShowWayTo(missing);
        else if (!IsDone(Hint.OtherSword))
            Show(Hint.OtherSword);
        else
            base.ShowZoomShotHint();
    }
}
