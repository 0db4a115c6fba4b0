namespace Platform;

/// <summary>Short notices from other players, which wait while the player is away.</summary>
public interface IPushes
{
    event Action<Push>? Received;

    /// <summary>With it, the harbour is told that this player takes notices.</summary>
    Task<string> Token();
}

/// <param name="From">The sender's name, which is other people's words.</param>
/// <param name="HasWaited">It was sent while the player was away.</param>
/// <param name="Sender">Their id; empty if the harbour is an older one.</param>
public sealed record Push(string Type, string From, bool HasWaited, string Sender);
