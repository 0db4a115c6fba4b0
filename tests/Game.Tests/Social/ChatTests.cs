using System.Diagnostics;
using Engine;
using Game.Services;
using Korb_Mirel;
using Platform;
using Server;

namespace Game.Tests.Social;

/// <summary>The chat between friends.</summary>
public sealed class ChatTests : IDisposable
{
    private readonly SocialGame _game = new();
    private OtherPlayer? _bea;

    private string Path => $"QuorChat/{ChatManager.GetChatId(_game.Hub.Account.PlayerId, _bea!.Id)}/messages";

    public void Dispose()
    {
        _bea?.Dispose();
        _game.Dispose();
    }

    [Fact]
    public void Messages_that_both_friends_have_read_are_deleted_on_the_server_and_kept_by_the_game()
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        SendMessages("Are you there?");
        File.WriteAllText(System.IO.Path.Combine(BaseDataManager.Saves.Path, $"chatMessages{Path.Split('/')[1]}.json"), "{damaged");
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Chat]) == 1);
        OpenChat();
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Chat]) == 0);
        _game.Player.Type("Since the last tide.");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => Shown().Length == 2);
        SendMessages(new string('W', 300) + " שלום", new string('海', 1000), "Gone to bed.");
        _game.WaitFor(() => Shown().Length == 5);
        _game.Tap("ChatPage/Back");
        _game.WaitFor(() => _game.Node("UserFriendsPage").IsShown, "the page that led there");
        _game.Tap("UserFriendsPage/Back");

        foreach (Document message in _game.WaitFor(_bea.Documents.Read(Path))!)
            _game.WaitFor(_bea.Documents.Change(Path, message.Id, "seenBy", new Dictionary<string, object?> { [_bea.Id] = true }));
        OpenChat();
        _game.WaitFor(() => _game.WaitFor(_bea.Documents.Read(Path))!.Count == 0, "an empty list");
        Assert.Equal(["Are you there?", "Since the last tide.", "Gone to bed."], Shown().Where(text => text[0] is not ('W' or '海')));
    }

    [Fact]
    public void Each_message_has_its_senders_name_and_the_last_of_several_the_avatar()
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        SendMessages("Are you there?", "The tide is out.");
        _game.Hub.userData.ChangeImage(3);
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        OpenChat();
        _game.WaitFor(() => Shown().Length == 2, "her messages");
        _game.Player.Type("Since Tuesday.");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => Shown().Length == 3, "the answer");
        (string, Art?)[] senders = [("Bea", null), ("Bea", QuorUserProfileImages.Find(0)), (_game.Hub.userData.PlayerUserName, QuorUserProfileImages.Find(3))];
        Assert.Equal(senders, _game.Player.App.Scenes.Find<MessageContainer>()!.Shown
            .Select(static message => (message.Nickname!.Text, message.PortraitImage is { Node.IsShown: true } avatar ? avatar.Art : null)));
    }

    /// <summary>These letters take more room than Latin ones. What doesn't fit into one message stays in the field.</summary>
    [Theory]
    [InlineData("मि")]
    [InlineData("👩‍🚀")]
    public void A_long_text_can_be_sent_in_every_script(string letter)
    {
        string text = string.Concat(Enumerable.Repeat(letter, 700));
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        OpenChat();
        _game.Player.Type(text);
        for (int sent = 1; Find("Writing").Get<InputField>()!.Text != ""; sent++)
        {
            _game.Tap("ChatPage/Send");
            _game.WaitFor(() => Shown().Length == sent, "the next part");
        }

        Assert.True(Find("Writing").Get<InputField>()!.IsFocused);

        Assert.Equal(text, string.Concat(Shown()));
    }

    [Fact]
    public void Messages_of_a_new_friend_are_noticed_without_a_restart_and_on_the_open_page()
    {
        using var first = new OtherPlayer(_game, "Lull");
        first.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        OpenChat();
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _bea.Notify(NotificationRequestType.FriendAdded);
        _game.WaitFor(() => QuorUserProfileData.PlayerFriends.Count == 2, "both friends");
        SendMessages("Me, too.");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Chat]) == 1, "her message");
        _game.Tap("ChatFriends/ChatFriend");
        _game.WaitFor(() => Shown() is ["Me, too."], "the chat with her");
    }

    [Fact]
    public void The_page_opens_with_the_latest_chat_and_a_touched_notice_changes_to_its_senders()
    {
        using var first = new OtherPlayer(_game, "Lull");
        first.BeFriends();
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.Hub.chatData.RecentFriends.Add(_bea.Id);
        _bea.Ask("updateplayer", ("PlayerUserName", "Beatrix"));
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        first.Notify(NotificationRequestType.Chat);
        _game.WaitFor(() => _game.Player.FindTouchable("Notices/Notice") != null, "the notice");
        OpenChat();
        Assert.Equal("Beatrix", Find("SelectedPlayerText").Get<Label>()!.Text);
        _bea.Ask("updateplayer", ("PlayerUserName", "Trixie"));
        _game.WaitFor(() => Find("SelectedPlayerText").Get<Label>()!.Text == "Trixie", "her new name");
        _game.Tap("Notices/Notice");
        _game.Player.Wait(0.5f);
        Assert.Equal("Lull", _game.Player.FindTouchable("ChatPage/Send") == null ? "no chat" : Find("SelectedPlayerText").Get<Label>()!.Text);
    }

    [Fact]
    public void Many_messages_bring_one_notice_which_goes_when_the_chat_is_opened()
    {
        using var first = new OtherPlayer(_game, "Lull");
        first.BeFriends();
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        int received = 0;
        HomeServer.Pushes!.Received += _ => received++;
        OtherPlayer[] senders = [_bea, _bea, first, _bea, first, _bea];
        foreach (OtherPlayer sender in senders)
            sender.Notify(NotificationRequestType.Chat);
        List<string> shown = [];
        _game.WaitFor(() => received == senders.Length, "all notifications");
        for (; Find("Notices/Notice").IsShown; _game.Player.Wait(6))
            shown.Add(Find("Notices/Notice/From").Get<Label>()!.Text);
        Assert.Equal(["Bea", "Lull"], shown);

        SendMessages("Hello?");
        _game.WaitFor(() => PendingCounts.Count([PendingKind.Chat]) == 1, "her message");
        _bea.Notify(NotificationRequestType.Chat);
        _game.WaitFor(() => Find("Notices/Notice").IsShown, "the notice");
        OpenChat();
        Assert.False(Find("Notices/Notice").IsShown);
    }

    [Fact]
    public void The_date_over_the_messages_is_that_of_the_last_one_in_sight()
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        var saved = new MessageList();
        for (int day = 1; day < 60; day++)
            saved.messages.Add(new Message { MessageId = $"{day}", Sender = _bea.Id, Content = "Still wet.", Timestamp = $"{new DateTime(2026, 1, 1).AddDays(day):O}" });
        File.WriteAllText(System.IO.Path.Combine(BaseDataManager.Saves.Path, $"chatMessages{Path.Split('/')[1]}.json"), RecordJson.ToText(saved));
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        OpenChat();
        for (int i = 0; i < 6; i++)
        {
            _game.Player.Wheel(new(2, 0), 9);
            _game.Player.Wait(0.15f);
        }

        MessageVisibilityChecker date = _game.Player.App.Scenes.Find<MessageVisibilityChecker>()!;
        Assert.Equal((true, date.Container!.Visible.Last().Message.TimeAs("yyyy-MM-dd")), (date.targetObject!.IsShown, date.Datetext!.Text));
    }

    [Fact]
    public void Friends_are_listed_although_the_last_chats_were_on_another_server()
    {
        _game.Hub.chatData.RecentFriends.Add("ELSEWHER");
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        OpenChat();
        _game.Tap("ChatFriends/ChatFriend");
    }

    [Fact]
    public void A_message_to_somebody_who_has_ended_the_friendship_is_kept_and_a_new_request_can_be_sent()
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        OpenChat();
        Assert.True(Find("Silence").IsShown);
        _bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
        _game.Player.Type("Are we well?");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => Find("Ended").IsShown, "the truth");
        Assert.Equal((false, false, false), (Find("Writing").IsShown, Find("NotSent").IsShown, Find("Silence").IsShown));

        _game.Tap("Ended/Ask");
        _game.WaitFor(() => Find("Ended").Child("Asked") is { IsShown: true }, "the question");
        _game.WaitFor(() => _bea.Ask("addfriend", ("FriendPlayerID", _game.Hub.Account.PlayerId)) is "Added Friend" or "Already Friends", "her yes");
        _bea.Notify(NotificationRequestType.FriendAdded);
        _game.WaitFor(() => Find("Writing").IsShown, "a friend");
        Assert.Equal("Are we well?", Find("Writing").Get<InputField>()!.Text);
    }

    /// <param name="afterFriendship">Whether the account is deleted only after the friendship has ended, when the player could ask for a new one.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chat_with_somebody_who_has_deleted_their_account_says_so_and_loses_its_messages(bool afterFriendship)
    {
        _bea = new OtherPlayer(_game);
        _bea.BeFriends();
        SendMessages("Are you there?");
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        OpenChat();
        _game.WaitFor(() => Shown().Length == 1, "the message");
        if (afterFriendship)
        {
            _bea.Ask("removefriend", ("FriendPlayerID", _game.Hub.Account.PlayerId));
            _game.WaitFor(() => Find("Ended").Child("Ask") is { IsShown: true }, "the end of the friendship");
        }

        _bea.Ask("deleteplayer");
        if (afterFriendship && _game.Player.FindTouchable("Ended/Ask") != null) // Hidden if the page's own check has found the account deleted already.
            _game.Tap("Ended/Ask");
        _game.WaitFor(() => Find("EndedReason") is { IsShown: true } reason && reason.Get<Label>()!.Key == "Friends_Gone", "the reason");
        Assert.Equal((false, false), (Find("Ended").Child("Ask")!.IsShown, Find("Ended").Child("Asked")!.IsShown));
        Assert.Empty(Shown());
        Assert.Empty(Directory.GetFiles(BaseDataManager.Saves.Path, "chatMessages*"));
    }

    [Fact]
    public void A_message_that_was_read_on_one_computer_arrives_on_the_other_and_does_not_count_as_new()
    {
        using HarbourServer server = _game.StartOtherServer();
        _game.Join(server.Address);
        _bea = new OtherPlayer(_game, harbour: server.Address);
        _bea.BeFriends();
        using var laptop = new OtherPlayer(_game, "Laptop", server.Address);
        string code = _game.WaitFor(_game.Hub.Account.RequestAccessCode()), self = _game.Hub.Account.PlayerId;
        Assert.Equal(self, _game.WaitFor(laptop.Harbour.Ask(laptop.Harbour.Address + "/account/enter", [new("code", code)], default)).Text);

        _game.Player.App.Ended += () => Task.Run(async () => // Happens while this computer's game isn't running.
        {
            string id = Document.NewId();
            await _bea.Documents.Put(Path, id, new Dictionary<string, object?> { ["message"] = "Mind the tide.", ["senderId"] = _bea.Id });
            await laptop.Documents.Change(Path, id, "seenBy", new Dictionary<string, object?> { [self] = true });
            await laptop.Documents.Remove(Path, id);
        }).Wait();
        _game.Restart();
        _game.WaitFor(() => ChatManager.Instance is { Chats: [{ History.Messages: [{ Content: "Mind the tide." }] }] }, "what was read elsewhere");
        Assert.Equal(0, PendingCounts.Count([PendingKind.Chat]));
    }

    /// <summary>The connection fails before or after the message has arrived. Sent again, it must be there once.</summary>
    /// <param name="leavesMeanwhile">Whether the player leaves the chat and comes back before it is known that the message failed.</param>
    [Theory]
    [InlineData(nameof(FaultyConnection.Fault.RequestLost), false)]
    [InlineData(nameof(FaultyConnection.Fault.AnswerLost), false)]
    [InlineData(nameof(FaultyConnection.Fault.RequestLost), true)]
    public void A_message_that_could_not_be_sent_stays_in_the_text_field(string fault, bool leavesMeanwhile)
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        OpenChatThrough(connection, server.Address);

        connection.Current = leavesMeanwhile ? FaultyConnection.Fault.Delayed : Enum.Parse<FaultyConnection.Fault>(fault);
        _game.Player.Type("Can you hear me?");
        _game.Player.Press(Key.Enter);
        if (leavesMeanwhile)
        {
            _game.Tap("ChatPage/Back");
            _game.Tap("UserFriendsPage/Chat");
            _game.WaitFor(() => _game.Player.FindTouchable("ChatPage/Send") != null);
            connection.Current = Enum.Parse<FaultyConnection.Fault>(fault);
        }

        _game.WaitFor(() => Find("NotSent").IsShown || Shown().Length == 1);
        connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(() => _game.WaitFor(_game.Hub.CheckQuorUserProfile()), "an answer");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => Shown().Length == 1 && Find("Writing").Get<InputField>()!.Text == "");
        Assert.Single(_game.WaitFor(_bea!.Documents.Read(Path))!);
    }

    /// <summary>The game tries to connect again after ever longer pauses. They must not delay the messages once the server has answered a request.</summary>
    [Fact]
    public void Messages_appear_at_once_when_the_server_answers_again()
    {
        var options = new ServerOptions { Data = System.IO.Path.Combine(_game.Folder, "elsewhere") };
        var server = new HarbourServer(options);
        using var connection = new FaultyConnection(server.Address);
        OpenChatThrough(connection, connection.Address);

        server.Dispose();
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Away, "no answer");
        _game.WaitFor(Task.Delay(4500)); // The next pause takes eight seconds, and has begun by now.
        using var restarted = new HarbourServer(options);
        connection.ConnectTo(restarted.Address);
        _game.WaitFor(restarted.Ready);
        SendMessages("Sorry, the wind.");
        var sinceAnswer = Stopwatch.StartNew();
        _game.Tap("ChatPage/Again");
        _game.WaitFor(() => _game.Hub.Harbour.State == HarbourState.Joined, "an answer");
        _game.Tap("ChatPage/Writing");
        _game.Player.Type("Are you there?");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => Shown().Length == 2, "both messages");
        Assert.InRange(sinceAnswer.Elapsed.TotalSeconds, 0, 3);
    }

    /// <summary>As when the player sends the rest of a long text before it is known that the connection has failed.</summary>
    [Fact]
    public void Messages_that_are_sent_in_quick_succession_while_the_connection_fails_arrive_once_and_in_order()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        OpenChatThrough(connection, server.Address);

        connection.Current = FaultyConnection.Fault.Delayed;
        foreach (string text in (string[])["One,", "two."])
        {
            _game.Player.Type(text);
            _game.Player.Press(Key.Enter);
            _game.WaitFor(Task.Delay(100));
        }

        connection.Current = FaultyConnection.Fault.AnswerLost;
        _game.WaitFor(() => Find("NotSent").IsShown);
        connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(() => Find("Writing").Get<InputField>()!.Text == "two.", "the news that the first message has arrived");
        _game.Player.Press(Key.Enter);
        _game.WaitFor(() => Shown().Length >= 2);
        Assert.Equal(["One,", "two."], Shown());
    }

    private void OpenChat()
    {
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/Chat");
        _game.WaitFor(() => _game.Player.FindTouchable("ChatPage/Send") != null);
    }

    /// <summary>Goes to another server through a connection that can fail, and opens the chat with Bea there.</summary>
    /// <param name="beasAddress">The address by which Bea reaches that server.</param>
    private void OpenChatThrough(FaultyConnection connection, string beasAddress)
    {
        _game.Join(connection.Address);
        _bea = new OtherPlayer(_game, harbour: beasAddress);
        _bea.BeFriends();
        _game.OpenMenu();
        OpenChat();
    }

    /// <summary>Sends messages from Bea.</summary>
    private void SendMessages(params string[] texts) => Assert.All(
        texts, text => Assert.Equal(WriteResult.Done, _bea!.Put(Path, new() { ["message"] = text, ["senderId"] = _bea.Id, ["timestamp"] = ServerTime.Now })));

    private Node Find(string node) => _game.Player.App.Scenes.Find(node)!;

    private string[] Shown() => _game.Player.App.Scenes.Find<MessageContainer>() is { } page ? [.. page.Shown.Select(message => message.Message.Content)] : [];
}
