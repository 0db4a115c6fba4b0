using Korb_Mirel;

namespace Quor_Common;

/// <summary>Whether a dialog asks the player before a help is paid for.</summary>
internal enum ConfirmationMode
{
    Never,

    /// <summary>Asks unless the player has switched these questions off.</summary>
    UnlessSwitchedOff,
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
    /// The dialog that tells how many skips the player lacks, and the price that they can't pay (<c>Skip</c>). Null for helps that aren't skips.
    /// </summary>
    public (DeductSkipCountID Skip, PopPageID Dialog)? MissingSkips { get; init; }

    /// <summary>
    /// Returns the saved array that tells for which puzzles this help was paid: a text for each level, in which each puzzle has a character, <c>0</c> if it
    /// wasn't paid. There the help is free from then on. <see cref="QuorDataManager.IsPaid"/> reads the array, <see cref="QuorDataManager.MarkPaid"/> changes
    /// it. Null if the help is paid for each time.
    /// </summary>
    public Func<QuorGameData, string[]>? PaidFlags { get; init; }

    /// <summary>
    /// The dialog that offers a help which costs nothing now: <c>Gold</c> if helps are paid for in gold, otherwise <c>Counter</c>. Null if it is given without
    /// a question.
    /// </summary>
    public (PopUpPageID Gold, PopPageID Counter)? PaidQuestion { get; init; }

    /// <summary>
    /// Whether one hint is added to what the player has spent on help in the level each time that this help is given, even for free. Only matters when helps
    /// aren't paid for in gold.
    /// </summary>
    public bool CountsAsHint { get; init; }

    /// <summary>
    /// Whether one hint is added to what the player has spent on help in the level each time that this help is paid for, on top of <see cref="CountsAsHint"/>.
    /// Only matters when helps aren't paid for in gold.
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
    /// Reports a purchase to the statistics in a second form, if it was paid for in gold. Its arguments: level as counted through all chapters, id of the
    /// puzzle. Null: no report.
    /// </summary>
    public Action<int, int>? ReportPaidInGold { get; init; }
}
