using Engine;

namespace Korb_Mirel;

/// <summary>The list of messages in the open chat, the newest at the bottom. Earlier ones are added thirty at a time when the player scrolls up.</summary>
public sealed class MessageContainer : Component
{
    private const int MessagesPerBatch = 30;
    private const float Top = 0.99f, Bottom = 0.02f;

    public ScrollView? ScrollView;

    /// <summary>The parent of the shown messages' objects.</summary>
    public Node? ContainerObject;

    /// <summary>Templates for a message: MessagePrefab for the friend's, ChatOwnerMessagePrefab for the player's own.</summary>
    public MessagePresenter? MessagePrefab, ChatOwnerMessagePrefab;

    private readonly List<MessagePresenter> _presenters = [];
    private readonly Stack<MessagePresenter> _messagePool = [], _ownerMessagePool = [];
    private IReadOnlyList<Message> _all = [];

    public IReadOnlyList<MessagePresenter> Shown => _presenters;

    /// <summary>The messages whose middle is in the visible part of the list.</summary>
    public IEnumerable<MessagePresenter> Visible => ScrollView is { } view
        ? _presenters.Where(message => Math.Abs(view.Node.FromWorld(message.Node.ToWorld(default)).Y) < view.Node.Size!.Value.Y / 2)
        : [];

    /// <summary>
    /// Shows these messages, and scrolls to the newest. The list stays where it is if the newest message is the friend's and the player has scrolled up to
    /// read.
    /// </summary>
    /// <param name="messages">All messages of the chat, the oldest first.</param>
    public void Show(IReadOnlyList<Message> messages)
    {
        bool isReading = ScrollView is { VisiblePart: < 1, VerticalPlace: > Bottom } && messages is [.., var last] && !IsOwn(last);
        Message? read = isReading ? Visible.FirstOrDefault()?.Message : null;
        int count = Math.Min(_presenters.Count, messages.Count);
        ClearMessages();
        _all = messages;
        do
            LoadNextBatch();
        while (_presenters.Count < count);
        ScrollView?.VerticalPlace = 0;
        if (_presenters.Find(message => message.Message == read) is { } place)
            ScrollView?.Reveal(place.Node);
    }

    /// <summary>Shows the names and avatars that the senders have now beside all shown messages.</summary>
    public void ShowSenders() => _presenters.ForEach(static presenter => presenter.ShowSender());

    public void ClearMessages()
    {
        foreach (MessagePresenter presenter in _presenters)
        {
            presenter.Node.Hide();
            PoolOf(presenter.Message).Push(presenter);
        }

        _presenters.Clear();
    }

    protected override void EachFrameLate()
    {
        if (_presenters.Count == 0 || _presenters.Count == _all.Count || ScrollView is not { VerticalPlace: > Top } view)
            return;
        Node first = _presenters[0].Node;
        LoadNextBatch();
        view.VerticalPlace = 0;
        view.Reveal(first); // What the player was reading stays in its place.
    }

    private static bool IsOwn(Message message) => message.Sender == DataManager.Instance.userData.PlayerID;

    private Stack<MessagePresenter> PoolOf(Message message) => IsOwn(message) ? _ownerMessagePool : _messagePool;

    /// <summary>Adds up to thirty messages above those that are shown. Of several messages in a row by one sender, only the last has the avatar.</summary>
    private void LoadNextBatch()
    {
        int end = _all.Count - _presenters.Count;
        for (int i = end - 1; i >= Math.Max(0, end - MessagesPerBatch); i--)
        {
            MessagePresenter presenter = Take(_all[i]);
            presenter.Redraw(asLast: i + 1 == _all.Count || _all[i + 1].Sender != _all[i].Sender);
            presenter.Node.Index = 0;
            presenter.Node.Show();
            _presenters.Insert(0, presenter);
        }

        ContainerObject?.Get<Layout>()?.Arrange();
    }

    /// <summary>Returns an object that shows the message: an unused one if there is any, else a new one.</summary>
    private MessagePresenter Take(Message message)
    {
        if (!PoolOf(message).TryPop(out MessagePresenter? presenter))
            presenter = (IsOwn(message) ? ChatOwnerMessagePrefab : MessagePrefab)!.Node.Copy(ContainerObject).Get<MessagePresenter>()!;
        presenter.Message = message;
        return presenter;
    }
}
