using Engine;
using Game.Tests.Levels.Level716;
using Korb_Mirel;
using Xunit;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>A player's first evening, in the game's real window.</summary>
public sealed class JourneyTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("game").FullName;
    private readonly ScriptedPlayer _player;

    public JourneyTests() => _player = new ScriptedPlayer(Start, app => new GameWindow(app, width: 640, height: 360));

    private string Scene => _player.App.Scenes.Active.Name;

    public void Dispose()
    {
        IReadOnlyList<Exception> faults = _player.TakeFaults();
        _player.Dispose();
        Directory.Delete(_folder, recursive: true);
        Assert.Empty(faults);
    }

    [Fact]
    public void From_the_first_start_through_the_first_level_and_back_to_the_menu()
    {
        _player.Tap("Accept");
        _player.Tap("Confirm");
        Enter();

        int half = Breakfast716.Walkthrough.ToList().IndexOf("tap ToYard");
        Play(0, half);
        _player.Restart();
        Enter();
        Play(half, Breakfast716.Walkthrough.Count);
        _player.Tap("Home");
        _player.UntilTouchable("Play");
        int gold = DataManager.Instance.gameData.GoldCoinCount;
        Assert.True(gold > DataManager.WelcomeCoins);

        _player.Restart();
        _player.Tap("Play"); // The next level is still to come, so the map shows where the player is.
        _player.UntilTouchable("Level2");
        Assert.Equal((UtilityData.newMainMenuSceneName, gold, 1), (Scene, DataManager.Instance.gameData.GoldCoinCount, DataManager.Instance.GetTotalLevelsCompleted()));
    }

    private void Enter()
    {
        _player.Tap("Play");
        _player.Until(() => Scene == "Quor_716", "the first level");
    }

    private void Play(int from, int to) => new PlayScript("walkthrough", [.. Breakfast716.Walkthrough.Take(from..to)]).Play(_player, "");

    private App Start()
    {
        App app = GameStart.Begin(new AppSettings { SaveFolder = _folder, ContentFolder = BuiltGame.Content, IsScripted = true, Seed = 1, Today = () => new DateTime(2026, 5, 4, 12, 0, 0) });
        UtilityData.UseServer("http://localhost:1"); // Where nobody listens.
        return app;
    }
}
