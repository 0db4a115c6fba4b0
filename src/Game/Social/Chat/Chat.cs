using Platform;

namespace Korb_Mirel;

/// <summary>The conversation of the player with one friend.</summary>
public sealed class Chat(HarbourPlayer friend, string id)
{
    private NewContainer? _history;

    public HarbourPlayer Friend => friend;

    /// <summary>Whether the two players aren't friends any more. The harbour then refuses their messages.</summary>
    public bool IsOver => !QuorUserProfileData.PlayerFriends.ContainsKey(friend.Id);

    /// <summary>The path of the messages at the harbour.</summary>
    public string Path => $"QuorChat/{id}/messages";

    /// <summary>All messages, as they are saved in this game. Read from the file at first use.</summary>
    public NewContainer History => _history ??= new NewContainer(id);

    /// <summary>How many messages of the friend the player hasn't seen.</summary>
    public int Unseen { get; set; }

    /// <summary>The text that the player has begun to write. While the chat is on the screen, the input field has it instead.</summary>
    public string Draft { get; set; } = "";

    /// <summary>Returns a draft that begins with a message that couldn't be sent, followed by what was written since.</summary>
    public static string PrependToDraft(string sent, string since) => $"{sent} {since}".TrimEnd();

    /// <summary>Returns the draft without a message at its beginning, because that has arrived after all.</summary>
    public static string RemoveFromDraft(string sent, string draft) => $"{draft} ".StartsWith($"{sent} ", StringComparison.Ordinal) ? draft[sent.Length..].TrimStart() : draft;

    /// <summary>The last message that was sent and got no answer, so that it may have arrived or not.</summary>
    public (string Id, string Text) Unconfirmed { get; set; }

    /// <summary>The messages that are still at the harbour, which keeps each until both players have seen it.</summary>
    public IReadOnlyList<Document> Documents { get; set; } = [];

    /// <summary>The ids of messages that are just being marked as seen at the harbour.</summary>
    public HashSet<string> BeingMarked { get; } = [];
}
