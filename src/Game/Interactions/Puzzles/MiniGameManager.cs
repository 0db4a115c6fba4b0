using Engine;

namespace Quor_Common;

/// <summary>The window of a small game that can be lost as well as won.</summary>
public sealed partial class MiniGameManager : PuzzleWindow
{
    /// <summary>Counted from 1 in each level.</summary>
    [Id] public int MiniGameUniqueID = -1;

    // What the paid buttons say, kept up to date by the level's container.
    public ValueCountButton MiniGamePaidHintText = new();
    public ValueCountButton MiniGameSkipText = new();
    public ValueCountButton MiniGameLoseSkipText = new();
    public ValueCountButton OutOfMovesText = new();

    /// <summary>What is for sale.</summary>
    public Art? BuyObjectSprite;
    public Button? BuyObjectButton;

    // One each for the game, one for the page that says it is lost.
    public List<Button> SkipButtons = [];
    public List<Button> ResetButtons = [];

    public Button? CloseMiniGameButton;
    public Button? OutOfMovesBuyWithHintButton;
    public Button? OutOfMovesBuyWithAdsButton;

    // The window.
    public Node? MiniGameCamera;
    public Node? MiniGameGameObject;
    public Node? MiniGameCanvas;
    public Node? MiniGameLoseCanvas;

    /// <summary>Shown for a while when the player has won, before the story goes on.</summary>
    public Node? Celebration;

    public SceneEvent OnMiniGameOpened = new();
    public SceneEvent OnMiniGameSkipped = new();
    public SceneEvent OnMiniGameFreeHint = new();
    public SceneEvent OnMiniGamePaidHint = new();
    public SceneEvent OnMiniGameClosed = new();

    /// <summary>Everything back to its beginning. Comes with every closing too.</summary>
    public SceneEvent OnMiniGameReset = new();

    /// <summary>Raised by the game itself when it is won, or finished after a skip.</summary>
    public SceneEvent OnMiniGameCompleted = new();
    public SceneEvent OnMiniGameBuyObjects = new();
    public SceneEvent OnMiniGameLosePanelOpened = new();

    /// <summary>Raised by the game itself.</summary>
    public SceneEvent OnMiniGameLost = new();
    public SceneEvent OnMiniGameOutOfMovesUseHint = new();
    public SceneEvent OnMiniGameOutOfMovesWatchAd = new();
    public SceneEvent OnMiniGameStop = new();
    public SceneEvent OnMiniGameContinue = new();

    protected override IEnumerable<Node?> Scenery => [MiniGameGameObject, MiniGameCamera, MiniGameCanvas];
    protected override IEnumerable<Button?> Helps => [FreeHintButton, BuyObjectButton, .. ResetButtons, .. SkipButtons];
    protected override bool IsHintPaid => Game?.IsPaid(PaidHelp.MiniGameHint, MiniGameUniqueID) == true;
    protected override SceneEvent Opened => OnMiniGameOpened;
    protected override SceneEvent Closed => OnMiniGameClosed;
    protected override SceneEvent ToStart => OnMiniGameReset;

    public void MiniGameOpen()
    {
        if (Open())
            MiniGameLoseCanvas?.Hide();
    }

    public void MiniGameClose(bool IsCompleted)
    {
        if (!Close(IsCompleted))
            return;
        MiniGameLoseCanvas?.Hide();
        if (!IsCompleted)
            GoOn();
    }

    public void MiniGameSkip()
    {
        MiniGameLoseCanvas?.Hide();
        StopHelping();
        Skip(OnMiniGameSkipped);
    }

    public void MiniGamePaidHint() => ShowPaidHint(OnMiniGamePaidHint);

    internal override void ReadPaidPage() => MiniGamePaidHint();

    public void MiniGameFreeHint() => ShowHint(FreeHintPanel, OnMiniGameFreeHint);

    public void MiniGameCloseHintPanel() => CloseHint();

    public void MiniGameStop() => Hold(true, OnMiniGameStop);

    public void MiniGameContinue() => Hold(IsRead, OnMiniGameContinue);

    public void MiniGameReset()
    {
        Restart(OnMiniGameReset);
        BlockWhileArranging();
        MiniGameLosePanelClosed();
    }

    /// <summary>A lost game stays as it is, whatever page opens over it.</summary>
    public void MiniGameLosePanelOpened()
    {
        OnMiniGameLosePanelOpened.Raise();
        MiniGameLoseCanvas?.Show();
        FollowPauses(false);
    }

    public void MiniGameLosePanelClosed()
    {
        MiniGameLoseCanvas?.Hide();
        FollowPauses(IsOpen);
    }

    public void MiniGameBuyObject()
    {
        MiniGameLosePanelClosed();
        Later(1, OnMiniGameObjectsBought);
    }

    public void OnMiniGameObjectsBought() => OnMiniGameBuyObjects.Raise();

    public void MiniGameOutOfMovesUseHint()
    {
        OnMiniGameOutOfMovesUseHint.Raise();
        MiniGameLosePanelClosed();
    }

    public void MiniGameOutOfMovesWatchAd()
    {
        OnMiniGameOutOfMovesWatchAd.Raise();
        MiniGameLosePanelClosed();
    }

    public void MiniGameCompleted() => PayReward(BaseQuorCommonClass.MINI_GAME_COMPLETE_REWARD_VALUE);

    public override void TellSolved()
    {
        if (Celebration == null)
        {
            OnMiniGameCompleted.Raise();
            return;
        }

        StopHelping();
        Celebrate(Celebration, OnMiniGameCompleted.Raise);
    }

    protected override void Follow(QuorGameManager game)
    {
        game.OnMiniGameStop += MiniGameStop;
        game.OnMiniGameContinue += MiniGameContinue;
    }

    protected override void Unfollow(QuorGameManager game)
    {
        game.OnMiniGameStop -= MiniGameStop;
        game.OnMiniGameContinue -= MiniGameContinue;
    }

    protected override void Stop() => MiniGameStop();

    protected override void Continue() => MiniGameContinue();

    protected override void Started()
    {
        CloseHintButton?.OnClick.Add(MiniGameCloseHintPanel);
        FreeHintButton?.OnClick.Add(MiniGameFreeHint);
        ResetButtons.ForEach(button => button.OnClick.Add(MiniGameReset));
        CloseMiniGameButton?.OnClick.Add(() => MiniGameClose(false));
        OnMiniGameCompleted.Add(() =>
        {
            IsSolved = true;
            MiniGameClose(true);
            MiniGameCompleted();
        });
        OnMiniGameLost.Add(MiniGameLosePanelOpened);
        AddSound(
            [CloseHintButton, FreeHintButton, PaidHintButton, CloseMiniGameButton, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton,
                .. ResetButtons, .. SkipButtons]);
    }
}
