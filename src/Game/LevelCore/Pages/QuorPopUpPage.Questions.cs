using Engine;
using Korb_Mirel;

namespace Quor_Common;

// The panels of all dialogs, and what belongs to them.
public sealed partial class QuorPopUpPage
{
    public Button? NotEnoughCoinsCloseButton, NotEnoughCoinStoreButton;
    public Toggle? ConfirmationHintToggleButton;
    public Picture? MiniGameBuyObjectImage;

    public Node? NotEnoughCoinsPanel;

    public Node? ConfirmationHintPanel;
    public Button? ConfirmationHintYesButton, ConfirmationHintNoButton;

    public Node? WalkThroughVideo;
    public Button? WalkthroughVideoYesButton, WalkthroughVideoNoButton;

    public Node? WalkThroughPay;
    public Button? WalkthroughPayYesButton, WalkthroughPayNoButton;
    public Label? WalkthroughPayCoinText;

    public Node? PuzzleSkip;
    public Button? PuzzleSkipYesButton, PuzzleSkipNoButton;
    public Label? PuzzleSkipCoinText;

    public Node? PuzzlePaidHint;
    public Button? PuzzlePaidHintYesButton, PuzzlePaidHintNoButton;
    public Label? PuzzlePaidHintCoinText;

    public Node? PuzzleVideo;
    public Button? PuzzleVideoYesButton, PuzzleVideoNoButton;

    public Node? PuzzleVideoPay;
    public Button? PuzzleVideoPayYesButton, PuzzleVideoPayNoButton;
    public Label? PuzzleVideoPayCoinText;

    public Node? PuzzleEasy;
    public Button? PuzzleEasyYesButton, PuzzleEasyNoButton;

    public Node? PuzzleMedium;
    public Button? PuzzleMediumYesButton, PuzzleMediumNoButton;

    public Node? SolvingSkip;
    public Button? SolvingSkipYesButton, SolvingSkipNoButton;
    public Label? SolvingSkipCoinText;

    public Node? MiniGamePaidHint;
    public Button? MiniGamePaidHintYesButton, MiniGamePaidHintNoButton;
    public Label? MiniGamePaidHintCoinText;

    public Node? MiniGameSkip;
    public Button? MiniGameSkipYesButton, MiniGameSkipNoButton;
    public Label? MiniGameSkipCoinText;

    public Node? MiniGameBuy;
    public Button? MiniGameBuyYesButton, MiniGameBuyNoButton;

    public Node? LevelSkip;
    public Button? LevelSkipYesButton, LevelSkipNoButton;
    public Label? LevelSkipCoinText;

    public Node? HiddenGameSkip;
    public Button? HiddenGameSkipYesButton, HiddenGameSkipNoButton;
    public Label? HiddenGameSkipCoinText;

    public Node? HiddenGameHint;
    public Button? HiddenGameHintYesButton, HiddenGameHintNoButton;

    /// <summary>All dialogs that ask something: their buttons, their ids, the method that a yes calls, and the price that they show.</summary>
    private IEnumerable<Question> Questions()
    {
        yield return new(ConfirmationHintPanel, ConfirmationHintYesButton, ConfirmationHintNoButton, Helps.OnHint,
            PopPageID.CONFIRMATION_PANEL_HINT, PopUpPageID.LEVEL_HINT);
        yield return new(WalkThroughVideo, WalkthroughVideoYesButton, WalkthroughVideoNoButton, Helps.ShowLevelWalkthrough,
            PopPageID.CONFIRMATION_PANEL_WALKTHROUGH, PopUpPageID.LEVEL_VIDEO_PAID);
        yield return new(WalkThroughPay, WalkthroughPayYesButton, WalkthroughPayNoButton, Helps.OnWalkthrough,
            PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY, PopUpPageID.LEVEL_VIDEO_PAY, WalkthroughPayCoinText, Helps.ShowWalkthroughPayCoinValue);
        yield return new(PuzzleSkip, PuzzleSkipYesButton, PuzzleSkipNoButton, Helps.OnPuzzleSkipYes,
            PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP, PopUpPageID.PUZZLE_SKIP, PuzzleSkipCoinText, Helps.ShowPuzzleSkipCoinValue);
        yield return new(PuzzlePaidHint, PuzzlePaidHintYesButton, PuzzlePaidHintNoButton, Helps.OnPuzzlePaidHintYes,
            PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT, PopUpPageID.PUZZLE_HINT, PuzzlePaidHintCoinText, Helps.ShowPuzzlePaidHintCoinValue);
        yield return new(PuzzleVideo, PuzzleVideoYesButton, PuzzleVideoNoButton, Helps.ShowPuzzleVideo,
            PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO, PopUpPageID.PUZZLE_VIDEO_PAID);
        yield return new(PuzzleVideoPay, PuzzleVideoPayYesButton, PuzzleVideoPayNoButton, Helps.OnPuzzleVideoPayYes,
            PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY, PopUpPageID.PUZZLE_VIDEO_PAY, PuzzleVideoPayCoinText, Helps.ShowPuzzleVideoPayCoinValue);
        yield return new(PuzzleEasy, PuzzleEasyYesButton, PuzzleEasyNoButton, Helps.OnPuzzleEasyYes,
            PopPageID.CONFIRMATION_PANEL_PUZZLE_EASY);
        yield return new(PuzzleMedium, PuzzleMediumYesButton, PuzzleMediumNoButton, Helps.OnPuzzleMediumYes,
            PopPageID.CONFIRMATION_PANEL_PUZZLE_MEDIUM);
        yield return new(SolvingSkip, SolvingSkipYesButton, SolvingSkipNoButton, Helps.OnSolvingSkipYes,
            PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP, PopUpPageID.SOLVING_SKIP, SolvingSkipCoinText, Helps.ShowSolvingSkipCoinValue);
        yield return new(MiniGamePaidHint, MiniGamePaidHintYesButton, MiniGamePaidHintNoButton, Helps.OnMiniGamePaidHintYes,
            PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT, PopUpPageID.MINI_GAME_HINT, MiniGamePaidHintCoinText, Helps.ShowMiniGamePaidHintCoinValue);
        yield return new(MiniGameSkip, MiniGameSkipYesButton, MiniGameSkipNoButton, Helps.OnMiniGameSkipYes,
            PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP, PopUpPageID.MINI_GAME_SKIP, MiniGameSkipCoinText, Helps.ShowMiniGameSkipCoinValue);
        yield return new(MiniGameBuy, MiniGameBuyYesButton, MiniGameBuyNoButton, Helps.OnMiniGameBuyYes,
            PopPageID.CONFIRMATION_PANEL_MINI_GAME_BUY);
        yield return new(LevelSkip, LevelSkipYesButton, LevelSkipNoButton, Helps.ShowLevelSkip,
            PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP, null, LevelSkipCoinText, Helps.ShowLevelSkipCoinValue);
        yield return new(HiddenGameSkip, HiddenGameSkipYesButton, HiddenGameSkipNoButton, Helps.OnHiddenGameSkipYes,
            PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP, PopUpPageID.HIDDEN_GAME_SKIP, HiddenGameSkipCoinText, Helps.ShowHiddenGameSkipCoinValue);
        yield return new(HiddenGameHint, HiddenGameHintYesButton, HiddenGameHintNoButton, Helps.OnHiddenGameHintYes,
            PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT, PopUpPageID.HIDDEN_GAME_HINT);
    }

    /// <param name="Answer">Called when the player says yes.</param>
    /// <param name="Counter">The dialog's id if helps are paid for in hints, skips or walkthroughs.</param>
    /// <param name="Gold">Its id if they are paid for in gold; null if it has none.</param>
    /// <param name="PriceText">Shows the price; null for dialogs without one.</param>
    private sealed record Question(
        Node? Panel, Button? Yes, Button? No, Action Answer, PopPageID Counter, PopUpPageID? Gold = null, Label? PriceText = null, Func<int>? Price = null);
}
