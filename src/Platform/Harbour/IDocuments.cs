namespace Platform;

/// <summary>
/// Documents: small records that players leave for each other on the server that they share, such as gifts and chat messages. They are in lists, which have
/// paths such as "QuorPlayers/PLAYER/Sharing".
/// </summary>
public interface IDocuments
{
    /// <summary>Reads the documents of a list.</summary>
    /// <param name="path">The list's path, such as "QuorPlayers/PLAYER/Sharing", where PLAYER is a player's id.</param>
    /// <param name="order">The field to sort by, the smallest value first; null for the order in which they were sent.</param>
    /// <returns>Null if the request has failed.</returns>
    Task<IReadOnlyList<Document>?> Read(string path, string? order = null);

    /// <summary>Adds a document to a list.</summary>
    /// <param name="path">The list's path, such as "QuorPlayers/PLAYER/Sharing", where PLAYER is a player's id.</param>
    /// <param name="id">A new one from <see cref="Document.NewId"/>. If a request is repeated with the same id, the document isn't added again.</param>
    /// <param name="fields">The content. Values are string, double, bool, DateTime, <see cref="ServerTime"/> or null, or again fields with such values.</param>
    Task<WriteResult> Put(string path, string id, IReadOnlyDictionary<string, object?> fields);

    Task<WriteResult> Change(string path, string id, string field, object? value);

    Task<WriteResult> Remove(string path, string id);

    /// <summary>
    /// Deletes a document that has brought the player coins, such as a present. If the player has several computers, the server lets only the first of them
    /// claim it. Older servers let all of them.
    /// </summary>
    /// <returns><see cref="WriteResult.ClaimedElsewhere"/> if another computer of the player was first.</returns>
    Task<WriteResult> Claim(string path, string id);

    /// <summary>Subscribes to a list.</summary>
    /// <param name="path">The list's path, such as "QuorPlayers/PLAYER/Sharing", where PLAYER is a player's id.</param>
    /// <param name="snapshot">
    /// Called on the game's thread with the whole list: first as it is now, even if it is empty, then after each change. Not called while the server can't be
    /// reached.
    /// </param>
    /// <param name="order">The field to sort by, the smallest value first; null for the order in which they were sent.</param>
    /// <returns>Dispose it to end the subscription.</returns>
    IDisposable Listen(string path, Action<IReadOnlyList<Document>> snapshot, string? order = null);
}

/// <summary>One record in a list of documents.</summary>
/// <param name="Fields">Values are string, double, bool, DateTime or null, or again fields with such values.</param>
public sealed record Document(string Id, IReadOnlyDictionary<string, object?> Fields)
{
    public const int IdLength = 20;

    /// <summary>The server's answer to a claim if another computer of the player was first. Older games ignore the answer's text.</summary>
    public const string ClaimedElsewhere = "claimed elsewhere";

    public static string NewId() =>
        System.Security.Cryptography.RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", IdLength);
}

public enum WriteResult
{
    Done,
    Refused,
    NoAnswer,

    /// <summary>Only for <see cref="IDocuments.Claim"/>: another computer of the player has claimed the document before.</summary>
    ClaimedElsewhere,
}
