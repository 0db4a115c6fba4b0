namespace Engine;

/// <summary>Messages for the developers. Never put a secret or a player's words in one.</summary>
public static class Log
{
    /// <summary>Where messages go; tests and tools may listen instead.</summary>
    public static Action<string> Write { get; set; } = Console.Error.WriteLine;
}
