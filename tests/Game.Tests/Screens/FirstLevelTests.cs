using Engine;
using Engine.Tests.Window;
using Game.Tests.Levels;
using Korb_Mirel;

namespace Game.Tests.Screens;

/// <summary>The game from its first start on, in its real window.</summary>
public sealed class FirstLevelTests : IDisposable
{
    private readonly NewPlayerGame _game = new(app => new GameWindow(app, width: 640, height: 360));

    private ScriptedPlayer Player => _game.Player;

    public void Dispose() => _game.Dispose();

    [Fact(Skip = TestScreen.IsMissing, SkipType = typeof(TestScreen), SkipUnless = nameof(TestScreen.Exists))]
    public void A_new_player_gets_through_the_first_level_and_into_the_second_with_restarts_in_between()
    {
        Player.Tap("Accept");
        Player.Tap("Confirm");
        Player.Tap("DifficultyBeginnerButton");
        Player.Tap("Dusk/Sheet/Done");
        Enter();
        Assert.Equal(0, DataManager.Instance.gameData.GoldCoinCount); // The welcome coins come when the menu has shown them.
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
