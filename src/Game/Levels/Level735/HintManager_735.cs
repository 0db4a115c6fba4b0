namespace Quor_Common.Quor_Level_735;

/// <summary>Chooses the next hint in level 735 where the order of the list in hints.scene alone would mislead.</summary>
public sealed class HintManager_735 : NewBaseHintManager
{
    /// <summary>
    /// Called when the player has pressed a hint's button or done what the hint is about, whether it was shown or not. If that is the last act's puzzle, the
    /// next hint is about the close-up from which the puzzle was opened.
    /// </summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.LastAct)
            SelectHint(Hint.Laundry);
    }
}
