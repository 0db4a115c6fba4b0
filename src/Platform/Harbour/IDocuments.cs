namespace Platform;

/// <summary>Small records that players leave for each other at a harbour, in lists that are called by a path.</summary>
public interface IDocuments
{
    /// <param name="order">The field to sort by.</param>
    /// <returns>Null if nobody answers.</returns>
    Task<IReadOnlyList<Document>?> Read(string path, string? order = null);

    /// <param name="id">Made by the caller, <see cref="Document.NewId"/>: sent again after a lost answer, it makes no second one.</param>
    Task<WriteResult> Put(string path, string id, IReadOnlyDictionary<string, object?> fields);

    Task<WriteResult> Change(string path, string id, string field, object? value);

    Task<WriteResult> Remove(string path, string id);

    /// <summary>Tells the whole list at once, also when it is empty, and after each change.</summary>
    /// <returns>Dispose it to hear no more.</returns>
    IDisposable Listen(string path, Action<IReadOnlyList<Document>> snapshot, string? order = null);
}

/// <param name="Fields">Texts, numbers (double), yes or no, times (DateTime), and null.</param>
public sealed record Document(string Id, IReadOnlyDictionary<string, object?> Fields)
{
    public const int IdLength = 20;

    public static string NewId() => System.Security.Cryptography.RandomNumberGenerator.GetString("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", IdLength);
}

public enum WriteResult
{
    Done,
    Refused,
    NoAnswer,
}
