using Engine;

namespace Korb_Mirel;

/// <summary>Coins on their way between the purse and a harbour. The purse has changed already; the harbour is still to be told.</summary>
[Savable]
public sealed class OwedCoins
{
    public string Harbour = "";
    public OwedKind What;
    public string Id = ""; // Of the document.
    public string To = "";
    public string Type = ""; // Of money.
    public int Value;
    public string Wish = ""; // That a present grants.
}

public enum OwedKind
{
    /// <summary>A present to a friend.</summary>
    Gift,

    /// <summary>A present that was taken.</summary>
    Taken,

    /// <summary>Wins in challenges that were paid out.</summary>
    Wins,

    /// <summary>Coins for invitations that were paid out.</summary>
    Invitations,

    /// <summary>How a received challenge went; its type is the status.</summary>
    Result,

    /// <summary>A received challenge with which the player is done, and what it has brought.</summary>
    Over,
}
