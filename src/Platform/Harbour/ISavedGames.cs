namespace Platform;

/// <summary>
/// Copies of the player's saved files on the server that players share. From there, they come back on another machine or after a new installation. Each has a
/// name.
/// </summary>
public interface ISavedGames
{
    /// <returns>The copy's content. Empty if there is none; null if the request has failed.</returns>
    Task<byte[]?> Read(string name);

    Task<bool> Write(string name, byte[] bytes);

    Task<bool> Delete(string name);
}
