namespace Platform;

/// <summary>Push notifications from other players. Those that are sent while this player isn't in the game wait on the server that players share.</summary>
public interface IPushes
{
    event Action<Push>? Received;

    /// <summary>Returns the token that registers this game for notifications, to be sent to the server on which players meet. Never empty.</summary>
    Task<string> Token();
}

/// <summary>A push notification from another player.</summary>
/// <param name="Type">The kind of notification, such as "Chat". The game has the texts for each.</param>
/// <param name="From">The sender's name.</param>
/// <param name="HasWaited">Whether it was sent while the player was away.</param>
/// <param name="Sender">The sender's id; empty if the server runs an older version.</param>
public sealed record Push(string Type, string From, bool HasWaited, string Sender);
