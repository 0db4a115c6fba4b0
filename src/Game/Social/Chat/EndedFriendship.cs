using Engine;

namespace Korb_Mirel;

/// <summary>
/// Replaces the input field of the chat page while the two players aren't friends any more, because the server then refuses their messages. Has a button that
/// sends a friend request, unless the other player has deleted their account.
/// </summary>
public sealed class EndedFriendship : Component
{
    /// <summary>The input field and its button. Shown while the two players are friends.</summary>
    public Node? Writing, Send;

    /// <summary>
    /// Ended is shown in place of the input field. It contains Ask, the button that sends or accepts a friend request, and Asked, a text that replaces the
    /// button once the request was sent.
    /// </summary>
    public Node? Ended, Ask, Asked;

    /// <summary>The text in Ended that says why messages don't arrive.</summary>
    public Label? EndedReason;

    private Chat? _checked; // The ended chat for which the server was asked whether the friend still has an account.

    private static Chat? Chat => ChatManager.Instance?.Selected;

    public async void SendFriendRequest()
    {
        if (Chat is { } chat && Scenes.Find<QuorUserProfileManager>() is { } profile && !await profile.SendFriendRequest(chat.Friend.Id))
            ChatManager.Instance.Alive()?.CheckAccount(chat); // The friend may have deleted it since the last check.
    }

    protected override void Enabled()
    {
        Show();
        _ = Scenes.Find<QuorUserProfileManager>()?.GetOurFriendRequest(); // The other player may have declined a request since.
    }

    protected override void EachFrame() => Show();

    private void Show()
    {
        bool isOver = Chat is { IsOver: true };
        Writing?.IsOn = !isOver;
        Send?.IsOn = !isOver;
        Ended?.IsOn = isOver;
        if (!isOver)
        {
            _checked = null;
            return;
        }

        if (_checked != Chat)
            ChatManager.Instance?.CheckAccount(_checked = Chat!);
        string friend = Chat!.Friend.Id;
        QuorUserProfileManager? profile = Scenes.Find<QuorUserProfileManager>();
        EndedReason?.Key = Chat.IsFriendDeleted ? "Friends_Gone" : "Chat_Ended";
        Asked?.IsOn = !Chat.IsFriendDeleted && profile?.OurRequestIDs.Contains(friend) == true;
        Ask?.IsOn = !Chat.IsFriendDeleted && Asked is not { IsOn: true };
        Ask?.Find<Label>()?.Key = profile?.AskKey(friend) ?? "Friends_Ask";
    }
}
