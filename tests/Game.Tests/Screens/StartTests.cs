using Engine;
using Korb_Mirel;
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
        Assert.InRange(_player.App.Time.RealNow, 2, 3.5);
        Assert.Equal((4, "GERMAN", 2), (Data.currentLanguage, Data.currentLang, Data.PlayerSessionCount));

        _player.Restart();
        _player.Tap("Sky");
        ReachMenu("Spielen");
        Assert.InRange(_player.App.Time.RealNow, 0, 1);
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

    private string PlayWord => _player.App.Scenes.Find("Play")!.Find<Label>()!.Text;

    private void ReachMenu(string play)
    {
        _player.Until(() => Scene == UtilityData.newMainMenuSceneName, "the menu");
        Assert.Equal(play, PlayWord);
    }
}
