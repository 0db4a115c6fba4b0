using System.Net.WebSockets;
using Engine;

namespace Platform;

/// <summary>
/// Connects the game to its two servers: the one that runs in this game, and the one on which players meet (the harbour). Until the player joins another
/// player's server, both are the same. Answers come on the game's thread, and failures are results, not exceptions.
/// </summary>
public interface IHarbour
{
    HarbourState State { get; }

    /// <summary>
    /// Whether the joined server has refused the last request because it has no free connection. The state is then <see cref="HarbourState.Away"/>.
    /// </summary>
    bool IsFull { get; }

    /// <summary>Whether <see cref="Open"/> has failed because another program serves the same data, such as a second window of the game.</summary>
    bool IsInUse { get; }

    /// <summary>
    /// The address of the server in this game, which gives time, location and levels, such as "http://127.0.0.1:40123". Empty if there is none.
    /// </summary>
    string OwnServer { get; }

    /// <summary>
    /// The address of the server on which players meet, such as "http://192.168.0.12:7160": the one that the player has joined, or else
    /// <see cref="OwnServer"/>.
    /// </summary>
    string Address { get; }

    /// <summary>Like <see cref="Address"/>, but for links that are sent to other players, since that address may work on this machine only.</summary>
    string AddressForOthers { get; }

    /// <summary>The id of the server on which players meet. It stays the same when the address changes. Empty until the server has answered.</summary>
    string Id { get; }

    /// <summary>
    /// The token to put into this player's invitations. Whoever has it can become the player's friend without a friend request. Empty until the server on which
    /// players meet has answered.
    /// </summary>
    string Invitation { get; }

    /// <summary>
    /// How many requests the server on which players meet has refused because it doesn't know the player. It grows when the player's account was deleted on
    /// another machine.
    /// </summary>
    int Refusals { get; }

    /// <summary>Raised on the game's thread when <see cref="State"/> or <see cref="Address"/> has changed.</summary>
    event Action? Changed;

    /// <summary>
    /// Opens the server in this game to other players, until <see cref="Close"/>. The player leaves the server that they have joined, if any.
    /// </summary>
    /// <param name="forGood">Whether to open it again at each start of the game. False changes nothing about that if an earlier call has said true.</param>
    /// <returns>
    /// The addresses that other players can type to join; empty if that has failed (see <see cref="IsInUse"/>), or this machine is in no network.
    /// </returns>
    Task<string[]> Open(bool forGood = true);

    /// <returns>The addresses that other players can type to join this game's server; empty while it isn't open to them.</returns>
    Task<string[]> JoinAddresses();

    Task Close();

    /// <summary>
    /// Joins another player's server, and closes the server in this game to others. If joining fails, the player stays on the present server.
    /// </summary>
    /// <param name="address">The server's address as players type it, such as "192.168.0.12".</param>
    Task<JoinResult> Join(string address);

    /// <summary>Leaves a joined server. The player is then on the server in this game again, which isn't open to others.</summary>
    Task Leave();

    /// <summary>Sends a request to any address. Only the server on which players meet gets the player's key with it.</summary>
    /// <param name="form">The fields of a POST request; null for a GET request.</param>
    /// <returns>Never null. <see cref="WebReply.IsGood"/> is false if the server refuses, or doesn't answer in time.</returns>
    Task<WebReply> Ask(string address, IEnumerable<KeyValuePair<string, string>>? form, CancellationToken token);

    /// <summary>Sends a request with any content to the server on which players meet.</summary>
    /// <param name="method">The HTTP method, such as "PUT".</param>
    /// <param name="path">The path on that server, with a slash at its beginning, such as "/boards/levels-completed".</param>
    /// <param name="body">Null for a request without content.</param>
    /// <returns>Never null. <see cref="WebReply.IsGood"/> is false if the server refuses, or doesn't answer in time.</returns>
    Task<WebReply> Send(string method, string path, byte[]? body, CancellationToken token);

    /// <summary>
    /// Opens a WebSocket to a path on the server on which players meet, such as "/live". Null if that has failed, or if the player has joined or left a server
    /// meanwhile.
    /// </summary>
    Task<WebSocket?> Connect(string path);
}

public enum HarbourState
{
    /// <summary>On this game's own server, which isn't open to other players.</summary>
    Alone,

    /// <summary>On this game's own server, which is open to other players.</summary>
    Open,

    /// <summary>On another player's server, which has answered the last request, or wasn't asked yet.</summary>
    Joined,

    /// <summary>On another player's server, which hasn't answered the last request, or is full.</summary>
    Away,
}

public enum JoinResult
{
    /// <summary>The player has joined the server.</summary>
    Welcome,

    NoAnswer,

    /// <summary>What answers at this address isn't a server of this game.</summary>
    NoHarbour,

    /// <summary>The server has no free connection.</summary>
    Full,

    OtherVersion,

    /// <summary>The address leads to this game's own server. Nothing changes, since joining would close it to others.</summary>
    OwnHarbour,

    /// <summary>
    /// The server closed while the player was joining it, probably because its owner was joining the player's. That one is open again, so that the owner can.
    /// </summary>
    BothLeft,
}
