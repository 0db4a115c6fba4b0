using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// Sends and receives messages in the chats with all friends, whatever page is open. The harbour keeps each message until both players have saved and seen
/// it, so none is lost while one of them is away.
/// </summary>
public sealed class ChatManager : Component
{
    private const int MaxListeners = 40; // The harbour allows each player sixty, and other pages need some.
    private const string SeenBy = "seenBy";

    private readonly List<IDisposable> _listeners = [];
    private IDisposable? _selectedListener;

    /// <summary>One for each friend.</summary>
    private List<Chat> _chats = [];

    public static ChatManager? Instance { get; private set; }

    public IReadOnlyList<Chat> Chats => _chats;

    /// <summary>The chat that is open on the chat page, or was open last.</summary>
    public Chat? Selected { get; private set; }

    /// <summary>The id of the friend whose notification the player has tapped: the chat page opens with their chat. Empty if there is none.</summary>
    public string FriendToOpen { get; set; } = "";

    /// <summary>Whether the chat page is open. What it shows counts as seen.</summary>
    public bool InsideChat { get; set; }

    /// <summary>Called when a chat has new messages.</summary>
    public Action<Chat>? LoadCurrentUserMessages;

    /// <summary>Called when the number of unseen messages may have changed.</summary>
    public Action? UpdateUnseenMessages;

    /// <summary>Called when a message has arrived although its sending got no answer.</summary>
    public Action<Chat, string>? DeliveryConfirmed;

    /// <summary>Called when a message couldn't be sent or got no answer. Its text is in the chat's draft again.</summary>
    public Action<Chat>? SendFailed;

    private static DataManager Hub => DataManager.Instance;

    private static string PlayerId => Hub.userData.PlayerID;

    /// <summary>The id of the chat between two players, the same in whichever order they are given.</summary>
    public static string GetChatId(string one, string other) => string.CompareOrdinal(one, other) < 0 ? $"{one}_{other}" : $"{other}_{one}";

    /// <summary>
    /// Adds a chat for each friend who has none yet, and listens to it. Called whenever friends were loaded, since a new friend may write first.
    /// </summary>
    public void Initialize()
    {
        if (PlayerId == "" || HomeServer.Documents == null)
            return;
        Chat[] added = [.. QuorUserProfileData.Friends.Where(friend => !_chats.Exists(chat => chat.Friend.Id == friend.Id)).Select(friend => new Chat(friend, GetChatId(PlayerId, friend.Id)))];
        _chats = [.. _chats, .. added];
        List<string> recent = Hub.chatData.RecentFriends;
        foreach (Chat chat in added.OrderBy(chat => (uint)recent.IndexOf(chat.Friend.Id)).Take(MaxListeners - _listeners.Count))
            _listeners.Add(Listen(chat));
    }

    /// <summary>Drops all chats. Called when the player joins another harbour, where they have other friends. Saved messages stay.</summary>
    public void Forget()
    {
        _selectedListener?.Dispose();
        _listeners.ForEach(listener => listener.Dispose());
        _listeners.Clear();
        _chats = [];
        Selected = null;
        FriendToOpen = "";
    }

    /// <summary>Makes this the open chat. If there are too many chats to listen to all, it is listened to from now on.</summary>
    public void Select(Chat chat)
    {
        Selected = chat;
        _selectedListener?.Dispose();
        _selectedListener = _chats.Count > MaxListeners ? Listen(chat) : null;
        MarkMessagesAsSeen(chat);
    }

    public async void Send(Chat chat, string text)
    {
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
        if (result != WriteResult.Done)
        {
            chat.Unconfirmed = result == WriteResult.NoAnswer ? (id, text) : default;
            chat.Draft = Chat.PrependToDraft(text, chat.Draft);
            SendFailed?.Invoke(chat);
            return;
        }

        chat.Unconfirmed = default;
        AddRecentFriendsInChat(chat.Friend.Id);
        QuorFirebaseManager.Instance.Alive()?.SendNotification(
            new NotificationData { ReceiverPlayerID = chat.Friend.Id, SenderPlayerName = Hub.userData.PlayerUserName, RequestType = NotificationRequestType.Chat });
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

    private static bool IsSeen(Document message, string by) => message.Fields.GetValueOrDefault(SeenBy) is IReadOnlyDictionary<string, object?> seen && seen.GetValueOrDefault(by) is true;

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

    private void CountUnseen(Chat chat)
    {
        bool isSeen = InsideChat && chat == Selected;
        chat.Unseen = isSeen ? 0 : chat.Documents.Count(message => message.Fields.GetValueOrDefault("senderId") as string == chat.Friend.Id && !IsSeen(message, PlayerId));
        PendingCounts.Set(PendingKind.Chat, _chats.Count(one => one.Unseen > 0));
        UpdateUnseenMessages?.Invoke();
    }

    /// <summary>
    /// Marks the open chat's messages as seen: those that are saved in this game, and invalid ones. Whoever of the two is second removes them from the
    /// harbour.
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

    private static async void Mark(Chat chat, string id)
    {
        IDocuments documents = HomeServer.Documents!;
        bool isMarked = IsSeenBy(PlayerId) || await documents.Change(chat.Path, id, SeenBy, new Dictionary<string, object?> { [PlayerId] = true }) == WriteResult.Done;
        if (isMarked && IsSeenBy(chat.Friend.Id)) // The friend may have seen it meanwhile.
            await documents.Remove(chat.Path, id);
        chat.BeingMarked.Remove(id);

        bool IsSeenBy(string player) => chat.Documents.Any(message => message.Id == id && IsSeen(message, player));
    }
}
