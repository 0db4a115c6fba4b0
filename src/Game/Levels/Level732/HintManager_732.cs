using Engine;

namespace Quor_Common.Quor_Level_732;

/// <summary>
/// Chooses the next hint in level 732 where the order of the list in hints.scene alone would mislead: several things come in pairs, and two rooms are open at
/// the same time.
/// </summary>
public sealed class HintManager_732 : NewBaseHintManager
{
    // The buttons that open the puzzle of the trunk and the hidden-object game.
    public Node puzzleclkBtn = null!;
    public Node HiddenGameBtn = null!;

    /// <summary>
    /// Offers the next hint in a room. Leaves out the way to the cloakroom if nothing is left to do there. Before the player blows into the speaking pipe,
    /// leads them back to the cloakroom while the pipe has open joints there.
    /// </summary>
    public override void ShowBGHint()
    {
        int? next = GetCurrentHintInOrder()?.UniqueID;
        if (next == Hint.ToCloakroom && AreDone(Hint.Heap, Hint.Dummies, Hint.Fork))
            Show(Hint.ToWardrobe);
        else if (next == Hint.TrunkWay && IsDone(Hint.UseMouthpiece) && !IsDone(Hint.Fork))
            Show(Hint.ToFoyerAgain); // The way to the cloakroom: as long as the pipe has open joints there, blowing into it changes nothing.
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
