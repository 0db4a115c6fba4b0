using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The chat page: the list of friends, the messages of the selected chat, and the field to write in. <see cref="ChatManager"/> sends and receives the messages.
/// </summary>
public sealed class FirestoreChatManager : Component
{
    private const float NoteSeconds = 5;

    public InputField? InputField;
    public MessageContainer? messageContainer;
    public ChatSearchFriends? chatSearchFriends;

    /// <summary>Shows the name of the friend whose chat is open.</summary>
    public Label? SelectedPlayerText;
    public Picture? SelectedPlayerImg;

    /// <summary>
    /// Silence invites to write the first message, and is hidden if the two players aren't friends any more. NotSent says for some seconds that a message
    /// couldn't be sent.
    /// </summary>
    public Node? Silence, NotSent;

    private static ChatManager Service => ChatManager.Instance!;

    public void UnloadChat() => Scenes.Unload(UtilityData.chatSceneName);

    /// <summary>
    /// Sends the text in the input field. If it is too long for one message, the rest stays in the field. Does nothing until the server has answered to the
    /// message before, or if the friendship has ended.
    /// </summary>
    public void SendChatMessage()
    {
        InputField?.FocusAtEnd(); // A click on the button has taken the focus from it.
        if (Service.Selected is not { IsOver: false, IsSending: false } chat || InputField is not { } field || string.IsNullOrWhiteSpace(field.Text))
            return;
        string all = field.Text.Trim(), text = Chat.FirstPart(all);
        field.Text = all[text.Length..].TrimStart();
        NotSent?.Hide();
        Service.Send(chat, text);
    }

    /// <summary>Shows a chat. Unsent text in the input field becomes the draft of the chat that was open before.</summary>
    public void SelectedPlayerListener(Chat chat)
    {
        Service.Selected?.Draft = InputField?.Text ?? "";
        Service.Select(chat);
        InputField?.Text = chat.Draft;
        chat.Draft = "";
        NotSent?.Hide();
        LoadTheCurrentMessages(chat);
        ShowFriends();
        InputField?.FocusAtEnd();
    }

    /// <summary>Shows the chat of the tapped notification, else one with unseen messages, else the latest. Called when the page opens, and by notifications.</summary>
    public void OpenFirstChat()
    {
        IReadOnlyList<Chat> chats = Service.Chats;
        List<string> recent = DataManager.Instance.chatData.RecentFriends;
        Chat? first = chats.FirstOrDefault(chat => chat.Friend.Id == Service.FriendToOpen)
            ?? chats.FirstOrDefault(chat => chat.Unseen > 0)
            ?? chats.MinBy(chat => (uint)recent.IndexOf(chat.Friend.Id)); // As a uint, the -1 of friends who aren't in the list is the highest number.
        Service.FriendToOpen = "";
        if (first != null)
            SelectedPlayerListener(first);
    }

    protected override void Started()
    {
        if (!Service.Exists())
            return; // The page was opened without the scenes before it, as authors do.
        Service.InsideChat = true;
        Service.LoadCurrentUserMessages += LoadTheCurrentMessages;
        Service.DeliveryConfirmed += ForgetDraft;
        Service.SendFailed += ReturnDraft;
        DataManager.Instance.FriendsLoaded += ShowFriends;
        _ = DataManager.Instance.CheckQuorUserProfile(); // Somebody may have ended the friendship since it was loaded.
        chatSearchFriends?.Open();
        InputField?.Text = Service.Selected?.Draft ?? "";
        OpenFirstChat();
    }

    protected override void EachFrame() => Silence?.IsOn = ChatManager.Instance?.Selected is { IsOver: false, History.Messages.Count: 0 };

    protected override void Destroyed()
    {
        if (DataManager.Instance.Exists())
            DataManager.Instance.FriendsLoaded -= ShowFriends;
        if (!Service.Exists())
            return;
        Service.Selected?.Draft = InputField?.Text ?? "";
        Service.InsideChat = false;
        Service.LoadCurrentUserMessages -= LoadTheCurrentMessages;
        Service.DeliveryConfirmed -= ForgetDraft;
        Service.SendFailed -= ReturnDraft;
    }

    /// <summary>Shows the names and avatars of all friends on the page as they were loaded last.</summary>
    private void ShowFriends()
    {
        chatSearchFriends?.UpdateUnseenMessagesUI();
        if (Service.Selected is not { Friend: var friend })
            return;
        SelectedPlayerText?.Text = friend.Name;
        SelectedPlayerImg?.Art = QuorUserProfileImages.Find(friend.Avatar);
        messageContainer?.ShowSenders();
    }

    private void LoadTheCurrentMessages(Chat chat)
    {
        if (chat != Service.Selected)
            return;
        messageContainer?.Show(chat.History.Messages);
    }

    private void HideNotSent() => NotSent?.Hide();

    /// <summary>
    /// Puts a chat's draft, a message that couldn't be sent, back into the input field, before what the player has written since. Unless the friendship has
    /// ended, also shows a note.
    /// </summary>
    private void ReturnDraft(Chat chat)
    {
        if (chat != Service.Selected || InputField is not { } field)
            return;
        NotSent?.IsOn = !chat.IsOver; // Trying again wouldn't help.
        CancelCalls(HideNotSent);
        Later(NoteSeconds, HideNotSent); // The note covers the newest messages.
        field.Text = Chat.PrependToDraft(chat.Draft, field.Text);
        chat.Draft = "";
    }

    /// <summary>Removes a message from the input field, because it has arrived after all.</summary>
    private void ForgetDraft(Chat chat, string text)
    {
        if (chat != Service.Selected || InputField is not { } field || Chat.RemoveFromDraft(text, field.Text) is var rest && rest == field.Text)
            return;
        field.Text = rest;
        NotSent?.Hide();
    }
}
