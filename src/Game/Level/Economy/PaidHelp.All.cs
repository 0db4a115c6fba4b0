using Korb_Mirel;
using Zeph;
using Price = Quor_Common.BaseQuorCommonClass;

namespace Quor_Common;

internal sealed partial class PaidHelp
{
    public static readonly PaidHelp LevelHint = new()
    {
        Part = HelpedPart.Level,
        Asks = Asking.IfWished,
        Gold = DeductGoldCoinCountID.LEVEL_HINT,
        Question = PopUpPageID.LEVEL_HINT,
        Counter = StorePageID.Hint,
        Count = Price.LEVEL_HINT_COUNT,
        TakeFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_HINT,
        CountsAsHint = true,
        Give = (level, _) => level.RaiseLevelHint(),
    };

    public static readonly PaidHelp PuzzleSkip = new()
    {
        Part = HelpedPart.Puzzle,
        Asks = Asking.Always,
        Gold = DeductGoldCoinCountID.PUZZLE_SKIP,
        Question = PopUpPageID.PUZZLE_SKIP,
        Counter = StorePageID.Skip,
        Count = Price.LEVEL_PUZZLE_SKIP_COUNT,
        TakeFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_PUZZLE_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP,
        Missing = (DeductSkipCountID.SHOW_PUZZLE_SKIP, PopPageID.CONFIRMATION_PANEL_PUZZLE_SKIP_NEED_SKIP),
        Marks = data => data.PuzzleSkip,
        Give = (level, id) => level.RaisePuzzleSkip(id),
        TellPaid = UtilityClass.AnalyticsLevelPuzzleSkipEvent,
        TellPaidInGold = UtilityClass.AnalyticsPuzzleSkip,
    };

    public static readonly PaidHelp PuzzleHint = new()
    {
        Part = HelpedPart.Puzzle,
        Asks = Asking.IfWished,
        Gold = DeductGoldCoinCountID.PUZZLE_HINT,
        Question = PopUpPageID.PUZZLE_HINT,
        Counter = StorePageID.Hint,
        Count = Price.LEVEL_PUZZLE_HINT_COUNT,
        TakeFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_PUZZLE_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_PUZZLE_PAID_HINT,
        Marks = data => data.PuzzlePaidHint,
        CountsAsHintWhenPaid = true,
        Give = (level, id) => level.RaisePuzzlePaidHint(id),
        TellPaid = UtilityClass.AnalyticsLevelPuzzlePaidHintEvent,
    };

    public static readonly PaidHelp PuzzleVideo = new()
    {
        Part = HelpedPart.Puzzle,
        Asks = Asking.Always,
        Gold = DeductGoldCoinCountID.PUZZLE_VIDEO,
        Question = PopUpPageID.PUZZLE_VIDEO_PAY,
        Counter = StorePageID.Video,
        Count = Price.LEVEL_PUZZLE_VIDEO_COUNT,
        TakeFromCounter = purse => purse.DeductVideoCount(DeductVideoCountID.SHOW_PUZZLE_VIDEO),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO_PAY,
        PaidQuestion = (PopUpPageID.PUZZLE_VIDEO_PAID, PopPageID.CONFIRMATION_PANEL_PUZZLE_VIDEO),
        Marks = data => data.PuzzleVideo,
        Give = (level, id) => level.RaisePuzzleVideo(id),
        TellPaid = UtilityClass.AnalyticsLevelPuzzleVideoEvent,
        TellPaidInGold = UtilityClass.AnalyticsPuzzleVideo,
    };

    public static readonly PaidHelp PuzzleMoves = new()
    {
        Part = HelpedPart.Puzzle,
        Gold = DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS,
        Counter = StorePageID.Hint,
        Count = Price.LEVEL_PUZZLE_OUT_OF_MOVES_USE_HINT_COUNT,
        TakeFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_PUZZLE_OUT_OF_MOVES_USE_HINT),
        CountsAsHint = true,
        Give = (level, id) => level.RaisePuzzleMoves(id),
    };

    /// <summary>Playing against the clock costs the same, and isn't counted as help.</summary>
    public static readonly PaidHelp PuzzleChallenge = new()
    {
        Part = HelpedPart.Puzzle,
        Gold = DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS,
        IsCounted = false,
        Counter = StorePageID.Coin,
        Count = Price.LEVEL_PUZZLE_OUT_OF_MOVES_USE_GOLD_COIN_COUNT,
        TakeFromCounter = purse => purse.DeductGoldCoinCount(DeductGoldCoinCountID.PUZZLE_OUT_OF_MOVES_USE_COINS),
        Give = (level, id) => level.RaisePuzzleChallenge(id),
    };

    public static readonly PaidHelp SolvingSkip = new()
    {
        Part = HelpedPart.Solving,
        Asks = Asking.Always,
        Gold = DeductGoldCoinCountID.SOLVING_SKIP,
        Question = PopUpPageID.SOLVING_SKIP,
        Counter = StorePageID.Skip,
        Count = Price.LEVEL_SOLVING_SKIP_COUNT,
        TakeFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_SOLVING_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP,
        Missing = (DeductSkipCountID.SHOW_SOLVING_SKIP, PopPageID.CONFIRMATION_PANEL_SOLVING_SKIP_NEED_SKIP),
        Marks = data => data.SolvingSkip,
        Give = (level, id) => level.RaiseSolvingSkip(id),
        TellPaid = UtilityClass.AnalyticsLevelSolvingSkipEvent,
    };

    public static readonly PaidHelp MiniGameHint = new()
    {
        Part = HelpedPart.MiniGame,
        Asks = Asking.Always,
        Gold = DeductGoldCoinCountID.MINI_GAME_HINT,
        Question = PopUpPageID.MINI_GAME_HINT,
        Counter = StorePageID.Hint,
        Count = Price.LEVEL_MINI_GAME_HINT_COUNT,
        TakeFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_MINI_GAME_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_MINI_GAME_PAID_HINT,
        Marks = data => data.MiniGamePaidHint,
        CountsAsHint = true,
        CountsAsHintWhenPaid = true,
        Give = (level, id) => level.RaiseMiniGamePaidHint(id),
        TellPaid = UtilityClass.AnalyticsLevelMiniGamePaidHintEvent,
    };

    public static readonly PaidHelp MiniGameSkip = new()
    {
        Part = HelpedPart.MiniGame,
        Asks = Asking.Always,
        Gold = DeductGoldCoinCountID.MINI_GAME_SKIP,
        Question = PopUpPageID.MINI_GAME_SKIP,
        Counter = StorePageID.Skip,
        Count = Price.LEVEL_MINI_GAME_SKIP_COUNT,
        TakeFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_MINI_GAME_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP,
        Missing = (DeductSkipCountID.SHOW_MINI_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_MINI_GAME_SKIP_NEED_SKIP),
        Marks = data => data.MiniGameSkip,
        Give = (level, id) => level.RaiseMiniGameSkip(id),
        TellPaid = UtilityClass.AnalyticsLevelMiniGameSkipEvent,
    };

    public static readonly PaidHelp MiniGameMoves = new()
    {
        Part = HelpedPart.MiniGame,
        Gold = DeductGoldCoinCountID.MINI_GAME_OUT_OF_MOVES_USE_COINS,
        Counter = StorePageID.Hint,
        Count = Price.LEVEL_MINI_GAME_OUT_OF_MOVES_USE_HINT_COUNT,
        TakeFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_MINI_GAME_OUT_OF_MOVES_USE_HINT),
        CountsAsHint = true,
        Give = (level, id) => level.RaiseMiniGameMoves(id),
    };

    public static readonly PaidHelp HiddenGameHint = new()
    {
        Part = HelpedPart.HiddenGame,
        Asks = Asking.IfWished,
        Gold = DeductGoldCoinCountID.HIDDEN_GAME_HINT,
        Question = PopUpPageID.HIDDEN_GAME_HINT,
        Counter = StorePageID.Hint,
        Count = Price.LEVEL_HIDDEN_GAME_HINT_COUNT,
        TakeFromCounter = purse => purse.DeductHintCount(DeductHintCountID.SHOW_HIDDEN_GAME_HINT),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_HINT,
        CountsAsHint = true,
        Give = (level, id) => level.RaiseHiddenGameHint(id),
    };

    public static readonly PaidHelp HiddenGameSkip = new()
    {
        Part = HelpedPart.HiddenGame,
        Asks = Asking.Always,
        Gold = DeductGoldCoinCountID.HIDDEN_GAME_SKIP,
        Question = PopUpPageID.HIDDEN_GAME_SKIP,
        Counter = StorePageID.Skip,
        Count = Price.LEVEL_HIDDEN_GAME_SKIP_COUNT,
        TakeFromCounter = purse => purse.DeductSkipCount(DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP),
        CounterQuestion = PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP,
        Missing = (DeductSkipCountID.SHOW_HIDDEN_GAME_SKIP, PopPageID.CONFIRMATION_PANEL_HIDDEN_GAME_SKIP_NEED_SKIP),
        Marks = data => data.HiddenGameSkip,
        Give = (level, id) => level.RaiseHiddenGameSkip(id),
        TellPaid = UtilityClass.AnalyticsLevelHiddenGameSkipEvent,
    };
}
