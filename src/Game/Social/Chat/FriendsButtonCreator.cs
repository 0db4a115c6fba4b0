using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>A friend to talk to, with the time of the last word and how many are new.</summary>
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

    /// <returns>Whether there is more new than before.</returns>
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
