using Korb_Mirel;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

internal sealed partial class PaidHelp
{
    public static readonly PaidHelp LevelHint = new()
    {
        Part = HelpedPart.Level,
        Confirmation = ConfirmationMode.UnlessSwitchedOff,
        GoldPriceID = DeductGoldCoinCountID.LEVEL_HINT,
        GoldQuestion = PopUpPageID.LEVEL_HINT,
        Counter = StorePageID.Hint,
        CounterPrice = Price.LEVEL_HINT_COUNT,
        PayFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_HINT,
        CountsAsHint = true,
        Give = (level, _) => level.RaiseLevelHint(),
    };

    public static readonly PaidHelp PuzzleSkip = new()
    {
        Part = HelpedPart.Puzzle,
        Confirmation = ConfirmationMode.Always,
        GoldPriceID = DeductGoldCoinCountID.PUZZLE_SKIP,
        GoldQuestion = PopUpPageID.PUZZLE_SKIP,
        Counter = StorePageID.Skip,
        CounterPrice = Price.LEVEL_PUZZLE_SKIP_COUNT,
        PayFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_PUZZLE_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP,
        MissingSkips = (DeductSkipCountID.SHOW_PUZZLE_SKIP, PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP_NEED_SKIP),
        PaidFlags = data => data.PuzzleSkip,
        Give = (level, id) => level.RaisePuzzleSkip(id),
        ReportPaid = UtilityClass.AnalyticsLevelPuzzleSkipEvent,
        ReportPaidInGold = UtilityClass.AnalyticsPuzzleSkip,
    };

    public static readonly PaidHelp PuzzleHint = new()
    {
        Part = HelpedPart.Puzzle,
        Confirmation = ConfirmationMode.UnlessSwitchedOff,
        TellsSolution = true,
        GoldPriceID = DeductGoldCoinCountID.PUZZLE_HINT,
        GoldQuestion = PopUpPageID.PUZZLE_HINT,
        Counter = StorePageID.Hint,
        CounterPrice = Price.LEVEL_PUZZLE_HINT_COUNT,
        PayFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_PUZZLE_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT,
        PaidFlags = data => data.PuzzlePaidHint,
        CountsAsHintWhenPaid = true,
        Give = (level, id) => level.RaisePuzzlePaidHint(id),
        ReportPaid = UtilityClass.AnalyticsLevelPuzzlePaidHintEvent,
    };

    public static readonly PaidHelp PuzzleVideo = new()
    {
        Part = HelpedPart.Puzzle,
        Confirmation = ConfirmationMode.Always,
        GoldPriceID = DeductGoldCoinCountID.PUZZLE_VIDEO,
        GoldQuestion = PopUpPageID.PUZZLE_VIDEO_PAY,
        Counter = StorePageID.Video,
        CounterPrice = Price.LEVEL_PUZZLE_VIDEO_COUNT,
        PayFromCounter = purse => purse.DeductVideoCount(DeductVideoCountID.SHOW_PUZZLE_VIDEO),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY,
        PaidQuestion = (PopUpPageID.PUZZLE_VIDEO_PAID, PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO),
        PaidFlags = data => data.PuzzleVideo,
        Give = (level, id) => level.RaisePuzzleVideo(id),
        ReportPaid = UtilityClass.AnalyticsLevelPuzzleVideoEvent,
        ReportPaidInGold = UtilityClass.AnalyticsPuzzleVideo,
    };

    public static readonly PaidHelp PuzzleMoves = new()
    {
        Part = HelpedPart.Puzzle,
        GoldPriceID = DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS,
        Counter = StorePageID.Hint,
        CounterPrice = Price.LEVEL_PUZZLE_OUT_OF_MOVES_USE_HINT_COUNT,
        PayFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT),
        CountsAsHint = true,
        Give = (level, id) => level.RaisePuzzleMoves(id),
    };

    /// <summary>Playing a puzzle against the clock, for a reward in gold. It costs as much as more moves, but doesn't count as spent on help.</summary>
    public static readonly PaidHelp PuzzleChallenge = new()
    {
        Part = HelpedPart.Puzzle,
        GoldPriceID = DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS,
        CountsAsSpent = false,
        Counter = StorePageID.Coin,
        CounterPrice = Price.LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        PayFromCounter = purse => purse.DeductGoldCoinCount(DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS),
        Give = (level, id) => level.RaisePuzzleChallenge(id),
    };

    public static readonly PaidHelp SolvingSkip = new()
    {
        Part = HelpedPart.Solving,
        Confirmation = ConfirmationMode.Always,
        GoldPriceID = DeductGoldCoinCountID.SOLVING_SKIP,
        GoldQuestion = PopUpPageID.SOLVING_SKIP,
        Counter = StorePageID.Skip,
        CounterPrice = Price.LEVEL_SOLVING_SKIP_COUNT,
        PayFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_SOLVING_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP,
        MissingSkips = (DeductSkipCountID.SHOW_SOLVING_SKIP, PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP_NEED_SKIP),
        PaidFlags = data => data.SolvingSkip,
        Give = (level, id) => level.RaiseSolvingSkip(id),
        ReportPaid = UtilityClass.AnalyticsLevelSolvingSkipEvent,
    };

    public static readonly PaidHelp MiniGameHint = new()
    {
        Part = HelpedPart.MiniGame,
        Confirmation = ConfirmationMode.Always,
        GoldPriceID = DeductGoldCoinCountID.MINI_GAME_HINT,
        GoldQuestion = PopUpPageID.MINI_GAME_HINT,
        Counter = StorePageID.Hint,
        CounterPrice = Price.LEVEL_MINI_GAME_HINT_COUNT,
        PayFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_MINI_GAME_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT,
        PaidFlags = data => data.MiniGamePaidHint,
        CountsAsHint = true,
        CountsAsHintWhenPaid = true,
        Give = (level, id) => level.RaiseMiniGamePaidHint(id),
        ReportPaid = UtilityClass.AnalyticsLevelMiniGamePaidHintEvent,
    };

    public static readonly PaidHelp MiniGameSkip = new()
    {
        Part = HelpedPart.MiniGame,
        Confirmation = ConfirmationMode.Always,
        GoldPriceID = DeductGoldCoinCountID.MINI_GAME_SKIP,
        GoldQuestion = PopUpPageID.MINI_GAME_SKIP,
        Counter = StorePageID.Skip,
        CounterPrice = Price.LEVEL_MINI_GAME_SKIP_COUNT,
        PayFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_MINI_GAME_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP,
        MissingSkips = (DeductSkipCountID.SHOW_MINI_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP_NEED_SKIP),
        PaidFlags = data => data.MiniGameSkip,
        Give = (level, id) => level.RaiseMiniGameSkip(id),
        ReportPaid = UtilityClass.AnalyticsLevelMiniGameSkipEvent,
    };

    public static readonly PaidHelp MiniGameMoves = new()
    {
        Part = HelpedPart.MiniGame,
        GoldPriceID = DeductGoldCoinCountID.MINI_GAME_OUT_OF_MOVES_USE_COINS,
        Counter = StorePageID.Hint,
        CounterPrice = Price.LEVEL_MINI_GAME_OUT_OF_MOVES_USE_HINT_COUNT,
        PayFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT),
        CountsAsHint = true,
        Give = (level, id) => level.RaiseMiniGameMoves(id),
    };

    public static readonly PaidHelp HiddenGameHint = new()
    {
        Part = HelpedPart.HiddenGame,
        Confirmation = ConfirmationMode.UnlessSwitchedOff,
        GoldPriceID = DeductGoldCoinCountID.HIDDEN_GAME_HINT,
        GoldQuestion = PopUpPageID.HIDDEN_GAME_HINT,
        Counter = StorePageID.Hint,
        CounterPrice = Price.LEVEL_HIDDEN_GAME_HINT_COUNT,
        PayFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_HIDDEN_GAME_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT,
        CountsAsHint = true,
        Give = (level, id) => level.RaiseHiddenGameHint(id),
    };

    public static readonly PaidHelp HiddenGameSkip = new()
    {
        Part = HelpedPart.HiddenGame,
        Confirmation = ConfirmationMode.Always,
        GoldPriceID = DeductGoldCoinCountID.HIDDEN_GAME_SKIP,
        GoldQuestion = PopUpPageID.HIDDEN_GAME_SKIP,
        Counter = StorePageID.Skip,
        CounterPrice = Price.LEVEL_HIDDEN_GAME_SKIP_COUNT,
        PayFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP,
        MissingSkips = (DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP_NEED_SKIP),
        PaidFlags = data => data.HiddenGameSkip,
        Give = (level, id) => level.RaiseHiddenGameSkip(id),
        ReportPaid = UtilityClass.AnalyticsLevelHiddenGameSkipEvent,
    };
}
