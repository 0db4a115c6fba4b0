using Engine;

namespace Korb_Mirel;

// The dialogs of this page, and the ids that open them. There are three kinds of ids, for different parts of the game. A scene sets only those dialogs that it
// has.
public sealed partial class PopUpPage
{
    // Leaving, and locked levels.
    public Node? QuitGamePanel, LevelQuitPanel, ProgressLevelPanel, ComingSoonPanel;
    public Node? RandomPurchasePanel, PurchaseNextLevelPanel, NextLevelUnlockPopUp;
    public Node? NotEnoughRefillPanel;

    // Dialogs that offer a help in a level.
    public Node? ConfirmationHintPanel, WalkThroughVideo, WalkThroughPaid, LevelSkipPanel;
    public Node? ConfirmationPuzzleHintPanel, PuzzleSkipPanel, PuzzleVideoPanel, PuzzleVideoPaid;
    public Node? SolvingSkipPanel, MiniGamePaidHintPanel, MiniGameSkipPanel, HiddenGameSkipPanel, HiddenGameHintPanel;

    /// <summary>Dialogs with some time of free help for new players: one for beginners, one for experts.</summary>
    public Node? DifficultPanelBeginnerPanel, DifficultPanelExpertPanel;

    /// <summary>Returns the dialog with this id; null if the scene doesn't have it.</summary>
    private Node? PanelOf(POPUPID id) => id switch
    {
        POPUPID.EXITCONFORMATIONPANEL => QuitGamePanel,
        POPUPID.QUIT_LEVEL_POP_UP or POPUPID.QUIT_LEVEL_POP_UP_PROGRESS or POPUPID.QUIT_LEVEL_POP_UP_PROGRESS_70 => PanelForLeavingLevel(),
        POPUPID.RANDOMPURCHASEPOPUP => RandomPurchasePanel,
        POPUPID.PURCHASENEXTLEVEL => PurchaseNextLevelPanel,
        POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP => NextLevelUnlockPopUp,
        POPUPID.COMING_SOON_PANEL => ComingSoonPanel,
        >= POPUPID.NOT_ENOUGH_COINS and <= POPUPID.NOT_ENOUGH_COINS_PUZZLE_WALKTHROUGH => NotEnoughRefillPanel,
        POPUPID.CONFIRMATION_PANEL_HINT => ConfirmationHintPanel,
        POPUPID.CONFIRMATION_PANEL_WALKTHROUGH => WalkThroughVideo,
        POPUPID.CONFIRMATION_PANEL_WALKTHROUGH_PAID => WalkThroughPaid,
        POPUPID.CONFIRMATION_PANEL_PUZZLE_WALKTHROUGH => PuzzleVideoPanel,
        POPUPID.CONFIRMATION_PANEL_PUZZLE_WALKTHROUGH_PAID => PuzzleVideoPaid,
        POPUPID.CONFIRMATION_PANEL_PUZZLE_SKIP => PuzzleSkipPanel,
        POPUPID.CONFIRMATION_PUZZLE_PAID_HINT_PANEL => ConfirmationPuzzleHintPanel,
        POPUPID.LEVEL_SKIP_PANEL => LevelSkipPanel,
        POPUPID.LEVEL_SOLVING_SKIP => SolvingSkipPanel,
        POPUPID.MINIGAME_SKIP_PANEL => MiniGameSkipPanel,
        POPUPID.HIDDEN_GAME_SKIP => HiddenGameSkipPanel,
        POPUPID.HIDDEN_GAME_HINT => HiddenGameHintPanel,
        _ => null,
    };

    private Node? PanelOf(PopPageID id) => id switch
    {
        PopPageID.NOT_ENOUGH_COINS or >= PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP_NEED_SKIP => NotEnoughRefillPanel,
        PopPageID.CONFIRMATION_PANEL_HINT => ConfirmationHintPanel,
        PopPageID.CONFIRMATION_PANEL_WALKTHROUGH => WalkThroughVideo,
        PopPageID.CONFIRMATION_PANEL_WALKTHROUGH_PAY => WalkThroughPaid,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP => PuzzleSkipPanel,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT => ConfirmationPuzzleHintPanel,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO => PuzzleVideoPanel,
        PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY => PuzzleVideoPaid,
        PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP => SolvingSkipPanel,
        PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT => MiniGamePaidHintPanel,
        PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP => MiniGameSkipPanel,
        PopPageID.CONFIRMATION_PANEL_LEVEL_SKIP => LevelSkipPanel,
        PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP => HiddenGameSkipPanel,
        PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT => HiddenGameHintPanel,
        _ => null,
    };

    private Node? PanelOf(PopUpPageID id) => id switch
    {
        PopUpPageID.NOT_ENOUGH_GOLD_COINS => NotEnoughRefillPanel,
        PopUpPageID.LEVEL_HINT => ConfirmationHintPanel,
        PopUpPageID.LEVEL_VIDEO_PAID => WalkThroughVideo,
        PopUpPageID.LEVEL_VIDEO_PAY => WalkThroughPaid,
        PopUpPageID.PUZZLE_SKIP => PuzzleSkipPanel,
        PopUpPageID.PUZZLE_HINT => ConfirmationPuzzleHintPanel,
        PopUpPageID.PUZZLE_VIDEO_PAID => PuzzleVideoPanel,
        PopUpPageID.PUZZLE_VIDEO_PAY => PuzzleVideoPaid,
        PopUpPageID.SOLVING_SKIP => SolvingSkipPanel,
        PopUpPageID.HIDDEN_GAME_HINT => HiddenGameHintPanel,
        PopUpPageID.HIDDEN_GAME_SKIP => HiddenGameSkipPanel,
        PopUpPageID.MINI_GAME_HINT => MiniGamePaidHintPanel,
        PopUpPageID.MINI_GAME_SKIP => MiniGameSkipPanel,
        PopUpPageID.SHOW_OFFER_PACK_BEGINNER => DifficultPanelBeginnerPanel,
        PopUpPageID.SHOW_OFFER_PACK_EXPERT => DifficultPanelExpertPanel,
        _ => null,
    };
}
