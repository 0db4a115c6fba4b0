using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// Sends and receives messages in the chats with all friends, whatever page is open. The server keeps each message until both players have saved and seen it,
/// so none is lost while one of them is away.
/// </summary>
public sealed class ChatManager : Component
{
    private const int MaxListeners = 40; // The server allows each player sixty, and other pages need some.
    private const string SeenBy = "seenBy";

    private readonly List<IDisposable> _listeners = [];
    private IDisposable? _selectedListener;

    /// <summary>A chat for each friend, and for each player who was a friend earlier in this run of the game.</summary>
    private List<Chat> _chats = [];

    public static ChatManager? Instance { get; private set; }

    public IReadOnlyList<Chat> Chats => _chats;

    /// <summary>The chat that is open on the chat page, or was open last.</summary>
    public Chat? Selected { get; private set; }

    /// <summary>
    /// The id of the friend with whose chat the chat page opens, because the player has tapped their notification; otherwise empty. The page empties this when
    /// it has opened.
    /// </summary>
    public string FriendToOpen { get; set; } = "";

    /// <summary>Whether the chat page is open. The messages of the selected chat then count as seen.</summary>
    public bool InsideChat { get; set; }

    /// <summary>Called when any chat has new messages, or has lost all, even if it isn't the open one. Add to it with +=.</summary>
    public Action<Chat>? LoadCurrentUserMessages;

    /// <summary>Called when the number of unseen messages may have changed.</summary>
    public Action? UpdateUnseenMessages;

    /// <summary>Called when a message has arrived although its sending got no answer. Gets the chat and the message's text.</summary>
    public Action<Chat, string>? DeliveryConfirmed;

    /// <summary>Called when a message couldn't be sent or got no answer. Its text is at the beginning of the chat's draft again.</summary>
    public Action<Chat>? SendFailed;

    private static DataManager Hub => DataManager.Instance;

    private static string PlayerId => Hub.userData.PlayerID;

    /// <summary>The id of the chat between two players: both ids in ordinal order, with "_" between them.</summary>
    public static string GetChatId(string playerId, string otherId) =>
        string.CompareOrdinal(playerId, otherId) < 0 ? $"{playerId}_{otherId}" : $"{otherId}_{playerId}";

    /// <summary>
    /// Adds a chat for each friend who has none yet, and listens for messages in it. Called whenever friends were loaded, since a new friend may write first.
    /// If there are more than forty friends, only the chats used last are listened to.
    /// </summary>
    public void Initialize()
    {
        if (PlayerId == "" || HomeServer.Documents == null)
            return;
        List<Chat> added = [];
        foreach (HarbourPlayer friend in QuorUserProfileData.Friends)
        {
            if (_chats.Find(chat => chat.Friend.Id == friend.Id) is { } known)
                known.Friend = friend; // With the present name and avatar.
            else
                added.Add(new Chat(friend, GetChatId(PlayerId, friend.Id)));
        }

        _chats = [.. _chats, .. added];
        List<string> recent = Hub.chatData.RecentFriends;

        // Friends who aren't in this list come last: their index is -1, which as a uint is the highest number.
        foreach (Chat chat in added.OrderBy(chat => (uint)recent.IndexOf(chat.Friend.Id)).Take(MaxListeners - _listeners.Count))
            _listeners.Add(Listen(chat));
    }

    /// <summary>
    /// Removes all chats from the memory. Called when the player joins or leaves a server, where friends differ, and when their account was deleted. Saved
    /// messages stay on the disk.
    /// </summary>
    public void Forget()
    {
        _selectedListener?.Dispose();
        _listeners.ForEach(listener => listener.Dispose());
        _listeners.Clear();
        _chats = [];
        Selected = null;
        FriendToOpen = "";
    }

    /// <summary>
    /// Makes this the chat that the chat page shows. If there are too many chats to listen to all, this one is listened to until another is selected.
    /// </summary>
    public void Select(Chat chat)
    {
        Selected = chat;
        _selectedListener?.Dispose();
        _selectedListener = _chats.Count > MaxListeners ? Listen(chat) : null;
        MarkMessagesAsSeen(chat);
        QuorFirebaseManager.Instance.Alive()?.Remove("Chat", chat.Friend.Id);
    }

    /// <summary>Sends a message. If it fails or gets no answer, the text is added to the chat's draft, and <see cref="SendFailed"/> is called.</summary>
    public async void Send(Chat chat, string text)
    {
        chat.IsSending = true;
        string id = chat.Unconfirmed.Text == text ? chat.Unconfirmed.Id : Document.NewId();
        WriteResult result = HomeServer.Documents is not { } documents ? WriteResult.NoAnswer : await documents.Put(chat.Path, id, new Dictionary<string, object?>
        {
            ["message"] = text,
            ["senderId"] = PlayerId,
            ["receiverId"] = chat.Friend.Id,
            ["timestamp"] = ServerTime.Now,
            [SeenBy] = new Dictionary<string, object?>(),
        });
        if (result == WriteResult.Refused)
            await Hub.CheckQuorUserProfile(); // The friend may have ended the friendship.
        chat.IsSending = false;
        if (result != WriteResult.Done)
        {
            chat.Unconfirmed = result == WriteResult.NoAnswer ? (id, text) : default;
            chat.Draft = Chat.PrependToDraft(text, chat.Draft);
            SendFailed?.Invoke(chat);
            return;
        }

        chat.Unconfirmed = default;
        AddRecentFriendsInChat(chat.Friend.Id);
        QuorFirebaseManager.Notify(chat.Friend.Id, NotificationRequestType.Chat);
    }

    /// <summary>
    /// Asks the server whether the friend has deleted their account. If so, deletes the chat's messages on this machine, too, as the friend was promised.
    /// </summary>
    public async void CheckAccount(Chat chat)
    {
        bool isDeleted = await PlayerDirectory.IsDeleted(chat.Friend.Id);
        if (!isDeleted || !_chats.Contains(chat))
            return; // If the player has joined another server meanwhile, the answer may be from there, where nobody knows the friend.
        chat.IsFriendDeleted = true;
        chat.Documents = [];
        chat.History.Clear();
        LoadCurrentUserMessages?.Invoke(chat);
        CountUnseen(chat);
    }

    protected override void Created()
    {
        if (KeepAsSingleton(Instance))
            Instance = this;
    }

    protected override void Destroyed()
    {
        if (Instance == this)
            Forget();
    }

    private static bool IsSeen(Document message, string by) =>
        message.Fields.GetValueOrDefault(SeenBy) is IReadOnlyDictionary<string, object?> seen && seen.GetValueOrDefault(by) is true;

    private static bool IsFrom(Document message, string player) => message.Fields.GetValueOrDefault("senderId") as string == player;

    private static void AddRecentFriendsInChat(string friend)
    {
        List<string> recent = Hub.chatData.RecentFriends;
        if (recent.FirstOrDefault() == friend)
            return;
        recent.Remove(friend);
        recent.Insert(0, friend);
        Hub.SaveChatData();
    }

    private IDisposable Listen(Chat chat) => HomeServer.Documents!.Listen(chat.Path, messages => Receive(chat, messages), "timestamp");

    private void Receive(Chat chat, IReadOnlyList<Document> documents)
    {
        if (!_chats.Contains(chat))
            return;
        chat.Documents = documents;
        int added = chat.History.Add(documents.Select(document => Message.Read(document, PlayerId, chat.Friend.Id)).OfType<Message>());
        if (documents.Any(document => document.Id == chat.Unconfirmed.Id))
        {
            string text = chat.Unconfirmed.Text;
            chat.Unconfirmed = default;
            chat.Draft = Chat.RemoveFromDraft(text, chat.Draft);
            DeliveryConfirmed?.Invoke(chat, text);
        }

        if (added > 0)
        {
            AddRecentFriendsInChat(chat.Friend.Id);
            LoadCurrentUserMessages?.Invoke(chat);
        }

        MarkMessagesAsSeen(chat);
        CountUnseen(chat);
    }

    /// <summary>Updates the number of unseen messages in a chat, and the badge, which shows how many chats have any.</summary>
    private void CountUnseen(Chat chat)
    {
        bool isSeen = InsideChat && chat == Selected;
        chat.Unseen = isSeen ? 0 : chat.Documents.Count(message => IsFrom(message, chat.Friend.Id) && !IsSeen(message, PlayerId));
        PendingCounts.Set(PendingKind.Chat, _chats.Count(one => one.Unseen > 0));
        UpdateUnseenMessages?.Invoke();
    }

    /// <summary>
    /// Marks messages as seen on the server: those that are saved on this machine, and invalid ones. Does nothing unless the chat is on the screen.
    /// </summary>
    private void MarkMessagesAsSeen(Chat chat)
    {
        if (!InsideChat || chat != Selected)
            return;
        foreach (Document message in chat.Documents)
        {
            bool isKept = Message.Read(message, PlayerId, chat.Friend.Id) is not { } words || chat.History.Has(words);
            if (isKept && chat.BeingMarked.Add(message.Id))
                Mark(chat, message.Id);
        }

        CountUnseen(chat);
    }

    /// <summary>Marks the message with this id as seen by the player. If the friend has seen it, too, removes it from the server.</summary>
    private static async void Mark(Chat chat, string id)
    {
        IDocuments documents = HomeServer.Documents!;
        bool isMarked = IsSeenBy(PlayerId)
            || await documents.Change(chat.Path, id, SeenBy, new Dictionary<string, object?> { [PlayerId] = true }) == WriteResult.Done;
        if (isMarked && IsSeenBy(chat.Friend.Id)) // The friend may have seen it meanwhile.
            await documents.Remove(chat.Path, id);
        chat.BeingMarked.Remove(id);

        bool IsSeenBy(string player) => chat.Documents.Any(message => message.Id == id && IsSeen(message, player));
    }
}
