using Engine;

namespace Korb_Mirel;

/// <summary>A chapter's story ends with the whole company before the curtain. Only then is counted what the level has brought.</summary>
public sealed partial class CongratulationPage
{
    public Node? FinalLevelObject;

    private bool _isChapterDone;

    public void LowerCurtain()
    {
        FinalLevelObject?.Hide();
        Node.Alpha = 1;
        RewardKeyOnComplete();
    }

    private void CallCurtain()
    {
        if (FinalLevelObject != null)
            FinalLevelObject.Show();
        else
            LowerCurtain();
    }
}
