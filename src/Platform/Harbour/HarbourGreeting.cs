namespace Platform;

/// <summary>How a harbour answers to /hello. Only then is it told who calls.</summary>
/// <param name="Id">Each has its own, and gets another key from the player.</param>
public sealed record HarbourGreeting(string Id, int Version)
{
    public const string Page = "/hello";

    /// <summary>The header in which a player's key is sent.</summary>
    public const string KeyHeader = "X-Key";

    /// <summary>Games and harbours of another one don't understand each other.</summary>
    public const int CurrentVersion = 1;

    public const int Port = 7160;
}
