namespace Quor_Common.Quor_Level_735;

/// <summary>Chooses the next hint in level 735 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_735 : NewBaseHintManager
{
    /// <summary>
    /// Lets the hint button go on in the close-up from which the last act's puzzle is opened, after the hint for that puzzle. Also called when the player only
    /// opens the puzzle.
    /// </summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.LastAct)
            SelectHint(Hint.Laundry);
    }
}
