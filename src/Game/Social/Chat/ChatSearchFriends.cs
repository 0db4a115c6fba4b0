using Engine;

namespace Korb_Mirel;

/// <summary>The friends to talk to: those of late, or all.</summary>
public sealed class ChatSearchFriends : Component
{
    private const int RecentTab = 0, AllTab = 1;

    /// <summary>Copied for each friend.</summary>
    public Node? Row;
    public Node? Rows;
    public ScrollView? scrollRect;
    public PlateTabs? Tabs;

    /// <summary>Only of use in a long list.</summary>
    public Node? Filter;

    private readonly List<FriendsButtonCreator> _buttons = [];

    private static ChatManager Service => ChatManager.Instance!;

    private static List<string> Recent => DataManager.Instance.chatData.RecentFriends;

    public void Open()
    {
        foreach (Chat chat in Service.Chats)
        {
            Node node = Row!.Copy(Rows);
            node.Index = 0;
            FriendsButtonCreator button = node.Get<FriendsButtonCreator>()!;
            button.Init(chat);
            _buttons.Add(button);
        }

        Filter?.IsOn = _buttons.Count >= PlayerList.Many;
        if (_buttons.Exists(button => Recent.Contains(button.Chat.Friend.Id))) // At another harbour, there may have been others.
            RecentChatPerson();
        else
            AllFriends();
    }

    public void RecentChatPerson()
    {
        _buttons.ForEach(button => button.Node.Hide());
        foreach (FriendsButtonCreator button in Recent.Select(id => _buttons.Find(button => button.Chat.Friend.Id == id)).OfType<FriendsButtonCreator>())
        {
            button.Node.Index = _buttons.Count - 1;
            button.Node.Show();
        }

        Tabs?.Choose(RecentTab);
    }

    public void AllFriends()
    {
        _buttons.ForEach(button => button.Node.Show());
        Tabs?.Choose(AllTab);
    }

    public void SearchLevelFriendsCompletedList(string text)
    {
        foreach (FriendsButtonCreator button in _buttons)
            button.Node.IsOn = NameOrder.Plain(button.Chat.Friend.Name).Contains(NameOrder.Plain(text), StringComparison.Ordinal);
        scrollRect?.VerticalPlace = 1;
    }

    /// <summary>Who has said something new comes to the top.</summary>
    public void UpdateUnseenMessagesUI()
    {
        foreach (FriendsButtonCreator button in _buttons)
        {
            if (button.Show(Service.Selected))
            {
                button.Node.Index = 0;
                button.Node.Show();
            }
        }
    }

    protected override void Started() => ChatManager.Instance?.UpdateUnseenMessages += UpdateUnseenMessagesUI;

    protected override void Destroyed()
    {
        if (Service.Exists())
            Service.UpdateUnseenMessages -= UpdateUnseenMessagesUI;
    }
}
