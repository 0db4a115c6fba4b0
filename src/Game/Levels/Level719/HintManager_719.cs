using Engine;

namespace Quor_Common.Quor_Level_719;

/// <summary>Chooses the next hint in level 719 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_719 : NewBaseHintManager
{
    /// <summary>Sets which hint comes next in the open close-up. Called when a close-up opens.</summary>
    /// <param name="id">Id of the hint that leads into the close-up. The hint in its <see cref="HintClueObjects.NextHintID"/> comes next.</param>
    public void ChangeSelectedHint([IdOf(typeof(HintClueObjects))] int id) => SelectHint(id);

    public override void LoadFromSaveData()
    {
        base.LoadFromSaveData();
        if (IsDone(Hint.Valves))
            SetNextHint(Hint.Basin, Hint.Medal);
        if (IsDone(Hint.ChestLock))
            SetNextHint(Hint.Chest, Hint.Bracelet);
    }

    public override void ShowBGHint()
    {
        if (HasThing(Thing.FireStick) && !IsDone(Hint.LightTorch))
            Show(Hint.LightTorch);
        else if (IsDone(Hint.DressKing) && !IsDone(Hint.Throne))
            Show(Hint.Throne);
        else if (HasThing(Thing.Crown) && !IsDone(Hint.CrownKing))
            Show(Hint.CrownKing);
        else
            base.ShowBGHint();
    }

    public override void ShowZoomShotHint()
    {
        switch (SelectedHint?.UniqueID)
        {
            case Hint.Chart when !IsDone(Hint.ChestLock):
                ShowWayTo(Hint.Chest);
                break;
            case Hint.Balance when NextWeight() is { } weight:
                Show(weight);
                break;
            default:
                base.ShowZoomShotHint();
                break;
        }
    }

    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.WeighSmallRing or Hint.WeighLargeRing or Hint.WeighMedal:
                SelectHint(Hint.Balance);
                if (AreDone(Hint.WeighSmallRing, Hint.WeighLargeRing, Hint.WeighMedal))
                    SetNextHint(Hint.Balance, Hint.Pendant);
                break;
        }
    }

    /// <summary>Returns the id of the hint that tells to put a weight into the balance, for a weight that the player has; null if they have none.</summary>
    private int? NextWeight()
    {
        if (HasThing(Thing.SmallRing) && !IsDone(Hint.WeighSmallRing))
            return Hint.WeighSmallRing;
        if (HasThing(Thing.LargeRing) && !IsDone(Hint.WeighLargeRing))
            return Hint.WeighLargeRing;
        return HasThing(Thing.Medal) && !IsDone(Hint.WeighMedal) ? Hint.WeighMedal : null;
    }
}
