namespace Platform;

/// <summary>Copies of the player's saved game on the server that players share, for another machine or a new installation.</summary>
public interface ISavedGames
{
    /// <returns>Empty if there is no copy; null if the request has failed.</returns>
    Task<byte[]?> Read(string name);

    Task<bool> Write(string name, byte[] bytes);

    Task<bool> Delete(string name);
}
