using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The page on which friends talk. It shows what the <see cref="ChatManager"/> keeps.</summary>
public sealed class FirestoreChatManager : Component
{
    private const float ReadingTime = 5;

    public InputField? InputField;
    public MessageContainer? messageContainer;
    public ChatSearchFriends? chatSearchFriends;

    /// <summary>Who is talked to.</summary>
    public Label? SelectedPlayerText;
    public Picture? SelectedPlayerImg;

    /// <summary>Said if nothing was said yet, and if something didn't arrive.</summary>
    public Node? Silence, NotSent;

    private static ChatManager Service => ChatManager.Instance!;

    public void UnloadChat() => Scenes.Unload(UtilityData.chatSceneName);

    public void SendChatMessage()
    {
        if (Service.Selected is not { } chat || InputField is not { } field || string.IsNullOrWhiteSpace(field.Text))
            return;
        string text = field.Text;
        field.Text = "";
        NotSent?.Hide();
        Service.Send(chat, text);
    }

    public void SelectedPlayerListener(Chat chat)
    {
        Service.Selected?.Draft = InputField?.Text ?? "";
        Service.Select(chat);
        InputField?.Text = chat.Draft;
        chat.Draft = "";
        NotSent?.Hide();
        SelectedPlayerText?.Text = chat.Friend.Name;
        SelectedPlayerImg?.Art = QuorUserProfileImages.Find(chat.Friend.Avatar);
        LoadTheCurrentMessages(chat);
        chatSearchFriends?.UpdateUnseenMessagesUI();
        App.Keyboard.Focus = InputField;
    }

    protected override void Started()
    {
        if (!Service.Exists())
            return; // The page is looked at alone.
        Service.InsideChat = true;
        Service.LoadCurrentUserMessages += LoadTheCurrentMessages;
        Service.HasArrived += ForgetDraft;
        Service.HasFailed += ReturnDraft;
        chatSearchFriends?.Open();
        InputField?.Text = Service.Selected?.Draft ?? "";
        if (WithWhom() is { } chat)
            SelectedPlayerListener(chat);
        Service.Caller = "";
    }

    protected override void Destroyed()
    {
        if (!Service.Exists())
            return;
        Service.Selected?.Draft = InputField?.Text ?? "";
        Service.InsideChat = false;
        Service.LoadCurrentUserMessages -= LoadTheCurrentMessages;
        Service.HasArrived -= ForgetDraft;
        Service.HasFailed -= ReturnDraft;
    }

    private static Chat? WithWhom()
    {
        IReadOnlyList<Chat> chats = Service.Chats;
        return chats.FirstOrDefault(chat => chat.Friend.Id == Service.Caller) ?? chats.FirstOrDefault(chat => chat.Unseen > 0) ?? (chats is [var first, ..] ? first : null);
    }

    private void LoadTheCurrentMessages(Chat chat)
    {
        if (chat != Service.Selected)
            return;
        messageContainer?.Show(chat.History.Messages);
        Silence?.IsOn = chat.History.Messages.Count == 0;
    }

    private void HideNotSent() => NotSent?.Hide();

    /// <summary>Also to who has left the page meanwhile and is back.</summary>
    private void ReturnDraft(Chat chat)
    {
        if (chat != Service.Selected || InputField is not { } field)
            return;
        NotSent?.Show();
        CancelCalls(HideNotSent);
        Later(ReadingTime, HideNotSent); // The newest words lie under it.
        field.Text = Chat.Join(chat.Draft, field.Text);
        chat.Draft = "";
    }

    /// <summary>What seemed lost has arrived after all.</summary>
    private void ForgetDraft(Chat chat, string text)
    {
        if (chat != Service.Selected || InputField is not { } field || Chat.Split(text, field.Text) is var rest && rest == field.Text)
            return;
        field.Text = rest;
        NotSent?.Hide();
    }
}
