using Engine;

namespace Korb_Mirel;

/// <summary>The list of friends on the chat page. One tab shows only those with whom the player has chatted, the other all.</summary>
public sealed class ChatSearchFriends : Component
{
    private const int RecentTab = 0, AllTab = 1;

    /// <summary>Template for the row of a friend, with a <see cref="FriendsButtonCreator"/> that fills it.</summary>
    public Node? Row;
    public Node? Rows;
    public ScrollView? scrollRect;
    public TabBar? Tabs;

    /// <summary>The search field for a friend's name. Shown only if there are at least twelve friends.</summary>
    public InputField? Filter;

    private readonly List<FriendsButtonCreator> _buttons = [];

    private static ChatManager Service => ChatManager.Instance!;

    private static List<string> Recent => DataManager.Instance.chatData.RecentFriends;

    /// <summary>Fills the list. Called once, when the chat page opens.</summary>
    public void Open()
    {
        AddRows();
        if (_buttons.Exists(button => Recent.Contains(button.Chat.Friend.Id))) // The recent ones may all be friends on another server.
            RecentChatPerson();
        else
            AllFriends();
    }

    /// <summary>Shows only the friends with whom the player has chatted, the latest first.</summary>
    public void RecentChatPerson()
    {
        Filter?.Text = "";
        _buttons.ForEach(button => button.Node.Hide());
        foreach (FriendsButtonCreator button in Recent.Select(id => _buttons.Find(button => button.Chat.Friend.Id == id)).OfType<FriendsButtonCreator>())
        {
            button.Node.Index = _buttons.Count - 1;
            button.Node.Show();
        }

        Tabs?.Choose(RecentTab);
        RowsHaveChanged();
    }

    public void AllFriends()
    {
        Filter?.Text = "";
        _buttons.ForEach(button => button.Node.Show());
        Tabs?.Choose(AllTab);
        RowsHaveChanged();
    }

    /// <summary>
    /// Shows only the friends whose names contain the text, on the tab for all friends. Despite the method's name, it has nothing to do with levels.
    /// </summary>
    public void SearchLevelFriendsCompletedList(string text)
    {
        foreach (FriendsButtonCreator button in _buttons)
            button.Node.IsOn = NameOrder.Plain(button.Chat.Friend.Name).Contains(NameOrder.Plain(text), StringComparison.Ordinal);
        Tabs?.Choose(AllTab);
        RowsHaveChanged();
        scrollRect?.VerticalPlace = 1;
    }

    /// <summary>Updates all rows. Friends with new messages move to the top, and so do players who have become friends since the page has opened.</summary>
    public void UpdateUnseenMessagesUI()
    {
        AddRows();
        foreach (FriendsButtonCreator button in _buttons)
        {
            if (button.Show(Service.Selected))
            {
                button.Node.Index = 0;
                button.Node.Show();
            }
        }

        RowsHaveChanged();
    }

    protected override void Started() => ChatManager.Instance?.UpdateUnseenMessages += UpdateUnseenMessagesUI;

    protected override void Destroyed()
    {
        if (Service.Exists())
            Service.UpdateUnseenMessages -= UpdateUnseenMessagesUI;
    }

    /// <summary>Creates a row for each of <see cref="ChatManager.Chats"/> that has none yet.</summary>
    private void AddRows()
    {
        foreach (Chat chat in Service.Chats.Except(_buttons.Select(static button => button.Chat)).ToArray())
        {
            Node node = Row!.Copy(Rows);
            node.Index = 0;
            FriendsButtonCreator button = node.Get<FriendsButtonCreator>()!;
            button.Init(chat);
            _buttons.Add(button);
        }

        Filter?.Node.IsOn = _buttons.Count >= PlayerList.MinRowsForSearch;
    }

    private void RowsHaveChanged() =>
        SettlingRows.Update(Rows, _buttons.Where(button => button.Node.IsOn).OrderBy(button => button.Node.Index).Select(button => button.Chat.Friend.Id));
}
