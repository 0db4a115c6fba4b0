using Engine;

namespace Korb_Mirel;

// After a chapter's last level, all its characters bow to the player before the result is shown.
public sealed partial class CongratulationPage
{
    public Node? FinalLevelObject;

    private bool _isChapterDone;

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
