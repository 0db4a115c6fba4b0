using Engine;
using Game.Services;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Tests.Social;

/// <summary>Pages about the player's account, country and rating, which ask the server.</summary>
public sealed class AccountPageTests : IDisposable
{
    private readonly SocialGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void After_rating_the_game_the_player_sees_the_average_of_all_players()
    {
        _game.Tap("OpenSettings");
        _game.Tap("Settings/Panel/Doors/Review");
        _game.Tap("ReviewSheet/Star4");
        Label words = InAppReviewManager.Instance!.Words!;
        _game.WaitFor(Task.Delay(300));
        Assert.Equal("Thank you", words.Text); // As long as nobody else has rated, no average is shown.
        Assert.Equal(4, _game.Hub.GetRatingByChapter((int)_game.Hub.gameData.CurrentLevelCategory)?.StarCount);

        using var bea = new OtherPlayer(_game);
        Assert.Equal("ok", _game.WaitFor(bea.Harbour.Ask($"{bea.Harbour.Address}/vespary/chapter_rating/submit_chapter_rating1_50.php", [new("user_id", bea.Id), new("ratings", new string('2', 50))], default)).Text);
        _game.Tap("ReviewSheet/Star4");
        _game.WaitFor(() => words.Text == "Thank you\nAll players: 3.0 of 5", "the average");

        InAppReviewManager.Instance.Rate(4);
        InAppReviewManager.Instance.RequestReview(); // The dialog is opened again before the server has answered.
        string question = words.Text;
        _game.WaitFor(Task.Delay(300));
        Assert.Equal(question, words.Text);
    }

    [Fact]
    public void While_the_account_is_being_created_or_deleted_the_player_cannot_press_anything_else()
    {
        using var connection = new FaultyConnection(_game.Hub.Harbour.OwnServer);
        _game.WaitFor(_game.Hub.Harbour.Join(connection.Address));
        _game.OpenMenu();
        QuorUserProfileManager profile = _game.Find<QuorUserProfileManager>();
        profile.AskForName(profile.ShowUserProfilePage);
        connection.Current = FaultyConnection.Fault.Delayed;
        _game.Tap("CreateUserPage/Me");
        Assert.Null(_game.Player.FindTouchable("OpenFriends"));
        connection.Current = FaultyConnection.Fault.None;
        _game.Tap("StrikeOut");
        connection.Current = FaultyConnection.Fault.Delayed;
        _game.Tap("StrikeQuestion/Yes");
        Assert.Null(_game.Player.FindTouchable("StrikeOut"));
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Tap("NoAnswer/Close");
        connection.Current = FaultyConnection.Fault.None;
        _game.Tap("StrikeOut");
        _game.Tap("StrikeQuestion/Yes");
        _game.WaitFor(() => _game.Hub.userData.PlayerID == "", "the end of the account");
        Assert.Null(_game.Player.FindTouchable("StrikeOut"));
        _game.WaitFor(() => _game.Scene == UtilityData.MirelAnimationPage, "the first scene");
    }

    [Fact]
    public void With_a_code_from_the_server_where_they_are_players_continue_there_with_the_account_of_their_other_machine()
    {
        using HarbourServer club = _game.StartOtherServer();
        using var desktop = new OtherPlayer(_game, "Ann", club.Address);
        using var ben = new OtherPlayer(_game, "Ben", club.Address);
        string code = RequestCode(desktop);
        _game.Join(club.Address);
        _game.OpenMenu();
        string before = _game.Hub.Account.PlayerId;
        Assert.Equal("Added Friend", ben.Ask("addfriend", ("FriendPlayerID", before), ("Invitation", _game.Hub.Harbour.Invitation)));

        OpenCodeEntry();
        _game.Player.Type(code);
        _game.Tap("EntryPanel/Go");
        _game.Tap("FriendsQuestion/Panel/No"); // Ben would be lost.
        Assert.Equal(before, _game.Hub.Account.PlayerId);
        _game.Tap("EntryPanel/Go");
        _game.Tap("FriendsQuestion/Panel/Yes");
        CloseCodeEntry();
        _game.WaitFor(() => _game.Hub.userData is { IsPlayerAddedToDB: true } player && player.PlayerID == desktop.Id, "the other account");
        ben.Notify(NotificationRequestType.FriendRequest);
        _game.Tap("Notices/Notice");
    }

    [Fact]
    public void A_code_from_home_brings_the_name_but_a_friends_server_needs_its_own_and_says_so()
    {
        using var home = new HarbourServer(new ServerOptions { Data = Path.Combine(_game.Folder, "home") });
        using HarbourServer club = _game.StartOtherServer();
        using (var desktop = new OtherPlayer(_game, "Ann", home.Address))
        {
            OpenCodeEntry();
            _game.Player.Type(RequestCode(desktop));
            _game.Tap("EntryPanel/Go");
            CloseCodeEntry();
        }

        Assert.Equal("Ann", _game.Words("AccountName"));
        _game.OpenMenu();
        using var bea = new OtherPlayer(_game);
        _game.WaitFor(() => bea.Ask("getplayer", ("PlayerID", _game.Hub.userData.PlayerID)).Contains("Ann", StringComparison.Ordinal), "the new name on the own server");

        using var ann = new OtherPlayer(_game, "Ann", club.Address); // The same other machine.
        using var ben = new OtherPlayer(_game, "Ben", club.Address);
        _game.Find<HarbourPage>().OpenAndJoin(ben.Invite());
        _game.Tap("CreateUserPage/Elsewhere");
        _game.Player.Type(RequestCode(ann));
        _game.Tap("EntryPanel/Go");
        CloseCodeEntry();
        _game.Tap("InvitationQuestion/Yes"); // Ben's invitation has waited meanwhile.
        _game.WaitFor(() => ann.Ask("getfriends").Contains(ben.Id, StringComparison.Ordinal), "a friend of the account of the other machine");
        Assert.DoesNotContain("Ann", ben.Ask("findfriends", ("SearchIndex", "0")), StringComparison.Ordinal); // Only his friend has the name.
    }

    [Fact]
    public void After_a_code_from_a_friends_server_a_button_leads_to_the_friends_there()
    {
        using HarbourServer club = _game.StartOtherServer();
        using var desktop = new OtherPlayer(_game, "Ann", club.Address);
        using var ben = new OtherPlayer(_game, "Ben", club.Address);
        Assert.Equal("Added Friend", ben.Ask("addfriend", ("FriendPlayerID", desktop.Id), ("Invitation", desktop.Harbour.Invitation)));
        OpenCodeEntry();
        _game.Player.Type(RequestCode(desktop));
        _game.Tap("EntryPanel/Go");
        _game.WaitFor(() => _game.Player.Find("EntryPanel/ToFriends") is { IsShown: true }, "the progress");
        HarbourPage harbour = _game.Find<HarbourPage>();
        harbour.ShowJoinForm(); // As players do who close the dialog first.
        Assert.Equal(new Uri(club.Address).Authority, harbour.Typed!.Text);
        harbour.HideJoinForm();
        _game.Tap("EntryPanel/ToFriends");
        _game.WaitFor(() => _game.Hub.userData.PlayerID == desktop.Id && _game.Node("FriendsPanel").IsShown, "the friends there");
        Assert.Equal(ben.Id, QuorUserProfileData.PlayerFriends.Keys.Single());
    }

    [Fact]
    public void A_code_that_another_machine_has_used_is_no_longer_shown()
    {
        using HarbourServer club = _game.StartOtherServer();
        _game.Join(club.Address);
        _game.OpenMenu();
        using var ben = new OtherPlayer(_game, "Ben", club.Address);
        ben.BeFriends();
        _game.WaitFor(_game.Hub.CheckQuorUserProfile());
        _game.Tap("OpenSettings");
        _game.Tap("Settings/Panel/Doors/Restore");
        _game.Tap("RestorePanel/Panel/Along");
        ProgressTransferPage page = _game.Player.App.Scenes.Active.FindAll<ProgressTransferPage>().First(page => page.Node.IsShown);
        _game.WaitFor(() => page.Code!.Text.Contains("  ", StringComparison.Ordinal), "the code");
        _game.Player.Wait(4);
        Assert.Contains($"Your friends wait at {new Uri(club.Address).Authority}", page.CodeText!.Text, StringComparison.Ordinal);
        using var laptop = new OtherPlayer(_game, "Laptop", club.Address);
        _game.WaitFor(new HarbourAccount(laptop.Harbour, () => "").EnterAccessCode(page.Code!.Text.Split(' ')[^1]));
        _game.WaitFor(() => page.Code!.Text == "Done!", "the note that the code was used");
    }

    [Fact]
    public void A_code_whose_answer_got_lost_counts_as_soon_as_the_server_answers_again()
    {
        using HarbourServer club = _game.StartOtherServer();
        using var connection = new FaultyConnection(club.Address);
        using var desktop = new OtherPlayer(_game, "Ann", club.Address);
        string code = RequestCode(desktop).Split(' ')[^1];
        _game.Join(connection.Address);
        _game.OpenMenu();
        connection.Current = FaultyConnection.Fault.AnswerLost;
        Assert.Equal(SignInStatus.InternalError, _game.WaitFor(_game.Hub.Account.EnterAccessCode(code)));
        connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(() => _game.Hub.userData.PlayerID == desktop.Id, "the account of the other machine");
    }

    [Fact]
    public void A_name_that_was_changed_on_another_machine_stays_when_this_one_changes_only_the_face()
    {
        using HarbourServer club = _game.StartOtherServer();
        _game.Hub.userData.Rename("Ada");
        _game.Hub.userData.HasChosenName = true;
        _game.Join(club.Address);
        _game.OpenMenu();
        using var ben = new OtherPlayer(_game, "Ben", club.Address);
        string id = _game.Hub.userData.PlayerID;
        using var laptop = new OtherPlayer(_game, "Laptop", club.Address);
        _game.WaitFor(new HarbourAccount(laptop.Harbour, () => "").EnterAccessCode(_game.WaitFor(_game.Hub.Account.RequestAccessCode())));
        laptop.Ask("updateplayer", ("PlayerID", id), ("PlayerUserName", "Ada II"), ("PlayerAvatar", "5"));

        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/You");
        _game.Tap("Faces/Face7");
        _game.WaitFor(() => ben.Ask("getplayer", ("PlayerID", id)).Contains("|Ada II|--|--|7|--|--|", StringComparison.Ordinal), "the name from there and the face from here");
        _game.WaitForWords("ProfileUserNameText", "Ada II");
        _game.Tap("NameShown/Edit");
        _game.Player.Type("Ada");
        _game.Tap("NameEditor/Accept");
        _game.WaitFor(() => ben.Ask("getplayer", ("PlayerID", id)).Contains("|Ada|--|--|7|--|--|", StringComparison.Ordinal), "the name that was chosen here last");

        _game.Tap("NameShown/Edit");
        _game.Player.Type("ben");
        _game.Tap("NameEditor/Accept");
        _game.WaitForWords("UserAddFriendResultAlphaObject", "Somebody here has this name already.");
        Assert.Equal("Ada", _game.Hub.userData.NameForOthers());
        _game.Tap("NameEditor/Accept");
        _game.WaitFor(() => ben.Ask("getplayer", ("PlayerID", id)).Contains("|ben|", StringComparison.Ordinal), "the name that two players have");

        laptop.Ask("updateplayer", ("PlayerID", id), ("PlayerUserName", "Silly"));
        _game.OpenMenu();
        _game.WaitFor(() => _game.Hub.userData.NameForOthers() == "Silly", "the name there");
        _game.WaitFor(_game.Hub.Harbour.Leave());
        _game.OpenMenu();
        Assert.Equal("ben", _game.Hub.userData.NameForOthers()); // No friend's server can change the name elsewhere.
    }

    [Fact]
    public void Two_players_on_a_server_can_have_the_same_name_if_the_second_one_confirms_it()
    {
        using HarbourServer club = _game.StartOtherServer();
        using var bea = new OtherPlayer(_game, "Bea", club.Address);
        _game.GoToServer(club.Address);
        _game.WaitFor(() => _game.Node("CreateUserPage").IsShown, "the question for a name");
        _game.Player.Type("bea");
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => _game.Node("CreateUserPage/NameTaken").IsShown, "the note that the name is taken");
        Assert.Equal("", _game.Hub.Account.PlayerId);
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => bea.Ask("findfriends", ("SearchIndex", "0")).Contains("bea", StringComparison.Ordinal), "the second player");
    }

    [Fact]
    public void An_account_that_was_deleted_on_another_machine_is_not_made_again_unasked()
    {
        using HarbourServer club = _game.StartOtherServer();
        _game.Hub.userData.HasChosenName = true;
        _game.Join(club.Address);
        _game.OpenMenu();
        using var laptop = new OtherPlayer(_game, "Laptop", club.Address);
        var account = new HarbourAccount(laptop.Harbour, () => "");
        Assert.Equal(SignInStatus.Success, _game.WaitFor(account.EnterAccessCode(_game.WaitFor(_game.Hub.Account.RequestAccessCode()))));
        Assert.Equal("Successful", laptop.Ask("deleteplayer", ("PlayerID", account.PlayerId)));

        _game.Tap("OpenFriends"); // Finds out that the server doesn't know the player any more.
        _game.WaitFor(() => !_game.Hub.Account.IsSignedIn, "the end of the account");
        _game.Tap("UserFriendsPage/Ranks");
        _game.Tap("CreateUserPage/Me");
        _game.WaitFor(() => _game.Hub.Account.IsSignedIn && _game.Hub.userData.PlayerID != account.PlayerId, "a new account");
    }

    [Fact]
    public void Pages_that_were_opened_while_the_server_did_not_answer_are_filled_when_it_does()
    {
        using HarbourServer server = _game.StartOtherServer();
        using var connection = new FaultyConnection(server.Address);
        _game.Join(connection.Address);
        _game.OpenMenu();
        connection.Current = FaultyConnection.Fault.RequestLost;
        _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        _game.Player.Wait(1);
        _game.Tap("OpenSettings");
        _game.Tap("Restore");
        _game.WaitFor(() => _game.Node("retriveFaiedText").IsShown, "the failure");
        connection.Current = FaultyConnection.Fault.None;
        _game.WaitFor(() => _game.Node("CloudProgress").IsShown && _game.Find<QuorUserProfileManager>().PlayerWorldRank == 1, "the account and the rank");
    }

    [Fact]
    public void Closing_the_question_for_a_rating_lets_Escape_work_again()
    {
        _game.Hub.LoadSceneAsync(UtilityData.popSceneName, 2);
        _game.Tap("ReviewSheet/Close");
        _game.Player.Press(Key.Escape);
        _game.Tap("QuitGamePanel/No");
    }

    [Fact]
    public void What_cannot_be_opened_in_another_program_is_copied_to_the_clipboard()
    {
        _game.Player.App.HasProgramsInScript = false;
        ShareSheet.Instance!.OpenPicture("Share_Picture", "I was here & there.", []);
        FailedLinkNotice notice = _game.Player.App.Scenes.Find<FailedLinkNotice>()!;
        _game.Tap("Sheet/Ways/Copy");
        _game.Tap("Sheet/Ways/Letter");
        Assert.Equal(("I was here & there.", true), (_game.Player.App.Clipboard.Text, notice.Note!.IsShown));
        Assert.Equal(("I was here & there.", false), (notice.Address!.Text, ShareSheet.Instance.Copied!.IsShown)); // One message is enough.
        _game.Tap("Sheet/Ways/ShowFile");
        string file = _game.Player.App.Clipboard.Text;
        Assert.Equal((true, file), (File.Exists(file), notice.Address.Text));
    }

    [Theory]
    [InlineData("page")]
    [InlineData("scene")]
    public void The_address_of_a_link_that_could_not_be_opened_goes_when_another_page_or_scene_opens(string opened)
    {
        _game.Player.App.HasProgramsInScript = false;
        Node note = _game.Player.App.Scenes.Find<FailedLinkNotice>()!.Note!;
        _game.Player.App.OpenLink("mailto:hello@example.com");
        _game.Player.Wait(1);
        Assert.True(note.IsShown);
        if (opened == "page")
            _game.Tap("OpenChapters");
        else
            _game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        _game.Player.Wait(1);
        Assert.False(note.IsShown);
    }

    [Fact]
    public void Countries_are_listed_in_the_players_language_and_saved_by_their_English_names()
    {
        _game.Hub.gameData.currentLanguage = (int)Languages.GERMAN + 1;
        _game.Hub.LoadLocalizationFromResources();
        _game.Tap("OpenFriends");
        _game.Tap("HarbourSheet/Body/From");
        DropDown list = _game.Node("HomePlace/Country").Get<DropDown>()!;
        Assert.Equal(["Neap", "Afghanistan", "Ägypten"], list.Options.Take(3).Select(country => country.Text));
        Assert.DoesNotContain(list.Options, country => country.Text.Contains('_'));
        list.Value = 2;
        _game.Tap("HomePlace/Keep");
        _game.WaitFor(() => _game.Hub.userData.PlayerCountry == "Egypt");
    }

    [Fact]
    public void A_player_who_has_typed_a_name_on_their_profile_is_not_asked_for_one()
    {
        using var bea = new OtherPlayer(_game); // Without other players, the profile doesn't open.
        _game.Tap("OpenFriends");
        _game.Tap("UserFriendsPage/You");
        _game.Tap("NameShown/Edit");
        _game.Player.Type("  ");
        _game.Tap("NameEditor/Accept");
        _game.WaitForWords("UserAddFriendResultAlphaObject", "Please enter a name.");
        _game.Player.Press(Key.Escape);
        _game.Player.Wait(0.1f);
        Assert.False(_game.Node("UserAddFriendResultAlphaObject").IsOn);
        _game.Tap("NameShown/Edit");
        _game.Player.Type("Ottilie");
        _game.Tap("UserProfilePage/Back"); // Saves the name without a tap on its tick.
        _game.Find<HarbourPage>().OpenHarbour();
        _game.WaitFor(() => _game.Hub.Harbour.State == Platform.HarbourState.Open, "an open server");
        Assert.Equal("Ottilie", _game.Hub.userData.PlayerUserName);
    }

    [Fact]
    public void Every_country_has_a_flag() =>
        Assert.All(Countries.All(), country => Assert.NotEqual("flags/elsewhere", QuorWorldFlags.Instance!.GetWorldFlag(country)?.Name));

    [Fact]
    public void A_player_who_is_not_signed_in_can_do_so_on_the_page_of_the_account_and_get_the_progress_from_there()
    {
        _game.Hub.Account.Forget();
        _game.Tap("OpenSettings");
        _game.Tap("Settings/Panel/Doors/Restore");
        Assert.False(_game.Node("ToAccount").Get<Button>()!.IsUsable);
        _game.Tap("RestorePanel/Panel/There/LoginButton");
        _game.WaitFor(() => _game.Node("CloudProgress").IsShown, "the account");
        Assert.Equal((true, _game.Hub.userData.PlayerUserName), (_game.Node("ToAccount").Get<Button>()!.IsUsable, _game.Words("AccountName")));
        Assert.True(_game.Node("SameComputerNote").IsShown); // The account has a copy of the player's progress.

        var copy = new GameData { GoldCoinCount = _game.Hub.gameData.GoldCoinCount + 7, KeyCount = 3, CopySavedBy = "another" };
        SaveToAccount(copy);
        _game.Tap("FromAccount"); // The page still shows the copy from before.
        _game.WaitFor(() => _game.Node("FromAccountQuestion").IsShown, "the question");
        Assert.Equal(("3", false), (_game.Words("totalKeysOnline"), _game.Node("Copied").IsShown));
        Assert.Contains($"{copy.GoldCoinCount} instead of {_game.Hub.gameData.GoldCoinCount}", _game.Find<RestoreProgressPage>().FromAccountText!.Text, StringComparison.Ordinal);
        _game.Tap("FromAccountQuestion/Panel/Yes");
        _game.WaitFor(() => _game.Node("Copied").IsShown, "the note that the progress was copied");
    }

    [Fact]
    public void A_gift_on_the_map_that_is_closed_in_the_account_can_be_opened_after_the_progress_was_taken_over_from_there()
    {
        _game.FinishLevels(3);
        _game.Hub.gameData.TakenFromMap.Add(1);
        OpenMap();
        Assert.False(_game.Node("MysteryBoxCoin10Btn").IsShown);
        _game.Player.Press(Key.Escape);
        _game.Player.Press(Key.Escape);
        SaveToAccount(new GameData { CopySavedBy = "another" });
        _game.Tap("OpenSettings");
        _game.Tap("Settings/Panel/Doors/Restore");
        _game.WaitFor(() => _game.Node("CloudProgress").IsShown, "the account");
        _game.Tap("FromAccount");
        _game.Tap("FromAccountQuestion/Panel/Yes");
        _game.WaitFor(() => _game.Node("Copied").IsShown, "the note that the progress was copied");
        _game.Tap("RestorePanel/Panel/Close");
        _game.Player.Press(Key.Escape);
        OpenMap();
        _game.Tap("MysteryBoxCoin10Btn");

        void OpenMap()
        {
            _game.Tap("OpenChapters");
            _game.Tap("Chapters/Current/Continue");
            _game.Player.Wait(1);
        }
    }

    [Fact]
    public void A_player_who_copies_the_progress_to_an_account_that_takes_nothing_now_is_told_that_it_has_failed()
    {
        using var connection = new FaultyConnection(_game.Hub.Harbour.OwnServer);
        _game.Join(connection.Address);
        _game.Tap("OpenSettings");
        _game.Tap("Settings/Panel/Doors/Restore");
        _game.WaitFor(() => _game.Node("CloudProgress").IsShown, "the account");
        _game.Tap("ToAccount");
        _game.WaitFor(() => _game.Node("ToAccountQuestion").IsShown, "the question");
        connection.Current = FaultyConnection.Fault.TooManyRequests;
        _game.Tap("ToAccountQuestion/Panel/Yes");
        _game.WaitFor(() => _game.Node("retriveFaiedText").IsShown || _game.Node("Copied").IsShown, "an answer");
        Assert.False(_game.Node("Copied").IsShown);
    }

    private void OpenCodeEntry()
    {
        _game.Tap("OpenSettings");
        _game.Tap("Settings/Panel/Doors/Restore");
        _game.Tap("RestorePanel/Panel/Elsewhere");
    }

    /// <summary>Waits until the progress of the other machine has arrived, and closes the dialog.</summary>
    private void CloseCodeEntry()
    {
        ProgressTransferPage page = _game.Player.App.Scenes.Active.FindAll<ProgressTransferPage>().First(page => page.Node.IsShown);
        _game.WaitFor(() => page.EntryText!.Text.StartsWith("Your progress is here.", StringComparison.Ordinal), "the progress");
        _game.Tap("EntryPanel/Go");
    }

    /// <summary>Saves some progress to a player's account, and returns the line that their machine shows under "Take me along".</summary>
    private string RequestCode(OtherPlayer player)
    {
        _game.WaitFor(new SavedGames(player.Harbour).Write(UtilityData.onlineSaveFileName, "{}"u8.ToArray()));
        return $"{new Uri(player.Harbour.Address).Authority} {_game.WaitFor(new HarbourAccount(player.Harbour, () => "").RequestAccessCode())}";
    }

    /// <summary>Replaces the copy of the player's progress in their account, as another computer would.</summary>
    private void SaveToAccount(GameData copy)
    {
        _game.WaitFor(() => !GooglePlaySaveManager.isSaving, "the end of the menu's own save");
        _game.WaitFor(new SavedGames(_game.Hub.Harbour).Write(UtilityData.onlineSaveFileName, System.Text.Encoding.UTF8.GetBytes(RecordJson.ToText(copy))));
    }
}
