using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>The row of a friend on the chat page, with the time of the last message and the number of unseen ones.</summary>
public sealed class FriendsButtonCreator : Component
{
    public Label? FriendName, lastMessageTimeText, messgaeCount;
    public Picture? ProfileImg;
    public Node? messageObj, SelectedImg;

    private int _shown;

    public Chat Chat { get; private set; } = null!;

    public void Init(Chat chat)
    {
        Chat = chat;
        FriendName?.Text = chat.Friend.Name;
        ProfileImg?.Art = QuorUserProfileImages.Find(chat.Friend.Avatar);
        Node.Show();
    }

    public void Select() => Scenes.Find<FirestoreChatManager>(Node)?.SelectedPlayerListener(Chat);

    /// <summary>Updates the row.</summary>
    /// <returns>Whether there are more unseen messages than before.</returns>
    public bool Show(Chat? selected)
    {
        SelectedImg?.IsOn = Chat == selected;
        lastMessageTimeText?.Text = Chat.History.Messages is [.., var last] ? last.TimeAs(Formats.Clock) : "";
        messageObj?.IsOn = Chat.Unseen > 0;
        messgaeCount?.Text = Chat.Unseen.ToString(CultureInfo.InvariantCulture);
        bool isMore = Chat.Unseen > _shown;
        _shown = Chat.Unseen;
        return isMore;
    }
}
