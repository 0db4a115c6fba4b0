using Engine;

namespace Korb_Mirel;

/// <summary>A message in its bubble.</summary>
public sealed class MessagePresenter : Component
{
    public Label? Content, SendTime;

    /// <summary>The friend's face.</summary>
    public Picture? PortraitImage;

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

    public void Redraw(bool asLast) => PortraitImage?.Node.IsOn = asLast;
}
