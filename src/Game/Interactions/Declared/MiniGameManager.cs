using Engine;

namespace Quor_Common;

public partial class MiniGameManager : Component
{
    public int MiniGameUniqueID = -1;
    public ValueCountButton MiniGamePaidHintText = new(), MiniGameSkipText = new(), MiniGameLoseSkipText = new();
    public Art? BuyObjectSprite;
    public Button? CoinButton, PaidHintButton, BuyObjectButton, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton;
    public Button[] SkipButtons = [];
    public void MiniGamePaidHint() { }
    public void MiniGameSkip() { }
    public void MiniGameBuyObject() { }
    public void MiniGameOutOfMovesUseHint() { }
    public void MiniGameOutOfMovesWatchAd() { }
}
