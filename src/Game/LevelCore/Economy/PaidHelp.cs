using Korb_Mirel;

namespace Quor_Common;

/// <summary>Whether a dialog asks the player before a help is paid for.</summary>
internal enum ConfirmationMode
{
    Never,

    /// <summary>Asks unless the player has switched these questions off.</summary>
    UnlessSwitchedOff,

    /// <summary>Asks also while a pass makes the help free, but not again once it was paid for.</summary>
    Always,
}

/// <summary>What in a level a help is for. Puzzles, locks ("solvings"), mini-games and hidden-object games each have their own ids, counted from 1.</summary>
internal enum HelpedPart
{
    Level,
    Puzzle,
    Solving,
    MiniGame,
    HiddenGame,
}

/// <summary>
/// One kind of help that a level sells, such as the skip of a puzzle: its prices, its dialogs and its effect. PaidHelp.All.cs lists all kinds.
/// </summary>
internal sealed partial class PaidHelp
{
    public required HelpedPart Part { get; init; }
    public ConfirmationMode Confirmation { get; init; }

    /// <summary>
    /// Whether this help always tells the whole solution, though players may expect less. A dialog then asks even during a pass, unless such questions are
    /// switched off. The level's hint only does so for locks and puzzles in close-ups.
    /// </summary>
    public bool TellsSolution { get; init; }

    // Used when helps are paid for in gold.
    public required DeductGoldCoinCountID GoldPriceID { get; init; }

    /// <summary>
    /// Whether the usual price of this help is added to the gold that the player has spent on help in the level. The more that is, the more gold they can get
    /// back at the level's end.
    /// </summary>
    public bool CountsAsSpent { get; init; } = true;

    public PopUpPageID GoldQuestion { get; init; }

    // Used when helps are paid for in hints, skips or walkthroughs: Counter says in which of them, CounterPrice in how many.
    public required StorePageID Counter { get; init; }
    public required int CounterPrice { get; init; }
    public required Func<QuorDataManager, bool> PayFromCounter { get; init; }
    public PopPageID CounterQuestion { get; init; }

    /// <summary>
    /// For helps that are skips: <c>Skip</c> is the id of the price in skips, <c>Dialog</c> opens if the player has some, but too few, and tells how many are
    /// missing. Null for other helps.
    /// </summary>
    public (DeductSkipCountID Skip, PopPageID Dialog)? MissingSkips { get; init; }

    /// <summary>
    /// Returns the saved array that tells for which puzzles this help was paid: a text for each level, in which each puzzle has a character, <c>0</c> if it
    /// wasn't paid. There the help is free from then on. <see cref="QuorDataManager.IsPaid"/> reads the array, <see cref="QuorDataManager.MarkPaid"/> changes
    /// it. Null if the help is paid for each time.
    /// </summary>
    public Func<QuorGameData, string[]>? PaidFlags { get; init; }

    /// <summary>
    /// The dialog that offers the help while it costs nothing, because it was paid for before or a pass is running: <c>Gold</c> if helps are usually paid for
    /// in gold (<see cref="BaseQuorCommonClass.UseOnlyCoins"/>), otherwise <c>Counter</c>. Null if the help is then given without a question.
    /// </summary>
    public (PopUpPageID Gold, PopPageID Counter)? PaidQuestion { get; init; }

    /// <summary>
    /// Whether the level counts a used hint each time that this help is given, even for free. The more it has counted, the more gold the player can get back at
    /// its end. Only matters when helps are paid for in hints, skips or walkthroughs, not in gold.
    /// </summary>
    public bool CountsAsHint { get; init; }

    /// <summary>
    /// Whether the level counts a used hint each time that this help is paid for. With <see cref="CountsAsHint"/>, that makes two. Only matters when helps are
    /// paid for in hints, skips or walkthroughs, not in gold.
    /// </summary>
    public bool CountsAsHintWhenPaid { get; init; }

    /// <summary>
    /// Tells the level to carry out the help. The number is the id of the puzzle, lock, mini-game or hidden-object game; 0 if the help is for the level itself.
    /// </summary>
    public required Action<QuorGameManager, int> Give { get; init; }

    /// <summary>
    /// Reports a purchase to the statistics. Its arguments: chapter (see <see cref="EnumLevelCategory"/>), level within the chapter from 1, id of the puzzle.
    /// Null: no report.
    /// </summary>
    public Action<int, int, int>? ReportPaid { get; init; }

    /// <summary>
    /// Reports a purchase to the statistics, too, but only if it was paid for in gold. Its arguments: the level's number, counted from 1 through all chapters,
    /// and the id of the puzzle. Null: no report.
    /// </summary>
    public Action<int, int>? ReportPaidInGold { get; init; }
}
