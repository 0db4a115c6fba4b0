using Engine;
using Game.Services;
using Platform;

namespace Korb_Mirel;

/// <summary>
/// The chats with all friends, on whatever page the player is. A message waits at the harbour until both have it in their files and have
/// seen it, so none is lost, whoever is away.
/// </summary>
public sealed class ChatManager : Component
{
    private const int MostLive = 40; // A harbour tells each player sixty lists, and there are others.
    private const string SeenBy = "seenBy";

    private readonly List<IDisposable> _listeners = [];
    private IDisposable? _extra;

    /// <summary>One for each friend.</summary>
    private List<Chat> _chats = [];

    public static ChatManager? Instance { get; private set; }

    public IReadOnlyList<Chat> Chats => _chats;

    /// <summary>The one on the screen.</summary>
    public Chat? Selected { get; private set; }

    /// <summary>Whose message the player has tapped: the page begins with them.</summary>
    public string Caller { get; set; } = "";

    /// <summary>The chat page is open: what is shown there is seen.</summary>
    public bool InsideChat { get; set; }

    /// <summary>Something was said there.</summary>
    public Action<Chat>? LoadCurrentUserMessages;

    public Action? UpdateUnseenMessages;

    /// <summary>A message has arrived after all of which nobody knew.</summary>
    public Action<Chat, string>? HasArrived;

    /// <summary>A message hasn't arrived, as far as anybody knows: it is a draft again.</summary>
    public Action<Chat>? HasFailed;

    private static DataManager Hub => DataManager.Instance;

    private static string Me => Hub.userData.PlayerID;

    /// <summary>The same for both.</summary>
    public static string GetChatId(string one, string other) => string.CompareOrdinal(one, other) < 0 ? $"{one}_{other}" : $"{other}_{one}";

    /// <summary>Begins to listen once it is known who the friends are. Who becomes one later sits down with them: their first message must be found.</summary>
    public void Initialize()
    {
        if (Me == "" || HomeServer.Documents == null)
            return;
        Chat[] added = [.. QuorUserProfileData.Friends.Where(friend => !_chats.Exists(chat => chat.Friend.Id == friend.Id)).Select(friend => new Chat(friend, GetChatId(Me, friend.Id)))];
        _chats = [.. _chats, .. added];
        List<string> recent = Hub.chatData.RecentFriends;
        foreach (Chat chat in added.OrderBy(chat => (uint)recent.IndexOf(chat.Friend.Id)).Take(MostLive - _listeners.Count))
            _listeners.Add(Listen(chat));
    }

    /// <summary>Elsewhere there are other friends.</summary>
    public void Forget()
    {
        _extra?.Dispose();
        _listeners.ForEach(listener => listener.Dispose());
        _listeners.Clear();
        _chats = [];
        Selected = null;
        Caller = "";
    }

    public void Select(Chat chat)
    {
        Selected = chat;
        _extra?.Dispose();
        _extra = _chats.Count > MostLive ? Listen(chat) : null;
        MarkMessagesAsSeen(chat);
    }

    public async void Send(Chat chat, string text)
    {
        string id = chat.Unsure.Text == text ? chat.Unsure.Id : Document.NewId();
        WriteResult result = HomeServer.Documents is not { } documents ? WriteResult.NoAnswer : await documents.Put(chat.Path, id, new Dictionary<string, object?>
        {
            ["message"] = text,
            ["senderId"] = Me,
            ["receiverId"] = chat.Friend.Id,
            ["timestamp"] = ServerTime.Now,
            [SeenBy] = new Dictionary<string, object?>(),
        });
        if (result != WriteResult.Done)
        {
            chat.Unsure = result == WriteResult.NoAnswer ? (id, text) : default;
            chat.Draft = Chat.Join(text, chat.Draft);
            HasFailed?.Invoke(chat);
            return;
        }

        chat.Unsure = default;
        AddRecentFriendsInChat(chat.Friend.Id);
        QuorFirebaseManager.Instance.Alive()?.SendNotification(
            new NotificationData { ReceiverPlayerID = chat.Friend.Id, SenderPlayerName = Hub.userData.PlayerUserName, RequestType = NotificationRequestType.Chat });
    }

    protected override void Created()
    {
        if (StayAlone(Instance))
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

    private IDisposable Listen(Chat chat) => HomeServer.Documents!.Listen(chat.Path, messages => TakeIn(chat, messages), "timestamp");

    private void TakeIn(Chat chat, IReadOnlyList<Document> documents)
    {
        if (!_chats.Contains(chat))
            return;
        chat.Waiting = documents;
        int added = chat.History.Add(documents.Select(document => Message.Read(document, Me, chat.Friend.Id)).OfType<Message>());
        if (documents.Any(document => document.Id == chat.Unsure.Id))
        {
            string text = chat.Unsure.Text;
            chat.Unsure = default;
            chat.Draft = Chat.Split(text, chat.Draft);
            HasArrived?.Invoke(chat, text);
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
        chat.Unseen = isSeen ? 0 : chat.Waiting.Count(message => message.Fields.GetValueOrDefault("senderId") as string == chat.Friend.Id && !IsSeen(message, Me));
        HarbourNews.Tell(NewsKind.Chat, _chats.Count(one => one.Unseen > 0));
        UpdateUnseenMessages?.Invoke();
    }

    /// <summary>Only what is safe in the player's own file, and on the screen; and what no game sends. Whoever is second removes it.</summary>
    private void MarkMessagesAsSeen(Chat chat)
    {
        if (!InsideChat || chat != Selected)
            return;
        foreach (Document message in chat.Waiting)
        {
            bool isKept = Message.Read(message, Me, chat.Friend.Id) is not { } words || chat.History.Has(words);
            if (isKept && chat.Marking.Add(message.Id))
                Mark(chat, message.Id);
        }

        CountUnseen(chat);
    }

    private static async void Mark(Chat chat, string id)
    {
        IDocuments documents = HomeServer.Documents!;
        bool isMarked = IsSeenBy(Me) || await documents.Change(chat.Path, id, SeenBy, new Dictionary<string, object?> { [Me] = true }) == WriteResult.Done;
        if (isMarked && IsSeenBy(chat.Friend.Id)) // The friend may have seen it meanwhile.
            await documents.Remove(chat.Path, id);
        chat.Marking.Remove(id);

        bool IsSeenBy(string player) => chat.Waiting.Any(message => message.Id == id && IsSeen(message, player));
    }
}
