using Engine;

namespace Quor_Common.Quor_Level_732;

/// <summary>Two otters, two capes and two snakes lie or belong in views of their own: hints say which of them is missing, and where it is.</summary>
public sealed class HintManager_732 : NewBaseHintManager
{
    // Where trunk and search begin.
    public Node puzzleclkBtn = null!;
    public Node HiddenGameBtn = null!;

    /// <summary>Two rooms lie open at once: who has done all in one is led to the other.</summary>
    public override void ShowBGHint()
    {
        int? next = GetCurrentHintInOrder()?.UniqueID;
        if (next == Hint.ToCloakroom && AreDone(Hint.Heap, Hint.Dummies, Hint.Fork))
            Show(Hint.ToWardrobe);
        else if (next == Hint.TrunkWay && IsDone(Hint.UseMouthpiece) && !IsDone(Hint.Fork))
            Show(Hint.ToFoyerAgain); // The breath would come out in the cloakroom.
        else
            base.ShowBGHint();
    }

    public override void ShowZoomShotHint()
    {
        if (SelectedHint is { UniqueID: Hint.Fork } && HasThing(Thing.SnakeGreen) && !IsDone(Hint.CoilGreen))
            Show(Hint.CoilGreen);
        else if (SelectedHint is { UniqueID: Hint.Fork } && HasThing(Thing.SnakeRed) && !IsDone(Hint.CoilRed))
            Show(Hint.CoilRed);
        else
            base.ShowZoomShotHint();
    }

    public override void OnShowHintTypeCustom(HintClueObjects currentHint) =>
        PointAt(currentHint.UniqueID == Hint.Heap ? HiddenGameBtn : puzzleclkBtn);

    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        switch (hintClueObject.UniqueID)
        {
            case Hint.OtherOtter or Hint.Lever:
                UpdateCloseUpHint(Hint.Hatch, Hint.OtherOtter, Hint.Lever);
                break;
            case Hint.Cape or Hint.OtherCape:
                UpdateCloseUpHint(Hint.Capes, Hint.Cape, Hint.OtherCape);
                break;
            case Hint.HangFirst or Hint.HangSecond:
                UpdateCloseUpHint(Hint.Rail, Hint.HangFirst, Hint.HangSecond);
                break;
            case Hint.UseMouthpiece or Hint.Blow:
                UpdateCloseUpHint(Hint.TrunkWay, Hint.UseMouthpiece, Hint.Blow);
                break;
            case Hint.CoilGreen or Hint.CoilRed:
                SelectHint(Hint.Fork);
                break;
        }
    }
}
