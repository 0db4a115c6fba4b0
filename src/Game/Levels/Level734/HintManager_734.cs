namespace Quor_Common.Quor_Level_734;

/// <summary>Chooses the next hint where several things lie or belong in one view. Hints are called as in hints.scene.</summary>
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

    /// <summary>In the moon's heart, a crystal in hand is used; otherwise the way leads to the next one.</summary>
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

    /// <summary>Whoever was sent to the biscuits goes on to the cupboard.</summary>
    public override void ShowBGHint()
    {
        if (GetHintClueObject(Hint.Biscuits) is { IsShown: true } && !IsDone(Hint.Cupboard))
            Show(Hint.Cupboard);
        else
            base.ShowBGHint();
    }
}
