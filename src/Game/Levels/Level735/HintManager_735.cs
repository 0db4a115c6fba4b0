namespace Quor_Common.Quor_Level_735;

/// <summary>Hints are called as in hints.scene.</summary>
public sealed class HintManager_735 : NewBaseHintManager
{
    /// <summary>After the last act, hints go on from the view in which it was played.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.LastAct)
            SelectHint(Hint.Laundry);
    }
}
