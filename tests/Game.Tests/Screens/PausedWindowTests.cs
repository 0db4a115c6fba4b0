using Engine;
using Game.Services;
using Game.Tests.Content;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>When the player minimises the window, the game is paused under a cover, which also recommends something else to play.</summary>
public sealed class PausedWindowTests : IDisposable
{
    private readonly NewsGame _game = new();

    private ScriptedPlayer Player => _game.Player;

    private (float, bool, string) Now => (Player.App.Time.Scale, Player.App.Mixer.Paused, _game.Scene);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_minimised_game_is_paused_until_the_player_continues_it()
    {
        Player.Minimise(); // The studio's emblem isn't paused.
        Assert.Equal((1f, false, UtilityData.MirelAnimationPage), Now);

        foreach ((string scene, string cover) in new[] { ("Quor_716", "Halted"), (UtilityData.congratulationPage, "HaltedAfterLevel"), ("EarnedCoins_P13_Init", "Halted") })
        {
            GameStart.Enter(Player.App, scene);
            Player.Until(() => _game.Scene == scene);
            Player.Wait(1);
            Player.Minimise();
            Player.Wait(1);
            Assert.Equal((0f, true, scene), Now);
            if (cover == "Halted")
                Player.Press(Key.Escape);
            else
                Player.Tap($"{cover}/Panel/GoOn");
            Assert.Equal((1f, false, scene), Now);
            Assert.Null(Player.FindTouchable(cover));
        }
    }

    [Fact]
    public void The_recommended_game_can_be_opened_from_a_level_a_small_game_and_a_barrow()
    {
        const int OnMenu = 5, InItsPlace = 13;
        _game.WaitFor(HomeServer.Ready);
        foreach (int smallGame in new[] { 0, OnMenu, InItsPlace })
        {
            _game.Open(smallGame == 0 ? "Quor_716" : UtilityData.newMainMenuSceneName);
            if (smallGame != 0)
            {
                SmallGame.Of(smallGame).Open(_game.Find<LoadingPage>());
                Player.Until(() => Player.App.Scenes.IsOpen(SmallGame.Of(smallGame).SceneName));
                Player.Wait(1);
            }

            _game.Hub.gameData.newAdvancedGamePromotion.currentType = FullPromotionType.RecommendedGame;
            Player.Minimise();
            _game.WaitFor(() => Player.FindTouchable("Halted/Panel/MorePlay/GamePromotionObject/Link") != null, "the tile");
            Player.Tap("Halted/Panel/MorePlay/GamePromotionObject/Link");
            _game.WaitFor(() => Player.FindTouchable("PierPlay") != null, "the pier");
            Assert.Equal((1f, false, UtilityData.newMainMenuSceneName, false), (Player.App.Time.Scale, Player.App.Mixer.Paused, _game.Scene, Player.App.Screen.IsPortrait));
        }
    }
}
