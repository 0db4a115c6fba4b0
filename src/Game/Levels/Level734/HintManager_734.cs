namespace Quor_Common.Quor_Level_734;

/// <summary>Chooses the next hint in level 734 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_734 : NewBaseHintManager
{
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.TrunkQuarter or Hint.SecondTrunkQuarter or Hint.ThirdTrunkQuarter:
                UpdateCloseUpHint(Hint.Trunk, Hint.TrunkQuarter, Hint.SecondTrunkQuarter, Hint.ThirdTrunkQuarter);
                break;
            case Hint.UseWaves or Hint.UseWind or Hint.UseThunder or Hint.UseAsh:
                SelectHint(Hint.Heart);
                break;
        }
    }

    /// <summary>
    /// Offers the next hint while a close-up is open. In the moon's heart, that is to use a crystal, if the player has one, or else the way to the next one.
    /// </summary>
    public override void ShowZoomShotHint()
    {
        if (SelectedHint?.UniqueID != Hint.Heart)
            base.ShowZoomShotHint();
        else if (HasThing(Thing.CrystalWaves))
            Show(Hint.UseWaves);
        else if (HasThing(Thing.CrystalWind))
            Show(Hint.UseWind);
        else if (HasThing(Thing.CrystalThunder))
            Show(Hint.UseThunder);
        else if (HasThing(Thing.CrystalAsh))
            Show(Hint.UseAsh);
        else if (FirstNotDone(Hint.Waves, Hint.Wind, Hint.ThirdQuarter, Hint.RaiseMoon, Hint.Sandbag, Hint.Trunk) is not { } first)
            base.ShowZoomShotHint();
        else if (first == Hint.RaiseMoon)
            Show(first);
        else
            ShowWayTo(first);
    }

    /// <summary>
    /// Offers the next hint in a room. If the hint for the biscuits was shown, that is the one for the cupboard, until the cupboard is open. The present scene
    /// never shows the hint for the biscuits.
    /// </summary>
    public override void ShowBGHint()
    {
        if (GetHintClueObject(Hint.Biscuits) is { IsShown: true } && !IsDone(Hint.Cupboard))
            Show(Hint.Cupboard);
        else
            base.ShowBGHint();
    }
}
