using Engine;

namespace Korb_Mirel;

/// <summary>Shows one chat message, with its time, and the sender's name and avatar.</summary>
public sealed class MessagePresenter : Component
{
    public Label? Content, SendTime;

    // The sender's name and avatar.
    public Label? Nickname;
    public Picture? PortraitImage;

    /// <summary>The tip of the speech bubble.</summary>
    public Node? Tail;

    public Message Message
    {
        get;
        set
        {
            field = value;
            Content?.Text = value.Content;
            SendTime?.Text = value.TimeAs(Formats.Clock);
            ShowSender();
        }
    } = new();

    /// <summary>Shows the name and avatar that the sender has now.</summary>
    public void ShowSender()
    {
        if (ChatManager.Instance?.Selected is not { Friend: var friend })
            return;
        UserData player = DataManager.Instance.userData;
        bool isOwn = Message.Sender == player.PlayerID;
        Nickname?.Text = isOwn ? player.NameForOthers() : friend.Name;
        PortraitImage?.Art = QuorUserProfileImages.Find(isOwn ? player.ImageForOthers() : friend.Avatar);
    }

    /// <param name="asLast">Whether it is the last of several messages by one sender, which has the avatar and the tip of the speech bubble.</param>
    public void Redraw(bool asLast)
    {
        PortraitImage?.Node.IsOn = asLast;
        Tail?.IsOn = asLast;
    }
}
