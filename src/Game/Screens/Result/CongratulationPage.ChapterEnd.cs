using Engine;

namespace Korb_Mirel;

// A picture with all characters of the chapter. It is shown before the result when the player has completed the chapter's last level.
public sealed partial class CongratulationPage
{
    public Node? FinalLevelObject;

    private bool _isChapterDone;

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
