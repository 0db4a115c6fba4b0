using Engine;

namespace Quor_Common;

/// <summary>The window of a mini-game in a level. Unlike a puzzle (<see cref="PuzzleManager"/>), a mini-game can be lost.</summary>
public sealed partial class MiniGameManager : PuzzleWindow
{
    /// <summary>Id of the mini-game, counted from 1 in each level.</summary>
    [Id]
    public int MiniGameUniqueID = -1;

    // The prices on the buttons that sell help. MainContainerLevelManager updates them.
    public ValueCountButton MiniGamePaidHintText = new();
    public ValueCountButton MiniGameSkipText = new();
    public ValueCountButton MiniGameLoseSkipText = new();
    public ValueCountButton OutOfMovesText = new();

    /// <summary>Picture of the thing that <see cref="BuyObjectButton"/> sells, for the page on which the player pays for it.</summary>
    public Art? BuyObjectSprite;
    public Button? BuyObjectButton;

    // Two of each: one beside the game, and one on the page that is shown when the game is lost.
    public List<Button> SkipButtons = [];
    public List<Button> ResetButtons = [];

    public Button? CloseMiniGameButton;
    public Button? OutOfMovesBuyWithHintButton;
    public Button? OutOfMovesBuyWithAdsButton;

    // Shown while the window is open: the dark behind it with its frame, the game, and the buttons.
    public Node? MiniGameCamera;
    public Node? MiniGameGameObject;
    public Node? MiniGameCanvas;

    /// <summary>The page that is shown when the game is lost.</summary>
    public Node? MiniGameLoseCanvas;

    /// <summary>Shown for some seconds when the player has won. If null, the level goes on at once.</summary>
    public Node? Celebration;

    public SceneEvent OnMiniGameOpened = new();
    public SceneEvent OnMiniGameSkipped = new();
    public SceneEvent OnMiniGameFreeHint = new();
    public SceneEvent OnMiniGamePaidHint = new();
    public SceneEvent OnMiniGameClosed = new();

    /// <summary>Raised when the player restarts the game, and whenever the window closes.</summary>
    public SceneEvent OnMiniGameReset = new();

    /// <summary>
    /// Raised after the celebration for a game that was won, or soon after a skip. The window closes by itself; scenes bind to this what changes in the level.
    /// </summary>
    public SceneEvent OnMiniGameCompleted = new();
    public SceneEvent OnMiniGameBuyObjects = new();
    public SceneEvent OnMiniGameLosePanelOpened = new();

    /// <summary>Raised by the game when it is lost. Shows the page for that.</summary>
    public SceneEvent OnMiniGameLost = new();
    public SceneEvent OnMiniGameOutOfMovesUseHint = new();
    public SceneEvent OnMiniGameOutOfMovesWatchAd = new();
    public SceneEvent OnMiniGameStop = new();
    public SceneEvent OnMiniGameContinue = new();

    protected override IEnumerable<Node?> WindowNodes => [MiniGameGameObject, MiniGameCamera, MiniGameCanvas];
    protected override IEnumerable<Button?> HelpButtons => [FreeHintButton, BuyObjectButton, .. ResetButtons, .. SkipButtons];
    protected override bool IsHintPaid => Game?.IsPaid(PaidHelp.MiniGameHint, MiniGameUniqueID) == true;
    protected override bool ResetsWhenClosed => MiniGameLoseCanvas is { IsOn: true }; // After a loss, the game begins anew.
    protected override SceneEvent OpenedEvent => OnMiniGameOpened;
    protected override SceneEvent ClosedEvent => OnMiniGameClosed;
    protected override SceneEvent ResetEvent => OnMiniGameReset;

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
            FinishCelebration();
    }

    public void MiniGameSkip()
    {
        MiniGameLoseCanvas?.Hide();
        DisableHelpButtons();
        Skip(OnMiniGameSkipped);
    }

    public void MiniGamePaidHint() => ShowPaidHint(OnMiniGamePaidHint);

    internal override void ShowPaidPage() => MiniGamePaidHint();

    public void MiniGameFreeHint() => ShowHint(FreeHintPanel, OnMiniGameFreeHint);

    public void MiniGameCloseHintPanel() => CloseHint();

    public void MiniGameStop() => SetPaused(true, OnMiniGameStop);

    public void MiniGameContinue() => TryContinue(OnMiniGameContinue);

    public void MiniGameReset()
    {
        Restart(OnMiniGameReset);
        MiniGameLosePanelClosed();
    }

    /// <summary>Shows the page for a lost game. While it is open, other pages neither pause nor continue the game.</summary>
    public void MiniGameLosePanelOpened()
    {
        OnMiniGameLosePanelOpened.Raise();
        MiniGameLoseCanvas?.Show();
        SetSubscribedToPauses(false);
    }

    public void MiniGameLosePanelClosed()
    {
        MiniGameLoseCanvas?.Hide();
        SetSubscribedToPauses(IsOpen);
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

    public override void OnSolved()
    {
        if (Celebration == null)
        {
            OnMiniGameCompleted.Raise();
            return;
        }

        DisableHelpButtons();
        Celebrate(Celebration, OnMiniGameCompleted.Raise);
    }

    protected override void SubscribeToPauses(QuorGameManager game)
    {
        game.OnMiniGameStop += MiniGameStop;
        game.OnMiniGameContinue += MiniGameContinue;
    }

    protected override void UnsubscribeFromPauses(QuorGameManager game)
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
        AddClickSound(
            [CloseHintButton, FreeHintButton, PaidHintButton, CloseMiniGameButton, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton,
                .. ResetButtons, .. SkipButtons]);
    }
}
