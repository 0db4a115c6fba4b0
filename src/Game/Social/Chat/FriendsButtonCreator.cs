using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>The row of a friend on the chat page, with the time of the last message and the number of unseen ones.</summary>
public sealed class FriendsButtonCreator : Component
{
    public Label? FriendName, lastMessageTimeText, messgaeCount;
    public Picture? ProfileImg;
    public Node? messageObj, SelectedImg;

    private int _shownUnseen;

    public Chat Chat { get; private set; } = null!;

    public void Init(Chat chat)
    {
        Chat = chat;
        Node.Show();
    }

    public void Select() => Scenes.Find<FirestoreChatManager>(Node)?.SelectedPlayerListener(Chat);

    /// <summary>Updates the row.</summary>
    /// <param name="openChat">The chat that the page shows. Its row is highlighted.</param>
    /// <returns>Whether there are more unseen messages than when the row was updated last.</returns>
    public bool Show(Chat? openChat)
    {
        FriendName?.Text = Chat.Friend.Name;
        ProfileImg?.Art = QuorUserProfileImages.Find(Chat.Friend.Avatar);
        SelectedImg?.IsOn = Chat == openChat;
        lastMessageTimeText?.Text = Chat.History.Messages is [.., var last] ? last.TimeAs(Formats.Clock) : "";
        messageObj?.IsOn = Chat.Unseen > 0;
        messgaeCount?.Text = Chat.Unseen.ToString(CultureInfo.InvariantCulture);
        bool isMore = Chat.Unseen > _shownUnseen;
        _shownUnseen = Chat.Unseen;
        return isMore;
    }
}
