using Engine;

namespace Korb_Mirel;

// A picture with all characters of the chapter. It is shown before the result when the player has completed the chapter's last level. Skipping that level
// brings it only if no other one is left.
public sealed partial class CongratulationPage
{
    public Node? FinalLevelObject;

    private bool _isLastLevel; // Whether the completed level is its chapter's last.

    /// <summary>Closes the picture at the end of a chapter, and shows the result of the level. Called by the picture's button.</summary>
    public void HideChapterEnd()
    {
        FinalLevelObject?.Hide();
        Node.Alpha = 1;
        RewardKeyOnComplete();
    }

    private void ShowChapterEnd()
    {
        if (FinalLevelObject != null)
            FinalLevelObject.Show();
        else
            HideChapterEnd();
    }
}
