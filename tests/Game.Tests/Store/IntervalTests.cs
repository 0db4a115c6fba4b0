using Engine;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Store;

/// <summary>Sponsors between levels and in them: they are seen, and nobody waits for them.</summary>
public sealed class IntervalTests
{
    [Fact]
    public void Nobody_waits_for_a_sponsor()
    {
        using var game = new StoreGame();
        ScriptedPlayer player = game.Player;
        Assert.Equal((false, 1), Enter(press: false)); // The very first way into a level is free of it.
        Assert.Equal((true, 3), Enter(press: false));
        Assert.Equal((true, 0), Enter(press: true));
        game.Hub.gameData.noAds = true;
        Assert.Equal((false, 1), Enter(press: false));
        game.Hub.gameData.noAds = false;

        Node gull = AdProvider.Instance!.Gull!.Flight!;
        UtilityData.IsAdShown = false;
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.False(gull.IsShown); // The level's opening is shown.
        Node story = player.App.Scenes.Active.Find("Arrival")!;
        story.Hide();
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.False(gull.IsShown); // No gull flies through the hall.
        player.App.Scenes.Find<BaseLevelManager>()!.ActivateBG(1);
        UtilityClass.PlayInterstitialAdInLevel();
        player.Wait(5);
        Assert.True(gull.IsShown);
        Assert.Equal(1, player.App.Time.Scale);
        player.Wait(5);
        Assert.False(gull.IsShown);
        UtilityClass.PlayInterstitialAdInLevel(); // Too soon.
        Assert.False(gull.IsShown);
        UtilityData.IsAdShown = false;
        UtilityClass.PlayInterstitialAdInLevel();
        Assert.True(gull.IsShown);
        story.Show();
        Assert.False(gull.IsShown);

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
