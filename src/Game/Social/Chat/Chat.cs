using Platform;

namespace Korb_Mirel;

/// <summary>What the player and one friend say to each other.</summary>
public sealed class Chat(HarbourPlayer friend, string id)
{
    private NewContainer? _history;

    public HarbourPlayer Friend => friend;

    public string Path => $"QuorChat/{id}/messages";

    public NewContainer History => _history ??= new NewContainer(id);

    /// <summary>Messages of the friend that the player hasn't seen.</summary>
    public int Unseen { get; set; }

    /// <summary>What the player was writing, unless it is in the field.</summary>
    public string Draft { get; set; } = "";

    /// <summary>What was sent comes back, and stands before what was written since.</summary>
    public static string Join(string sent, string since) => $"{sent} {since}".TrimEnd();

    /// <summary>Takes it away again: it had arrived.</summary>
    public static string Split(string sent, string draft) => $"{draft} ".StartsWith($"{sent} ", StringComparison.Ordinal) ? draft[sent.Length..].TrimStart() : draft;

    /// <summary>Was sent, and nobody has answered: it may have arrived or not.</summary>
    public (string Id, string Text) Unsure { get; set; }

    /// <summary>What the harbour holds until both have seen it.</summary>
    public IReadOnlyList<Document> Waiting { get; set; } = [];

    /// <summary>Of these, what the harbour is just being told about.</summary>
    public HashSet<string> Marking { get; } = [];
}
