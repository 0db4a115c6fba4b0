using Korb_Mirel;
using Quor_Common;
using Quor_Common.Quor_Level_716;

namespace Game.Tests.Levels.Level716;

/// <summary>The first level as a whole, besides what holds for every level.</summary>
public sealed class WholeLevelTests
{
    [Fact]
    public void The_music_begins_in_the_kitchen_and_grows() => Assert.Equal([0, 1, 2, 3], LevelTour.Of(716).MusicHeard);

    [Theory]
    [InlineData("sea-horse", 3, "LaidSeaHorse")]
    [InlineData("jam", 0, "LaidJam")]
    [InlineData("sliced-bread", 9, "LaidBread1")]
    public void What_is_dropped_on_the_table_from_the_room_finds_its_place(string thing, int id, string laid)
    {
        using var game = new KnownLevel(716);
        game.GoTo("ToTable");
        game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(id, 0);
        game.Do($"drag {thing} ToTable");
        game.Player.Wait(3);
        Assert.True(game.Player.Find(laid)!.IsOn);
    }

    [Theory]
    [InlineData("sea-horse soup tea jam cheese sliced-bread sliced-bread")]
    [InlineData("sliced-bread cheese sea-horse tea jam soup sliced-bread")]
    [InlineData("jam sliced-bread sliced-bread cheese sea-horse tea soup")]
    public void The_table_can_be_laid_in_any_order(string order)
    {
        using var game = new KnownLevel(716);
        foreach ((int thing, int piece) in ((int, int)[])[(3, 0), (6, 0), (7, 0), (0, 0), (1, 0), (9, 0), (9, 1)])
            game.Level.InventoryObjectManager!.AddInventoryObjectToSlot(thing, piece);
        game.GoTo("ToTable");
        game.Do("tap ToTable");
        game.Do("drag soup Wood");
        Assert.Equal(0, game.Find<LevelManager_716>().DropitemintheTable); // Not on bare wood.
        game.Do("drag jam CheeseMark");
        Assert.Equal(0, game.Find<LevelManager_716>().DropitemintheTable); // Nor on another's mark.
        var boards = new Queue<string>(["BoardMark2", "BoardMark1"]);
        foreach (string thing in order.Split(' '))
        {
            Assert.Null(game.Player.FindTouchable("Z3/Bell"));
            game.Do($"drag {thing} {thing switch { "jam" => "JarMark", "cheese" => "CheeseMark", "sliced-bread" => boards.Dequeue(), _ => "Wood" }}");
            game.Player.Wait(1);
        }

        game.Do("tap Z3/Bell");
        game.Do("tap BellAgain"); // Who rings again finds the guests.
        Assert.True(game.Player.Find("Breakfast")!.IsShown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // Paid for before the phone was gone: the story goes on, not the game.
    public void After_the_bell_the_hatch_opens_by_itself(bool isSkipped)
    {
        using var game = new KnownLevel(716);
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
    [InlineData(false)] // The phone is still telling of the table; the hatch opens under the menu.
    public void No_candle_burns_while_the_menu_is_open(bool hasBegun)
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
        Assert.Equal((1, candle), (guests.characterIndex, guests.totaltimeBar[0].Scale.Y));
        game.Find<LevelSettingsPage>().CloseSettingsPage();
        game.Player.Wait(1);
        Assert.True(guests.totaltimeBar[0].Scale.Y < candle);
    }

    [Fact]
    public void Nor_while_the_rules_are_read_though_the_menu_over_them_was_closed()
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
