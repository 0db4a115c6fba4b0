using Engine;
using Game.Tests.Levels;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>Whatever the player has done, all pages of the menu show the same after a restart of the game as before.</summary>
public sealed class RestartedMenuTests
{
    /// <summary>The buttons that lead to each page from the home screen.</summary>
    private static readonly string[][] _pages =
    [
        [], ["OpenChapters"], ["OpenChapters", "Continue"], ["OpenChapters", "Continue", "Achieved"], ["OpenPier"], ["OpenSettings"], ["Paper"], ["Shop"],
        ["Shop", "ToExchange"], ["Shop", "ToWheel"], ["Shop", "ToDrawers"], ["Shop", "ToBox"],
    ];

    /// <param name="seed">Each seed gives another play.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void After_random_touches_and_a_restart_all_pages_show_the_same_as_before(int seed)
    {
        using var game = new NewPlayerGame();
        var player = new RandomMenuPlayer(game, seed);
        player.GoHome();
        game.Hub.AddGoldCoinCount(300, 0);
        game.Hub.PurchaseOneDayOffer(); // The offer's page opens and closes by itself until it is bought.
        // New players don't see everything yet.
        game.FinishLevels(4);
        game.Hub.SaveLevelData();
        player.Play(100);
        player.GoHome();
        game.Player.App.IsFullScreen = false; // Only a real window keeps this.
        string[] before = [.. _pages.SelectMany(Look)];
        game.Restart();
        player.GoHome();
        game.Player.Wait(9); // By then, the advert that comes with the start is gone.
        Assert.Equal(before, _pages.SelectMany(Look));

        IEnumerable<string> Look(string[] doors)
        {
            game.Player.App.Scenes.Load(UtilityData.newMainMenuSceneName); // The pages then open with their first tab.
            player.GoHome();
            foreach (string door in doors)
            {
                game.Player.Tap(door);
                game.Player.Wait(1);
            }

            string page = string.Join('/', doors);
            return game.Player.App.Scenes.Active.FindAll<Component>().Select(static part => part.Node).Distinct()
                .Where(static node => node.IsShown && node.WithOuter().All(static outer => outer.Alpha > 0))
                .Where(static node => node.Name is not ("eyes-open" or "eyes-shut")) // People blink.
                .Select(node => $"{page}: {node} {node.Get<Label>()?.Text} {node.Get<Picture>()?.Art?.Name} {node.Get<Button>()?.Interactable}");
        }
    }
}
