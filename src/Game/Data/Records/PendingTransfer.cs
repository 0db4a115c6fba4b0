using Engine;

namespace Korb_Mirel;

/// <summary>A payment or the result of a challenge of which the server must still be told. The player's coins, keys and stars have changed already.</summary>
[Savable]
public sealed class PendingTransfer
{
    public string Harbour = ""; // Id of the server that must be told: the player may have joined another one since.
    public TransferKind What;
    public string Id = ""; // Of the present or challenge. For TransferKind.Wins: a new one, by which the server recognises a repeated message.
    public string To = ""; // For a present, the id of the friend who gets it; otherwise the player's own id.
    public string Type = ""; // What was paid: PlayerTransfers.GoldCoin, SilverCoin or Key. For TransferKind.Result: how the challenge went.
    public int Value;
    public string Wish = ""; // Id of the friend's request that a present fulfils; empty if there is none.
}

/// <summary>What a <see cref="PendingTransfer"/> tells the server.</summary>
public enum TransferKind
{
    /// <summary>The player has sent a present to a friend.</summary>
    Gift,

    /// <summary>The player has taken a friend's present.</summary>
    Taken,

    /// <summary>The player has got the reward for challenges that friends have lost.</summary>
    Wins,

    /// <summary>The player has got the gold for invited friends, so the server must not offer it again.</summary>
    Invitations,

    /// <summary>The player has won, lost, left or declined a friend's challenge.</summary>
    Result,

    /// <summary>The player is done with a friend's challenge, so the server is to delete it. If they have won, their reward is paid or promised.</summary>
    Over,

    /// <summary>
    /// The player has got coins that another computer of theirs had got before, and has already spent some. <see cref="PendingTransfer.Value"/> is still to be
    /// taken back. The server isn't told.
    /// </summary>
    Debt,
}
