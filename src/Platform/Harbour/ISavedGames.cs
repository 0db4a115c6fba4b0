namespace Platform;

/// <summary>Copies of the player's records at a harbour, for another machine or a new start.</summary>
public interface ISavedGames
{
    /// <returns>Empty if there is none, null if nobody answers.</returns>
    Task<byte[]?> Read(string name);

    Task<bool> Write(string name, byte[] bytes);

    Task<bool> Delete(string name);
}
