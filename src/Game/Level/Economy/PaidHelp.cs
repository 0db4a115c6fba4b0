using Korb_Mirel;

namespace Quor_Common;

/// <summary>When the player is asked before paying.</summary>
internal enum Asking
{
    Never,

    /// <summary>Unless the player has switched these questions off.</summary>
    IfWished,
    Always,
}

/// <summary>What helps belong to. Each kind has its own ids.</summary>
internal enum HelpedPart
{
    Level,
    Puzzle,
    Solving,
    MiniGame,
    HiddenGame,
}

/// <summary>One kind of help that a level sells: what it costs, how it is asked for, and what is remembered. The list is in PaidHelp.All.cs.</summary>
internal sealed partial class PaidHelp
{
    public required HelpedPart Part { get; init; }
    public Asking Asks { get; init; }

    // In gold.
    public required DeductGoldCoinCountID Gold { get; init; }

    /// <summary>Counts as help that the player needed.</summary>
    public bool IsCounted { get; init; } = true;

    public PopUpPageID Question { get; init; }

    // In hints, skips or films.
    public required StorePageID Counter { get; init; }
    public required int Count { get; init; }
    public required Func<QuorDataManager, bool> TakeFromCounter { get; init; }
    public PopPageID CounterQuestion { get; init; }

    /// <summary>Tells how many skips are missing, if there is such a dialog.</summary>
    public (DeductSkipCountID Skip, PopPageID Dialog)? Missing { get; init; }

    /// <summary>Where it is kept that this was paid for; it is free from then on.</summary>
    public Func<QuorGameData, string[]>? Marks { get; init; }

    /// <summary>Paid films are offered again by a question of their own.</summary>
    public (PopUpPageID Gold, PopPageID Counter)? PaidQuestion { get; init; }

    public bool CountsAsHint { get; init; }
    public bool CountsAsHintWhenPaid { get; init; }

    public required Action<QuorGameManager, int> Give { get; init; }

    /// <summary>For the statistics: chapter, level in the chapter, id.</summary>
    public Action<int, int, int>? TellPaid { get; init; }

    /// <summary>The same with the level's number through all chapters; only for gold.</summary>
    public Action<int, int>? TellPaidInGold { get; init; }
}
