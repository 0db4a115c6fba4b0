namespace Engine;

/// <summary>Messages for developers. They must never hold a secret, or anything that a player has written.</summary>
public static class Log
{
    /// <summary>Writes a message to the terminal. Tests and tools can set another method.</summary>
    public static Action<string> Write { get; set; } = Console.Error.WriteLine;
}
