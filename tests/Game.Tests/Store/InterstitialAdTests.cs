using Engine;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Adverts that come by themselves: on the loading page before a level, and in a level, where a gull carries one through the picture.</summary>
public sealed class InterstitialAdTests
{
    [Fact]
    public void Adverts_before_and_in_a_level_can_be_skipped_and_never_stop_the_game()
    {
        using var game = new StoreGame();
        ScriptedPlayer player = game.Player;
        Assert.Equal((false, 1), Enter(press: false)); // Before the first level, there is no advert.
        Assert.Equal((true, 3), Enter(press: false));
        Assert.Equal((true, 0), Enter(press: true));
        game.Hub.gameData.noAds = true;
        Assert.Equal((false, 1), Enter(press: false));
        game.Hub.gameData.noAds = false;

        Node gull = AdProvider.Instance!.Gull!.Flight!;
        UtilityData.IsAdShown = false;
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.False(gull.IsShown); // No advert comes during the level's opening.
        Node story = player.App.Scenes.Active.Find("Arrival")!;
        story.Hide();
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.False(gull.IsShown); // The gull doesn't fly indoors.
        player.App.Scenes.Find<BaseLevelManager>()!.ActivateBG(1);
        UtilityClass.PlayInterstitialAdInLevel();
        player.Wait(5);
        Assert.True(gull.IsShown);
        Assert.Equal(1, player.App.Time.Scale);
        player.Wait(5);
        Assert.False(gull.IsShown);
        UtilityClass.PlayInterstitialAdInLevel(); // The last advert was shown too recently.
        Assert.False(gull.IsShown);
        UtilityData.IsAdShown = false;
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.True(gull.IsShown);
        story.Show();
        Assert.False(gull.IsShown);
        story.Hide();
        UtilityData.IsAdShown = false;
        player.App.Scenes.Find<BaseLevelManager>()!.OnShowTaskAd();
        player.App.Scenes.Find<QuorGameManager>()!.OpenSettingsPage();
        player.Wait(3);
        Assert.False(gull.IsShown); // The menu would hide the gull.
        player.Press(Key.Escape);
        player.Wait(0.5f);
        Assert.True(gull.IsShown);

        (bool HasCard, int Seconds) Enter(bool press)
        {
            player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
            player.Until(() => game.Scene == UtilityData.newMainMenuSceneName);
            player.Wait(1);
            player.Tap("Play");
            double start = player.App.Time.RealNow;
            player.Wait(0.5f);
            bool hasCard = LoadingPage.Shown!.Ad!.Node.IsShown;
            if (press)
                player.Tap("Loading/Interval");
            player.Until(() => game.Scene == "Quor_716");
            return (hasCard, (int)(player.App.Time.RealNow - start));
        }
    }
}
