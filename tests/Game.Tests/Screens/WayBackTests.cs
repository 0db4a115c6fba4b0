using Engine;
using Korb_Mirel;

namespace Game.Tests.Screens;

/// <summary>Links lead across several pages. From there, the player returns step by step.</summary>
public sealed class WayBackTests : IDisposable
{
    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;

    public void Dispose() => _game.Dispose();

    /// <summary>Some small games open on top of the menu, others replace it: then all pages have to open anew.</summary>
    [Theory]
    [InlineData("OpenPier", "PierStars", "recommendedGamesBtn", "Short1", "Quor_EarnedCoins_P1")]
    [InlineData("OpenChapters", "Chapters/Gold", "TrendingGamesBtn", "Long6", "Quor_EarnedCoins_P16_main")]
    public void From_a_game_in_the_Gazette_the_player_returns_to_where_the_store_was_opened(string page, string store, string tab, string tile, string scene)
    {
        Player.App.Assets.Mount(new AssetFolder(Path.Combine(Project.Content, "earnedcoins_p16")));
        _game.FinishLevels(4); // Earlier, the Gazette has only one tab.
        Player.Tap(page);
        Player.Tap(store);
        if (page == "OpenPier")
            Player.Tap("Ballast/Gold"); // The counter of stars opens the drawers, from which others lead to the store.
        Player.Tap("ToSkips");
        Player.Tap("ToGazette");
        Player.Tap(tab);
        Player.Tap(tile);
        Player.Tap("PierPlay");
        Player.Until(() => Player.App.Scenes.IsOpen(scene), "the game");
        Player.Wait(1);
        BackTo("PierPlay");
        BackTo(tab);
        BackTo("ToGazette");
        Assert.True(_game.Node("StorePage/Skips").IsShown);
        BackTo(store);
        Assert.Equal(page != "OpenPier", _game.Node("Theme").Get<Speaker>()!.IsPlaying); // The page of small games has music of its own.
        BackTo("OpenPier");
        Assert.False(BackKey.IsAnyShown);
    }

    [Fact]
    public void A_link_that_was_followed_in_a_level_leads_back_to_the_level()
    {
        _game.Find<LoadingPage>().EnterLevel(717);
        Player.Until(() => _game.Scene == "Quor_717", "the level");
        GameLink.Open("game:minigame/1");
        Player.UntilTouchable("PierPlay");
        Player.Press(Key.Escape);
        Player.Until(() => _game.Scene == "Quor_717", "the level again");
    }

    private void BackTo(string button)
    {
        Player.Press(Key.Escape);
        Player.UntilTouchable(button);
        Player.Wait(1);
    }
}
