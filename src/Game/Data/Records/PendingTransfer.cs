using Engine;

namespace Korb_Mirel;

/// <summary>A payment or a challenge result of which the server must still be told. The purse has changed already.</summary>
[Savable]
public sealed class PendingTransfer
{
    public string Harbour = ""; // Id of the harbour that must be told.
    public TransferKind What;
    public string Id = ""; // Of the present or challenge.
    public string To = ""; // Id of the friend who gets a present. Otherwise the player's own.
    public string Type = ""; // Kind of money. For a result: how the challenge went.
    public int Value;
    public string Wish = ""; // Id of the wish that a present grants.
}

/// <summary>What the server must be told.</summary>
public enum TransferKind
{
    /// <summary>The player has sent a present to a friend.</summary>
    Gift,

    /// <summary>The player has taken a present.</summary>
    Taken,

    /// <summary>The player was paid for challenges that friends have lost.</summary>
    Wins,

    /// <summary>The player was paid for invitations.</summary>
    Invitations,

    /// <summary>The player has won, lost, left or declined a received challenge.</summary>
    Result,

    /// <summary>A received challenge is to be removed. If the player has won it, the reward was paid.</summary>
    Over,
}
