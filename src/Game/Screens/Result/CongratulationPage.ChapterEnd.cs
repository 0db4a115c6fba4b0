using Engine;

namespace Korb_Mirel;

// A picture with all characters of the chapter. It is shown before the result when the player has completed the chapter's last level. Skipping that level
// brings it only if no other one is left.
public sealed partial class CongratulationPage
{
    public Node? FinalLevelObject;

    /// <summary>
    /// Whether the player has seen this result before, and returns from where a link has led them. The picture isn't shown again then: it would also take the
    /// Escape that is meant for the store over it.
    /// </summary>
    internal bool IsSeenAgain;

    private const float FarewellSeconds = 1.5f, EmptyStageSeconds = 1; // How long the picture takes to fade out, and how long nothing follows.

    private bool _isLastLevel; // Whether the completed level is its chapter's last.
    private bool _isBowOver; // Whether the picture at the end of the chapter fades out, or is gone.

    /// <summary>Fades out the picture at the end of a chapter, and then shows the result of the level. Called by the picture's button.</summary>
    public void HideChapterEnd()
    {
        if (_isBowOver)
            return;
        _isBowOver = true;
        Run(ShowResultAfterBow());
    }

    /// <summary>Fades out the picture, and shows the page after a pause. The player gets the gold for the level without a dialog.</summary>
    private IEnumerator<Wait?> ShowResultAfterBow()
    {
        if (FinalLevelObject != null)
        {
            FinalLevelObject.FadeTo(0, FarewellSeconds);
            yield return Wait.Seconds(FarewellSeconds + EmptyStageSeconds);
            FinalLevelObject.Hide();
        }

        Node.FadeTo(1, 0.5f);
        ClickBlock?.Hide();
        if (bHasHintReward)
            CollectGoldCoinReward();
        else
            ShowStarAnimPage();
        bHasHintReward = false;
    }

    private void ShowChapterEnd()
    {
        if (FinalLevelObject != null)
            FinalLevelObject.Show();
        else
            HideChapterEnd();
    }
}
