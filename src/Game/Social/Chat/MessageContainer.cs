using Engine;

namespace Korb_Mirel;

/// <summary>What was said, the newest below. Of a long talk, the end is shown; who scrolls up gets more.</summary>
public sealed class MessageContainer : Component
{
    private const int MessagesPerBatch = 30;
    private const float Top = 0.99f;

    public ScrollView? ScrollView;

    /// <summary>Where the bubbles go.</summary>
    public Node? ContainerObject;

    /// <summary>Copied for each message: the friend's, and the player's own.</summary>
    public MessagePresenter? MessagePrefab, ChatOwnerMessagePrefab;

    private readonly List<MessagePresenter> _presenters = [];
    private readonly Stack<MessagePresenter> _messagePool = [], _ownerMessagePool = [];
    private IReadOnlyList<Message> _all = [];

    public IReadOnlyList<MessagePresenter> Shown => _presenters;

    public void Show(IReadOnlyList<Message> messages)
    {
        ClearMessages();
        _all = messages;
        LoadNextBatch();
        ScrollView?.VerticalPlace = 0;
    }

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
        view.Reveal(first); // It stays where it was.
    }

    private static bool IsOwn(Message message) => message.Sender == DataManager.Instance.userData.PlayerID;

    private Stack<MessagePresenter> PoolOf(Message message) => IsOwn(message) ? _ownerMessagePool : _messagePool;

    /// <summary>Those before what is shown. Only the last of several by one sender has the sender's face.</summary>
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

    private MessagePresenter Take(Message message)
    {
        if (!PoolOf(message).TryPop(out MessagePresenter? presenter))
            presenter = (IsOwn(message) ? ChatOwnerMessagePrefab : MessagePrefab)!.Node.Copy(ContainerObject).Get<MessagePresenter>()!;
        presenter.Message = message;
        return presenter;
    }
}
