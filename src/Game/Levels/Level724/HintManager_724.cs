using Engine;

namespace Quor_Common.Quor_Level_724;

/// <summary>Chooses the next hint in level 724 where the list in hints.scene alone isn't enough.</summary>
public sealed class HintManager_724 : NewBaseHintManager
{
    /// <summary>The button that opens the window of the trolley's puzzle.</summary>
    public Node puzzleclkBtn = null!;

    /// <summary>Points at the button that opens the trolley's puzzle, if the hint is about that.</summary>
    public override void OnShowHintTypeCustom(HintClueObjects currentHint)
    {
        if (currentHint.UniqueID == Hint.Trolley)
            PointAt(puzzleclkBtn);
    }

    /// <summary>Lets the hint button go on with what is left in the suitcase, whichever of its two things the player has taken first.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID is Hint.Penny or Hint.Book)
            UpdateCloseUpHint(Hint.Suitcase, Hint.Penny, Hint.Book);
    }
}
