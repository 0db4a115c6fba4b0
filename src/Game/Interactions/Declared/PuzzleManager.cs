using Engine;

namespace Quor_Common;

public partial class PuzzleManager : Component
{
    public int PuzzleUniqueID = -1;
    public ValueCountButton PuzzleHintText = new(), PuzzleSkipText = new(), PuzzleVideoText = new();
    public Button? CoinButton, SkipButton, OutOfMovesSkipButton, PaidHintButton, WalkthroughButton, EasyModeButton, MediumModeButton;
    public Button? OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton, ChallengeAcceptButton;
    public void PuzzleSkip() { }
    public void PuzzlePaidHint() { }
    public void PuzzleWalkthrough() { }
    public void PuzzleEasyMode() { }
    public void PuzzleMediumMode() { }
    public void PuzzleOutOfMovesUseHint() { }
    public void PuzzleOutOfMovesWatchAd() { }
    public void OnPuzzleChallengeAccept() { }
}
