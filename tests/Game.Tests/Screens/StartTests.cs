using Engine;
using Game.Services;
using Korb_Mirel;
using Platform;
using Server;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The start of the game, up to the menu.</summary>
public sealed class StartTests : IDisposable
{
    private readonly NewPlayerGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private static GameData Data => DataManager.Instance.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_player_accepts_the_terms_and_chooses_a_language_once()
    {
        Player.Press(Key.Escape); // Skips the studio's emblem.
        Player.UntilTouchable("Accept");
        Assert.InRange(Player.App.Time.RealNow, 0, 1);
        Player.Press(Key.Escape);
        Assert.False(Player.App.HasQuit);
        Player.Tap("QuitGamePanel/Yes");
        Assert.True(Player.App.HasQuit);

        Player.Restart();
        Player.Tap("Accept");
        Player.Tap("Danish");
        Player.Restart(); // The language wasn't confirmed yet.
        Player.Tap("German");
        Assert.Equal("Weiter", ConfirmWord);
        Player.Tap("Confirm");
        ReachMenu("Spielen");

        Player.Restart();
        ReachMenu("Spielen");
        Assert.InRange(Player.App.Time.RealNow, 2, 3.5);
        Assert.Equal((4, "GERMAN", 4), (Data.currentLanguage, Data.currentLang, Data.PlayerSessionCount));

        Player.Restart();
        Player.Tap("Sky");
        ReachMenu("Spielen");
        Assert.InRange(Player.App.Time.RealNow, 0, 1);
    }

    [Fact]
    public void A_language_that_was_clicked_by_mistake_is_not_chosen()
    {
        Player.Tap("Accept");
        Player.Wait(1);
        Player.Tap(Player.App.Pointer.Position!.Value); // Meant for "I agree", which is no longer there.
        Assert.Equal("Continue", ConfirmWord);

        Player.Tap("Korean");
        Assert.NotEqual("Continue", ConfirmWord);
        Player.Press(Key.Escape);
        Assert.Equal("Continue", ConfirmWord);
        Player.Press(Key.Escape);
        ReachMenu("Play");
    }

    [Fact]
    public void A_second_game_on_the_same_files_shows_a_notice()
    {
        Player.Dispose();
        using var first = new RecordFolder(_game.Folder, new RecordCipher(BaseDataManager.encryptionKey, BaseDataManager.iv));
        Player.Restart();
        Player.Tap("Notice/Sheet");
        Assert.Null(Player.FindTouchable("Notice/Sheet"));
    }

    [Fact]
    public void The_privacy_policy_and_the_terms_can_be_read_before_they_are_accepted()
    {
        foreach (string page in new[] { "Policy", "Terms" })
        {
            Player.Tap($"Privacy/{page}");
            Player.UntilTouchable($"{page}Page/Panel");
            Assert.NotEqual("", Player.App.Scenes.Find($"{page}Page")!.FindAll<Label>().Single(label => label.Node.Name == "Text").Text);
            Player.Press(Key.Escape);
        }

        Player.Tap("Accept");
        Player.UntilTouchable("Confirm");
    }

    [Fact]
    public void The_terms_are_shown_in_the_first_language_of_the_system_that_the_game_has()
    {
        using var game = new NewPlayerGame(languages: ["nb-NO", "zh-TW", "de"]);
        game.Player.UntilTouchable("Accept");
        Assert.Equal(("我同意", "漫長的退潮"), (game.Player.App.Scenes.Find("Accept")!.Find<Label>()!.Text, game.Player.App.Title));

        game.Player.Tap("Accept");
        game.Player.Tap("Confirm"); // English is chosen until the player touches another language.
        game.Player.Until(() => game.Scene == UtilityData.newMainMenuSceneName, "the menu");
        Assert.Equal(("Play", "The Long Ebb", 1), (game.Player.App.Scenes.Find("Play")!.Find<Label>()!.Text, game.Player.App.Title, Data.currentLanguage));
    }

    [Fact]
    public void A_player_who_chooses_a_language_before_accepting_the_terms_is_not_asked_for_it_again()
    {
        Player.Tap("ToLanguages");
        Player.Tap("German");
        Player.Tap("Confirm");
        Player.UntilTouchable("Accept");

        Player.Restart();
        Player.UntilTouchable("Accept");
        Assert.Equal("Einverstanden", Player.App.Scenes.Find("Accept")!.Find<Label>()!.Text);
        Player.Tap("Accept");
        ReachMenu("Spielen");
    }

    [Fact]
    public void A_new_players_name_is_in_the_language_that_they_have_chosen()
    {
        using var game = new NewPlayerGame(hasServer: true);
        game.WaitFor(() => game.Hub.Account.IsSignedIn);
        game.Player.Tap("Accept");
        game.Player.Tap("German");
        game.Player.Tap("Confirm");
        game.WaitFor(() => game.Hub.userData.PlayerID != "", "the account");
        Assert.StartsWith("Gast ", game.Hub.userData.PlayerUserName);
        Assert.EndsWith(game.Hub.Account.Name[^6..], game.Hub.userData.PlayerUserName); // The number is that of the account, which was created before.
    }

    [Fact]
    public void A_player_whose_save_files_were_lost_gets_no_second_welcome()
    {
        using var game = new NewPlayerGame(hasServer: true);
        ReachHome();
        game.Player.Tap("DifficultyBeginnerButton");
        game.Player.Tap("Dusk/Sheet/Done");
        game.Player.Tap("Welcome/Tag/Take");
        (Data.CurrentLevelCategory, Data.CurrentLevel) = (EnumLevelCategory.Quor37, 716);
        game.Hub.UpdateLevelStateOnComplete();
        game.WaitFor(() => game.Hub.Account.IsSignedIn);
        game.WaitFor(GooglePlaySaveManager.Save());

        game.LoseSaves();
        ReachHome();
        game.WaitFor(() => Data.firstTimeLogin && game.Hub.levelData.FirstTimeLogin, "what the account keeps");
        Assert.Equal(DataManager.WelcomeCoins, Data.GoldCoinCount);
        game.WaitFor(() => game.Player.FindTouchable("DifficultyBeginnerButton") == null && game.Player.FindTouchable("Welcome/Tag/Take") == null, "no welcome");
        Assert.StartsWith("1/", game.Find<MainMenuUpdated>().progressText!.Text);

        void ReachHome()
        {
            game.Player.Tap("Accept");
            game.Player.Tap("Confirm");
            game.Player.Until(() => game.Scene == UtilityData.newMainMenuSceneName, "the menu");
        }
    }

    [Fact]
    public void An_invited_new_player_is_asked_the_first_questions_before_joining_and_loses_nothing_if_the_game_ends_meanwhile()
    {
        using var game = new NewPlayerGame(hasServer: true);
        using var server = new HarbourServer(new ServerOptions { Data = Path.Combine(game.Folder, "elsewhere") });
        using var bea = new OtherPlayer(game, harbour: server.Address);
        game.Player.Tap("Accept");
        game.Player.Tap("Confirm");
        game.Player.UntilTouchable("DifficultyBeginnerButton");
        InvitationLink.Follow(bea.Invite());
        game.WaitFor(Task.Delay(300));
        game.Player.Tap("DifficultyBeginnerButton");
        game.Player.UntilTouchable("Dusk/Sheet/Done");
        game.Restart();
        game.WaitFor(() => game.Player.FindTouchable("Dusk/Sheet/Done") != null, "the question about brightness");
        game.Player.Tap("Dusk/Sheet/Done");
        game.WaitFor(() => game.Player.FindTouchable("CreateUserPage/Me") != null, "the question for a name");
        game.Restart();
        game.WaitFor(() => game.Player.FindTouchable("CreateUserPage/Me") != null, "the question for a name");
        game.Player.Tap("CreateUserPage/Me");
        game.WaitFor(() => QuorUserProfileData.PlayerFriends.ContainsKey(bea.Id), "a friend");
        Assert.True(Data.PackType1);

        game.Restart();
        Assert.False(InvitationLink.IsWaiting);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Events_for_analytics_are_written_only_if_the_player_allows_it(bool isAllowed)
    {
        if (isAllowed)
            Player.Tap("Counting/Switch");
        Player.Tap("Accept");
        Player.Tap("Confirm");
        Player.Tap("DifficultyExpertButton"); // The question that comes before the first level.
        Player.Tap("Dusk/Sheet/Done");
        UtilityClass.AnalyticsForMail();
        Assert.Equal(isAllowed, File.Exists(Path.Combine(_game.Folder, "events.jsonl")));
    }

    [Fact]
    public void The_player_is_signed_in_by_itself_at_each_start()
    {
        string player = DataManager.Instance.Account.PlayerId, code = UtilityData.Token;
        Assert.StartsWith(player, code);
        Player.Restart();
        Assert.Equal(player, DataManager.Instance.Account.PlayerId);
        Assert.NotEqual(code, UtilityData.Token);

        code = UtilityData.Token;
        DataManager.Instance.Account = new RefusingAccount();
        DataManager.Instance.SignInSilently();
        Assert.Equal(code, UtilityData.Token);
    }

    [Fact]
    public void The_language_changes_only_when_the_choice_is_confirmed()
    {
        Player.Tap("Accept");
        Player.Tap("Confirm");
        ReachMenu("Play");
        Player.Tap("DifficultyExpertButton");
        Player.Tap("Dusk/Sheet/Done");
        Player.Tap("OpenSettings");
        Player.Tap("LanguageButton");
        Player.Tap("Arabic");
        Player.Press(Key.Escape);
        Assert.Equal(("Play", "ENGLISH"), (PlayWord, LocalizationManager.Language));

        Player.Tap("LanguageButton");
        Player.Tap("Arabic");
        Assert.Equal("Play", PlayWord);
        Player.Tap("Confirm");
        Assert.Equal(("العب", true), (PlayWord, Player.App.Texts!.IsRightToLeft));
    }

    /// <summary>An account to which the player can't sign in.</summary>
    private sealed class RefusingAccount : IPlayerAccount
    {
        public string PlayerId => "";
        public string Name => "";
        public bool IsSignedIn => false;
        public Task<SignInStatus> Authenticate() => Task.FromResult(SignInStatus.Cancelled);
        public Task<SignInStatus> SignInManually(bool mayShareName = true) => Authenticate();
        public void Forget() { }
        public Task<SignInStatus> EnterAccessCode(string code, bool mayLoseFriends = true) => Authenticate();
        public Task<string> RequestAccessCode() => Task.FromResult("stranger");
    }

    private string PlayWord => Player.App.Scenes.Find("Play")!.Find<Label>()!.Text;
    private string ConfirmWord => Player.App.Scenes.Find("Confirm")!.Find<Label>()!.Text;

    private void ReachMenu(string play)
    {
        Player.Until(() => _game.Scene == UtilityData.newMainMenuSceneName, "the menu");
        Assert.Equal(play, PlayWord);
    }
}
