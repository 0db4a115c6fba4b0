using Engine;
using Korb_Mirel;
using Platform;
using Xunit;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>From the double click to the menu.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("game").FullName;
    private readonly ScriptedPlayer _player;

    public StartTests() => _player = new ScriptedPlayer(() =>
    {
        App app = GameStart.Begin(new AppSettings { SaveFolder = _folder, ContentFolder = BuiltGame.Content, IsScripted = true, Seed = 1, Today = () => new DateTime(2026, 5, 4, 12, 0, 0) });
        UtilityData.UseServer("http://localhost:1"); // Where nobody listens.
        return app;
    });

    private static GameData Data => DataManager.Instance.gameData;

    private string Scene => _player.App.Scenes.Active.Name;

    public void Dispose()
    {
        IReadOnlyList<Exception> faults = _player.TakeFaults();
        _player.Dispose();
        Directory.Delete(_folder, recursive: true);
        Assert.Empty(faults);
    }

    [Fact]
    public void A_new_player_is_asked_twice_and_later_goes_straight_to_the_menu()
    {
        _player.Tap("Accept");
        _player.Tap("Danish");
        _player.Tap("German");
        Assert.Equal("Weitermachen", _player.App.Scenes.Find("Confirm")!.Find<Label>()!.Text);
        _player.Tap("Confirm");
        ReachMenu("Spielen");

        _player.Restart();
        ReachMenu("Spielen");
        Assert.Equal(DataManager.WelcomeCoins, Data.GoldCoinCount);
        Assert.InRange(_player.App.Time.RealNow, 2, 3.5);
        Assert.Equal((4, "GERMAN", 2), (Data.currentLanguage, Data.currentLang, Data.PlayerSessionCount));

        _player.Restart();
        _player.Tap("Sky");
        ReachMenu("Spielen");
        Assert.InRange(_player.App.Time.RealNow, 0, 1);
    }

    [Fact]
    public void What_a_new_player_agrees_to_can_be_read_first()
    {
        foreach (string page in new[] { "Policy", "Terms" })
        {
            _player.Tap($"Privacy/{page}");
            _player.UntilTouchable($"{page}Page/Panel");
            Assert.NotEqual("", _player.App.Scenes.Find($"{page}Page")!.FindAll<Label>().Single(label => label.Node.Name == "Text").Text);
            _player.Press(Key.Escape);
        }

        _player.Tap("Accept");
        _player.UntilTouchable("Confirm");
    }

    [Fact]
    public void The_player_is_signed_in_without_being_asked()
    {
        string player = DataManager.Instance.Account.PlayerId, code = UtilityData.Token;
        Assert.StartsWith(player, code);
        _player.Restart();
        Assert.Equal(player, DataManager.Instance.Account.PlayerId);
        Assert.NotEqual(code, UtilityData.Token);

        code = UtilityData.Token;
        DataManager.Instance.Account = new Stranger();
        DataManager.Instance.SignInSilently();
        Assert.Equal(code, UtilityData.Token);
    }

    [Fact]
    public void Words_change_when_the_choice_is_confirmed_and_not_before()
    {
        _player.Tap("Accept");
        _player.Tap("Confirm");
        ReachMenu("Play");
        _player.Tap("OpenSettings");
        _player.Tap("LanguageButton");
        _player.Tap("Arabic");
        _player.Press(Key.Escape);
        Assert.Equal(("Play", "ENGLISH"), (PlayWord, LocalizationManager.Language));

        _player.Tap("LanguageButton");
        _player.Tap("Arabic");
        Assert.Equal("Play", PlayWord);
        _player.Tap("Confirm");
        Assert.Equal(("العب", true), (PlayWord, _player.App.Texts!.IsRightToLeft));
    }

    /// <summary>Doesn't want to be known.</summary>
    private sealed class Stranger : IPlayerAccount
    {
        public string PlayerId => "";
        public Task<SignInStatus> Authenticate() => Task.FromResult(SignInStatus.Cancelled);
        public Task<string> RequestAccessCode() => Task.FromResult("stranger");
    }

    private string PlayWord => _player.App.Scenes.Find("Play")!.Find<Label>()!.Text;

    private void ReachMenu(string play)
    {
        _player.Until(() => Scene == UtilityData.newMainMenuSceneName, "the menu");
        Assert.Equal(play, PlayWord);
    }
}
