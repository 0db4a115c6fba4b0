using System.Net.WebSockets;
using Engine;

namespace Platform;

/// <summary>
/// The way to the game's servers: the own one, which is always there, and the harbour, where players meet. That is the own one too, until
/// the player joins somebody else's. All answers come on the game's thread, and trouble is an answer, too.
/// </summary>
public interface IHarbour
{
    HarbourState State { get; }

    /// <summary>While the state is <see cref="HarbourState.Away"/>: the host is there, and has no place left.</summary>
    bool IsFull { get; }

    /// <summary>Where time, place and content come from, such as "http://127.0.0.1:40123"; empty if this game has no server.</summary>
    string Own { get; }

    /// <summary>Where players meet, in the same form.</summary>
    string Address { get; }

    /// <summary>The same place as other machines reach it, for links.</summary>
    string AddressForOthers { get; }

    /// <summary>Tells the harbour from others, wherever it is reached. Empty until it has answered.</summary>
    string Id { get; }

    /// <summary>Goes into this player's invitations: whoever brings it there may be a friend at once. Empty until the harbour has answered.</summary>
    string Invitation { get; }

    event Action? Changed;

    /// <summary>Lets others come here until <see cref="Close"/>.</summary>
    /// <param name="forGood">After each start, too. What was opened for good before stays so.</param>
    /// <returns>What others can type to come; empty if there is no way to here.</returns>
    Task<string[]> Open(bool forGood = true);

    /// <returns>What others can type to come; empty while they can't. Asking opens nothing.</returns>
    Task<string[]> Numbers();

    Task Close();

    /// <summary>Goes to another harbour, and closes the own one to others.</summary>
    /// <param name="address">As people type it: "192.168.0.12".</param>
    Task<JoinResult> Join(string address);

    /// <summary>Goes home.</summary>
    Task Leave();

    /// <param name="form">Fields to send; none only asks.</param>
    /// <returns>In any case a reply. Whether it is good tells whether there was an answer in time.</returns>
    Task<WebReply> Ask(string address, IEnumerable<KeyValuePair<string, string>>? form, CancellationToken token);

    /// <summary>Sends bytes as they are, for what isn't a form.</summary>
    /// <param name="method">Such as "PUT".</param>
    /// <param name="path">Within the harbour, with its slash.</param>
    Task<WebReply> Send(string method, string path, byte[]? body, CancellationToken token);

    /// <summary>Opens a line on which both sides can speak at any time. Null if nobody answers.</summary>
    Task<WebSocket?> Connect(string path);
}

public enum HarbourState
{
    /// <summary>Nobody else can come.</summary>
    Alone,

    /// <summary>Others can come.</summary>
    Open,

    /// <summary>The player is somebody's guest.</summary>
    Joined,

    /// <summary>A guest whose host doesn't answer.</summary>
    Away,
}

public enum JoinResult
{
    Welcome,
    NoAnswer,

    /// <summary>Something else answers there.</summary>
    NoHarbour,

    /// <summary>It has no place left.</summary>
    Full,

    OtherVersion,

    /// <summary>It is the player's own: going there would put out its lamp.</summary>
    Own,
}
