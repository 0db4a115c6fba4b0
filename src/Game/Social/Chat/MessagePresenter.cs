using Engine;

namespace Korb_Mirel;

/// <summary>Shows one chat message, with its time and the friend's avatar.</summary>
public sealed class MessagePresenter : Component
{
    public Label? Content, SendTime;

    /// <summary>The friend's avatar. Null in the player's own messages.</summary>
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
            if (ChatManager.Instance?.Selected is { } chat)
                PortraitImage?.Art = QuorUserProfileImages.Find(chat.Friend.Avatar);
        }
    } = new();

    /// <param name="asLast">Whether it is the last of several messages by one sender, which has the avatar and the tip of the speech bubble.</param>
    public void Redraw(bool asLast)
    {
        PortraitImage?.Node.IsOn = asLast;
        Tail?.IsOn = asLast;
    }
}
