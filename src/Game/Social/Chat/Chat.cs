using System.Globalization;
using Platform;

namespace Korb_Mirel;

/// <summary>The conversation of the player with one friend.</summary>
/// <param name="id">The chat's id, from <see cref="ChatManager.GetChatId"/>.</param>
public sealed class Chat(HarbourPlayer friend, string id)
{
    private const int MaxMessageSize = 1000;

    private NewContainer? _history;

    public HarbourPlayer Friend { get; set; } = friend;

    /// <summary>Whether the two players aren't friends any more. The server then refuses their messages.</summary>
    public bool IsOver => !QuorUserProfileData.PlayerFriends.ContainsKey(Friend.Id);

    /// <summary>
    /// Whether the friend has deleted their account on this server. The friendship is then over, too. Only known once the chat page has shown the ended chat.
    /// </summary>
    public bool IsFriendDeleted { get; set; }

    /// <summary>The list with the chat's messages: its path on the server, as <see cref="IDocuments"/> takes it.</summary>
    public string Path => $"QuorChat/{id}/messages";

    /// <summary>All messages of the chat, as they are saved on this machine. Read from the file at first use.</summary>
    public NewContainer History => _history ??= new NewContainer(id);

    /// <summary>How many messages from the friend the player hasn't seen.</summary>
    public int Unseen { get; set; }

    /// <summary>The text that the player has begun to write. While the chat is on the screen, the input field has it instead.</summary>
    public string Draft { get; set; } = "";

    /// <summary>
    /// Returns as much of the beginning of a text as the server accepts in one message. That is all of it, except for very long texts. Many letters of Hindi and
    /// Thai take the room of several Latin ones, and emoji that of four or more.
    /// </summary>
    public static string FirstPart(string text)
    {
        int end = 0;
        for (int size = 0; end < text.Length;)
        {
            string letter = StringInfo.GetNextTextElement(text, end);
            size += letter.Length + letter.Count(char.IsSurrogate); // Surrogates take twice the bytes of other characters.
            if (size > MaxMessageSize)
                break;
            end += letter.Length;
        }

        if (end == 0 || end == text.Length)
            return text;
        int space = text.LastIndexOf(' ', end);
        return text[..(space > 0 ? space : end)];
    }

    /// <summary>Puts a message that couldn't be sent before the draft, and returns both as the new draft.</summary>
    public static string PrependToDraft(string message, string draft) => $"{message} {draft}".TrimEnd();

    /// <summary>
    /// Removes a message from the beginning of the draft, because it has arrived after all. A draft that doesn't begin with it is returned as it is.
    /// </summary>
    public static string RemoveFromDraft(string message, string draft) =>
        $"{draft} ".StartsWith($"{message} ", StringComparison.Ordinal) ? draft[message.Length..].TrimStart() : draft;

    /// <summary>Whether a message is being sent. Send the next one only after that, so that all arrive once and in their order.</summary>
    public bool IsSending { get; set; }

    /// <summary>Id and text of the last message if it was sent and got no answer, so that it may have arrived or not. Both are null otherwise.</summary>
    public (string Id, string Text) Unconfirmed { get; set; }

    /// <summary>The messages that are still on the server, which keeps each one until both players have seen it.</summary>
    public IReadOnlyList<Document> Documents { get; set; } = [];

    /// <summary>The ids of messages that are being marked as seen on the server at this moment.</summary>
    public HashSet<string> BeingMarked { get; } = [];
}
