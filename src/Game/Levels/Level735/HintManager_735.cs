namespace Quor_Common.Quor_Level_735;

/// <summary>Helps with the marks on the stage. Hints are called as in hints.scene.</summary>
public sealed class HintManager_735 : NewBaseHintManager
{
    public SolvingManager solvingManager = null!;

    /// <summary>After the last act, hints go on from the view in which it was played.</summary>
    public override void OnObjectHintCompleted(HintClueObjects hintClueObject)
    {
        if (hintClueObject.UniqueID == Hint.LastAct)
            Select(Hint.Laundry);
    }

    protected override SolvingHelp? HelpOf(int solvingHintID) => solvingHintID == 1 ? SolvingHelp.Page(solvingManager) : null;
}
