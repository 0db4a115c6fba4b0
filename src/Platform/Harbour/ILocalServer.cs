namespace Platform;

/// <summary>
/// The server within this game. It always gives this game the time, the player's location and levels. While it is open, other players can join it, and meet
/// there.
/// </summary>
public interface ILocalServer
{
    /// <summary>The address that only this machine can reach, such as "http://127.0.0.1:40123".</summary>
    string Address { get; }

    /// <summary>Whether <see cref="Open"/> has failed because another program serves the same data, such as a second window of the game.</summary>
    bool IsInUse { get; }

    /// <summary>Opens the server to other machines.</summary>
    /// <returns>
    /// The addresses that other players can type to join; empty if that has failed (see <see cref="IsInUse"/>), or this machine is in no network.
    /// </returns>
    Task<string[]> Open();

    /// <returns>The addresses that other players can type to join; empty while the server isn't open to them.</returns>
    Task<string[]> JoinAddresses();

    /// <summary>Closes the server to other machines. This game can still use it.</summary>
    Task Close();
}
