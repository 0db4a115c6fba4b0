using System.Numerics;
using Korb_Mirel;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>The first level as a whole: what only this level does.</summary>
public sealed class WholeLevelTests
{
    [Fact]
    public void The_layers_of_the_music_join_in_one_after_the_other() => Assert.Equal([0, 1, 2, 3], LevelTour.Of(716).MusicLayers);

    [Theory]
    [InlineData("sea-horse", 3, "LaidSeaHorse")]
    [InlineData("jam", 0, "LaidJam")]
    [InlineData("sliced-bread", 9, "LaidBread1")]
    public void A_thing_dropped_on_the_table_in_the_room_is_laid_at_its_place(string thing, int id, string laid)
    {
        using var game = new GuidedLevel(716);
        game.GoTo("ToTable");
        game.AddToTray(id);
        game.Do($"drag {thing} ToTable");
        game.Player.Wait(3);
        Assert.True(game.Player.Find(laid)!.IsOn);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(-4)] // The slices of the first loaf lie there.
    public void The_second_loaf_is_cut_on_whichever_of_the_slicers_boards_it_is_put(float x)
    {
        using var game = new GuidedLevel(716);
        game.GoTo("Scraper");
        foreach ((int thing, int piece) in ((int, int)[])[(4, 0), (8, 0), (8, 1)])
            game.AddToTray(thing, piece);
        game.Level.ChangeToBG(1);
        game.OpenCloseUp(11);
        game.Player.Drag("blade", "Slicer");
        game.Player.Wait(2);
        game.Player.Drag("loaf", "Slicer");
        game.Player.Wait(2);
        game.Player.Drag(game.Player.PointOf("loaf"), new Vector2(x, -1.5f));
        game.Player.Wait(2);
        Assert.True(game.Player.Find("Slices2")!.IsOn);
    }

    [Fact]
    public void A_thing_can_be_taken_out_of_the_tray_while_a_new_one_flies_there()
    {
        using var game = new GuidedLevel(716);
        game.GoTo("Scraper");
        game.AddToTray(3);
        game.Do("tap Scraper");
        Assert.Equal(("scraper", true), (game.Level.InventoryObjectManager!.SelectedInventoryObject?.Name, game.Player.FindTouchable("sea-horse") != null));
    }

    [Theory]
    [InlineData("sea-horse soup tea jam cheese sliced-bread sliced-bread")]
    [InlineData("sliced-bread cheese sea-horse tea jam soup sliced-bread")]
    [InlineData("jam sliced-bread sliced-bread cheese sea-horse tea soup")]
    public void The_table_can_be_laid_in_any_order(string order)
    {
        using var game = new GuidedLevel(716);
        foreach ((int thing, int piece) in ((int, int)[])[(3, 0), (6, 0), (7, 0), (0, 0), (1, 0), (9, 0), (9, 1)])
            game.AddToTray(thing, piece);
        game.GoTo("ToTable");
        game.Do("tap ToTable");
        game.Do("drag soup Wood");
        Assert.Equal(0, game.Find<LevelManager_716>().DropitemintheTable); // Hot things can't stand on bare wood.
        game.Do("drag jam CheeseMark");
        Assert.Equal(0, game.Find<LevelManager_716>().DropitemintheTable); // The jam doesn't belong on the mark of the cheese.
        var boards = new Queue<string>(["BoardMark2", "BoardMark1"]);
        foreach (string thing in order.Split(' '))
        {
            Assert.Null(game.Player.FindTouchable("Z3/Bell"));
            game.Do($"drag {thing} {thing switch { "jam" => "JarMark", "cheese" => "CheeseMark", "sliced-bread" => boards.Dequeue(), _ => "Wood" }}");
            game.Player.Wait(1);
        }

        game.Do("tap Z3/Bell");
        game.Do("tap BellAgain"); // Ringing again opens the breakfast game.
        Assert.True(game.Player.Find("Breakfast")!.IsShown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // The game was skipped before the phone was put away, so it must not open any more.
    public void The_breakfast_game_opens_by_itself_after_the_phone_unless_it_was_skipped(bool isSkipped)
    {
        using var game = new GuidedLevel(716);
        MiniGameManager breakfast = game.Find<MiniGameManager>();
        game.Find<LevelManager_716>().taskonehascompleted();
        if (isSkipped)
        {
            breakfast.MiniGameOpen();
            breakfast.MiniGameSkip();
        }

        game.Player.Until(() => game.Level.TaskManager!.IsTaskShown[0], "the phone to tick the table off");
        game.Player.Wait(1);
        Assert.Equal(!isSkipped, breakfast.IsOpen);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // The phone still shows the finished task, and the game opens below the menu.
    public void The_breakfast_game_stands_still_while_the_menu_is_open(bool hasBegun)
    {
        using var game = new BuiltLevel(716);
        Wyx_01_Mini_Charcter guests = game.Find<Wyx_01_Mini_Charcter>();
        game.Find<LevelManager_716>().taskonehascompleted();
        if (hasBegun)
            game.Player.Until(() => guests.characterIndex == 1, "the first guest");
        game.Find<MainContainerLevelManager>().OnClickSettingsButton();
        game.Player.Wait(10);
        float candle = guests.totaltimeBar[0].Scale.Y;
        game.Player.Wait(10);
        Assert.Equal((hasBegun ? 1 : 0, candle), (guests.characterIndex, guests.totaltimeBar[0].Scale.Y));
        game.Find<LevelSettingsPage>().CloseSettingsPage();
        game.Player.Until(() => guests.totaltimeBar[0].Scale.Y < candle, "the candle to burn on");
    }

    [Fact]
    public void Closing_the_menu_over_the_rules_of_the_breakfast_game_does_not_continue_the_game()
    {
        using var game = new BuiltLevel(716);
        MiniGameManager breakfast = game.Find<MiniGameManager>();
        breakfast.MiniGameOpen();
        breakfast.MiniGameFreeHint();
        game.Find<MainContainerLevelManager>().OnClickSettingsButton();
        game.Find<LevelSettingsPage>().CloseSettingsPage();
        Assert.False(game.Find<Wyx_01_Mini_Manager>().ALplay);
        breakfast.MiniGameCloseHintPanel();
        Assert.True(game.Find<Wyx_01_Mini_Manager>().ALplay);
    }
}
