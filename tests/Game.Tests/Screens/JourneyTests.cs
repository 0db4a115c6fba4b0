using Engine;
using Game.Tests.Levels;
using Korb_Mirel;

namespace Game.Tests.Screens;

/// <summary>A player's first evening, in the game's real window.</summary>
public sealed class JourneyTests : IDisposable
{
    private readonly NewPlayerGame _game = new(app => new GameWindow(app, width: 640, height: 360));

    private ScriptedPlayer Player => _game.Player;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void From_the_first_start_through_the_first_level_and_back_to_the_menu()
    {
        Player.Tap("Accept");
        Player.Tap("Confirm");
        Player.Tap("DifficultyBeginnerButton");
        Player.Tap("Dusk/Sheet/Done");
        Enter();
        Assert.Equal(0, DataManager.Instance.gameData.GoldCoinCount); // They come when they can be seen.
        Player.Restart();
        Player.UntilTouchable("Welcome/Tag/Take");
        Enter();

        IReadOnlyList<WalkthroughLine> lines = Walkthrough.Of(716).Lines;
        int half = lines.TakeWhile(line => line.Tapped != "ToYard").Count();
        Play(lines.Take(half));
        Assert.Equal(DataManager.WelcomeCoins, DataManager.Instance.gameData.GoldCoinCount);
        Player.Restart();
        Enter();
        Play(lines.Skip(half));
        Player.Tap("HomeInternet");
        Player.UntilTouchable("Play");
        int gold = DataManager.Instance.gameData.GoldCoinCount;
        Assert.True(gold > DataManager.WelcomeCoins);

        Player.Restart();
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_717", "the second level");
        Assert.Equal((gold, 1), (DataManager.Instance.gameData.GoldCoinCount, DataManager.Instance.GetTotalLevelsCompleted()));
    }

    private void Enter()
    {
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_716", "the first level");
    }

    private void Play(IEnumerable<WalkthroughLine> lines)
    {
        foreach (WalkthroughLine line in lines)
            line.Play(Player);
    }
}
