using System.Numerics;
using Engine;
using Quor_Common;
using DataManager = Korb_Mirel.DataManager;

namespace Game.Tests.Interactions;

public sealed class HintTests
{
    [Fact]
    public void The_hint_button_points_to_what_the_player_can_do_next()
    {
        using var game = new SampleLevelGame();
        Assert.Equal("Drawer", Ask(game));
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        Assert.Equal("Coin", Ask(game));
        game.Player.Tap("Coin");
        game.UntilFree();
        Assert.Equal("key", Ask(game)); // The chest opens with the key.
        game.Player.Wait(3);
        game.Player.Drag("key", "Chest");
        game.Player.Wait(3);
        Assert.Equal("ToShelf", Ask(game)); // The lens lies in the close-up that this opens.
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.Equal("Lens", Ask(game));

        game.Restart();
        Assert.Equal("ToShelf", Ask(game));
    }

    [Fact]
    public void The_hand_glides_to_the_place_that_the_step_names()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Tap("Coin");
        game.UntilFree();
        Node chest = game.Node("Chest"), lid = chest.AddChild("Lid");
        lid.Position = new Vector2(0.5f, 0.3f);
        game.Find<Quor_Common.AnimationManager>().FindAnimationTypes(2, 0)!.HintPlace = lid;
        Assert.Equal("key", Ask(game));
        BaseHintManager hints = game.Find<BaseHintManager>();
        game.Player.Until(() => Vector2.Distance(hints.HandGameObject!.WorldPosition, lid.WorldPosition) < 0.01f, "the hand");
    }

    [Fact]
    public void No_hint_points_to_a_thing_that_the_player_has_not_found_yet()
    {
        using var game = new SampleLevelGame();
        BaseHintManager hints = game.Find<BaseHintManager>();
        hints.CompleteGivenHints(1);
        hints.CompleteGivenHints(2);
        Assert.Equal("ToShelf", Ask(game)); // The key is still in the drawer.
    }

    [Fact]
    public void The_hint_for_a_step_that_is_not_open_yet_is_neither_completed_nor_shown()
    {
        using var game = new SampleLevelGame();
        Quor_Common.AnimationManager steps = game.Find<Quor_Common.AnimationManager>();
        steps.FindAnimationTypes(1, 0)!.CanClick = false;
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        Assert.Equal("Drawer", Ask(game));
        steps.FindAnimationTypes(1, 0)!.CanClick = true;
        game.Player.Tap("Drawer");
        game.Player.Wait(3);
        game.Player.Tap("Coin");
        game.UntilFree();
        steps.SetCanDragDrop(2, 0, false);
        Assert.Equal("ToShelf", Ask(game)); // The chest doesn't take the key yet.
        steps.SetCanDragDrop(2, 0);
        Assert.Equal("key", Ask(game));
    }

    [Theory]
    [InlineData("all is done")]
    [InlineData("hints that only lead to each other")]
    public void The_hint_button_shows_nothing_when_no_hint_is_left_or_all_lead_to_each_other(string what)
    {
        using var game = new SampleLevelGame();
        BaseHintManager hints = game.Find<BaseHintManager>();
        if (what == "all is done")
        {
            hints.HintClueObjects.ForEach(hint => hint.IsCompleted = true);
        }
        else
        {
            foreach (HintClueObjects hint in hints.HintClueObjects)
            {
                hint.HintType = HintType.Inventory;
                hint.InventoryObjectUniqueID = 1;
                hint.RedirectHintID = hint.NextHintID;
            }
        }

        Assert.Null(Ask(game));
        Assert.False(hints.IsShowingHint);
    }

    [Fact]
    public void A_hint_is_paid_for_once_and_only_if_it_is_shown()
    {
        using var game = new SampleLevelGame("Container: MainContainerLevelManager");
        SampleLevelGame.SetGold(20);
        game.Player.Wait(0.5f);
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);

        Assert.Equal("Drawer", Ask(game));
        Assert.Equal("Drawer", Ask(game));
        game.Restart();
        Assert.Equal("Drawer", Ask(game));
        Assert.Equal(15, DataManager.Instance.gameData.GoldCoinCount);
        game.Find<BaseHintManager>().HintClueObjects.ForEach(hint => hint.IsCompleted = true);
        Assert.Null(Ask(game));
        Assert.Equal(15, DataManager.Instance.gameData.GoldCoinCount);
    }

    [Theory]
    [InlineData("coin", "drawer")]
    [InlineData("drawer", "coin")]
    public void What_covers_a_thing_is_paid_for_once_whether_the_hint_is_about_the_thing_or_its_cover(string first, string second)
    {
        using var game = new SampleLevelGame("Container: MainContainerLevelManager");
        SampleLevelGame.SetGold(20);
        game.Player.Wait(0.5f);
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
        game.Node("Coin").Hide();
        game.Find<Quor_Common.AnimationManager>().FindAnimationTypes(1, 0)!.InteractionState.objectsToShow.Add(game.Node("Coin")); // Now it lies in the drawer.
        BaseHintManager hints = game.Find<BaseHintManager>();
        foreach (string name in new[] { first, second })
        {
            hints.ShowPopUpHint(hints.HintClueObjects.Find(hint => hint.Name == name));
            game.Player.Frame();
            Assert.Equal(("Drawer", 15), (PointedAt(game), DataManager.Instance.gameData.GoldCoinCount));
        }
    }

    /// <summary>A hint that only shows where to go or look isn't paid for in addition to what is there.</summary>
    [Fact]
    public void The_way_to_another_room_is_shown_for_nothing_and_so_is_the_first_thing_in_a_close_up_that_was_paid_for()
    {
        using var game = new SampleLevelGame("""
            Container: MainContainerLevelManager
            in NewBaseHintManager
              HintClueObjects [Name UniqueID HintType Button Room=Cellar]
                stairs 9 BG Stairs
            """);
        SampleLevelGame.SetGold(20);
        game.Find<BaseHintManager>().CompleteGivenHints(1);
        game.Find<BaseHintManager>().CompleteGivenHints(2);
        Assert.Equal(("ToShelf", 15), Buy());
        game.Restart();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.Equal(("Lens", 15), Buy());

        game.Level.ChangeToBG(1, false);
        game.Find<BaseHintManager>().HintClueObjects.ForEach(hint => hint.IsCompleted = hint.UniqueID != 9);
        Assert.Equal(("Stairs", 15), Buy());

        (string?, int) Buy()
        {
            game.Player.Wait(0.5f);
            game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
            return (Ask(game), DataManager.Instance.gameData.GoldCoinCount);
        }
    }

    [Theory]
    [InlineData("nothing else", "Drawer", 5)]
    [InlineData("touches something else", null, 0)]
    [InlineData("was told that the hint is free", null, 0)]
    public void A_hint_that_is_asked_for_while_a_thing_flies_to_the_inventory_comes_when_that_has_arrived(string what, string? shown, int paid)
    {
        using var game = new SampleLevelGame("Container: MainContainerLevelManager");
        DataManager hub = DataManager.Instance;
        SampleLevelGame.SetGold(20);
        if (what.EndsWith("free", StringComparison.Ordinal))
            game.Find<BaseHintManager>().GetHintClueObject(1)!.IsShown = true;
        game.Player.Wait(0.5f);
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);

        game.Player.Tap("Coin");
        Assert.Null(Ask(game));
        Assert.Null(Ask(game)); // An impatient player isn't charged twice.
        if (what.StartsWith("touches", StringComparison.Ordinal))
            game.Player.Tap(new System.Numerics.Vector2(-9, 5));
        game.Find<BaseHintManager>().GetHintClueObject(1)!.IsShown = false;
        game.UntilFree();
        game.Player.Wait(0.5f);
        Assert.Equal((shown, paid), (PointedAt(game), 20 - hub.gameData.GoldCoinCount));
    }

    /// <param name="wasFree">Whether the button called the next hint free when the player pressed it. The one in the other room costs 5.</param>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 5)]
    public void A_press_on_the_hint_button_while_the_room_changes_buys_nothing_if_the_hint_was_free(bool wasFree, int paid)
    {
        using var game = new SampleLevelGame("""
            Container: MainContainerLevelManager
            in Rooms/Study
              Stairs: at=-7,2 size=2,2 Plate Button OnClick=BaseLevelManager.ChangeToBG(1)
            in Rooms/Cellar
              Bell: at=-7,-2 size=2,2 Plate Button
            in NewBaseHintManager
              HintClueObjects [Name UniqueID HintType Button Room=Cellar]
                bell 9 DirectCollect Bell
            """);
        SampleLevelGame.SetGold(20);
        game.Find<BaseHintManager>().GetHintClueObject(1)!.IsShown = wasFree;
        game.Player.Wait(0.5f);
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
        game.Player.Tap("Stairs");
        game.Player.Tap(game.Player.PointOf("HintButton"));
        game.Player.Wait(2);
        Assert.Equal((1, paid), (game.Level.CurrentBGIndex, 20 - DataManager.Instance.gameData.GoldCoinCount));
    }

    [Theory]
    [InlineData("new", "explained -5, Drawer -10, Drawer -10, Drawer -10")]
    [InlineData("paid for before there was an explanation", "Drawer 0, Drawer 0")]
    [InlineData("looked at already", "Drawer -5, Drawer -5")]
    public void A_hint_with_an_explanation_shows_it_first_and_points_to_the_place_the_next_time(string state, string expected)
    {
        using var game = new SampleLevelGame("""
            Container: MainContainerLevelManager
            Explained: HintExplained
            in NewBaseHintManager
              +IsAlternateHint
              dynamicOrderList [CheckHintID RedirectID ShowHintMessage]
                drawer drawer Study_Drawer
            """);
        SampleLevelGame.SetGold(20);
        var told = new List<string>();
        for (int request = 0; request < expected.Split(',').Length; request++)
        {
            if (request == 2)
                game.Restart(); // After a restart, the explanation doesn't come again.
            HintClueObjects drawer = game.Find<BaseHintManager>().GetHintClueObject(1)!;
            (drawer.HasNewHint, drawer.HintOrderConfigShowingID) = (true, [0]);
            drawer.IsShown |= state.StartsWith("paid", StringComparison.Ordinal);
            drawer.IsOpenedZS |= state.StartsWith("looked", StringComparison.Ordinal);
            game.Player.Wait(0.5f);
            game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
            string? shown = Ask(game);
            if (game.Player.FindTouchable("BtnClosePopup") != null)
            {
                Assert.Null(shown);
                shown = "explained";
                Assert.Equal("Study_Drawer", game.Node("ShowPopUpHintText").Get<Label>()!.Key);
                game.Player.Wait(1);
                game.Player.Tap("BtnClosePopup");
                game.Player.Wait(1);
            }

            told.Add($"{shown} {DataManager.Instance.gameData.GoldCoinCount - 20}");
        }

        Assert.Equal(expected, string.Join(", ", told));
    }

    [Fact]
    public void After_an_explained_way_into_a_close_up_the_hint_for_what_is_there_costs_nothing()
    {
        using var game = new SampleLevelGame("""
            Container: MainContainerLevelManager
            Explained: HintExplained
            in NewBaseHintManager
              +IsAlternateHint
              dynamicOrderList [CheckHintID RedirectID ShowHintMessage]
                shelf shelf Study_Drawer
            """);
        SampleLevelGame.SetGold(20);
        BaseHintManager hints = game.Find<BaseHintManager>();
        HintClueObjects shelf = hints.GetHintClueObject(6)!, lens = hints.GetHintClueObject(4)!;
        (shelf.HasNewHint, shelf.HintOrderConfigShowingID, lens.HasNewHint, lens.HintOrderConfigShowingID) = (true, [0], true, [0]);
        game.Player.Wait(0.5f);
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
        hints.ShowPopUpHint(shelf);
        game.Player.Wait(1);
        game.Player.Tap("BtnClosePopup");
        game.Player.Wait(1);
        hints.ShowPopUpHint(shelf);
        Assert.Equal(("ToShelf", 10), (PointedAt(game), DataManager.Instance.gameData.GoldCoinCount));
        game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.Equal(("Lens", 10), (Ask(game), DataManager.Instance.gameData.GoldCoinCount));
    }

    [Fact]
    public void A_hint_for_another_room_leads_there()
    {
        using var game = new SampleLevelGame();
        game.Find<BaseHintManager>().HintClueObjects.Take(6).ToList().ForEach(hint => hint.IsCompleted = true);
        Assert.Equal("Lamp", Ask(game));
        Assert.Equal(1, game.Level.CurrentBGIndex);
        game.Level.ChangeToBG(0, false);
        game.Player.Frame();
        Assert.False(game.Node("HintGameObject").IsOn); // What it pointed to isn't shown any more.
    }

    [Fact]
    public void A_hint_for_something_behind_the_open_close_up_closes_that()
    {
        using var game = new SampleLevelGame();
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Find<BaseHintManager>().SelectedHint = new HintClueObjects { NextHintID = 2 };
        Assert.Equal("Coin", Ask(game));
        Assert.False(game.Level.IsInZoomShot);
    }

    /// <param name="isOpen">Whether the player asks in the close-up, or in front of it.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_hint_leads_to_a_close_up_where_nothing_can_be_done_yet(bool isOpen)
    {
        using var game = new SampleLevelGame();
        BaseHintManager hints = game.Find<BaseHintManager>();
        foreach (int id in (int[])[1, 2, 3])
            hints.CompleteGivenHints(id);
        hints.GetHintClueObject(4)!.HintType = HintType.Inventory; // The hint in there is for a thing that the player hasn't found.
        if (isOpen)
            game.Player.Tap("ToShelf");
        game.UntilFree();
        Assert.Equal("Lamp", Ask(game));
    }

    [Theory]
    [InlineData("close-up")]
    [InlineData("panel")]
    public void A_hint_no_longer_points_at_what_is_covered_by_something_that_opens(string cover)
    {
        using var game = new SampleLevelGame();
        Assert.Equal("Drawer", Ask(game));
        if (cover == "panel")
            game.Find<InnerPanelManager>().OpenNewInnerPanel(1);
        else
            game.Find<ZoomShotManager>().OpenNewZoomShot(1);
        Assert.False(game.Node("HintGameObject").IsOn);
    }

    [Fact]
    public void The_price_of_a_hint_is_updated_when_a_close_up_closes_by_itself_and_no_hint_is_shown_for_that()
    {
        using var game = new SampleLevelGame("Container: MainContainerLevelManager");
        Label price = game.Node("Container").AddChild("Price").Add<Label>();
        game.Find<MainContainerLevelManager>().HintCountButton.ReduceValueText = price;
        var hints = (NewBaseHintManager)game.Level.BaseHintManager!;
        hints.GetHintClueObject(4)!.IsShown = true;
        game.Player.Tap("ToShelf");
        game.UntilFree();
        game.Player.Tap("Shelf"); // The lens was paid for.
        Assert.Equal("0", price.Text);
        game.Find<ZoomShotManager>().CloseAllZoomShots(false);
        hints.SelectedHint = null;
        game.Player.Wait(0.1f);
        Assert.Equal("-5", price.Text);

        Node pointer = game.Node("HintGameObject");
        var own = game.Node("Managers").Add(new CustomHintManager { HintGameObject = pointer });
        game.Player.Tap("Letter");
        game.UntilFree();
        Assert.True(own.Calls > 0 && !pointer.IsOn);
        own.OnClickHintButton();
        Assert.True(pointer.IsOn);
    }

    [Fact]
    public void The_hint_button_takes_the_price_that_it_shows_even_if_the_story_has_gone_on_by_itself()
    {
        using var game = new SampleLevelGame("Container: MainContainerLevelManager");
        Label price = game.Node("Container").AddChild("Price").Add<Label>();
        game.Find<MainContainerLevelManager>().HintCountButton.ReduceValueText = price;
        Korb_Mirel.GameData purse = DataManager.Instance.gameData;
        SampleLevelGame.SetGold(20);
        BaseHintManager hints = game.Level.BaseHintManager!;
        HintClueObjects paid = hints.GetCurrentHintInOrder()!;
        paid.IsShown = true;
        game.Player.Wait(0.5f);
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
        Assert.Equal("0", price.Text);

        paid.IsCompleted = true;
        hints.OnClickHintButton();
        Assert.Equal(20, purse.GoldCoinCount);

        hints.GetCurrentHintInOrder()!.IsCompleted = true;
        game.Player.Wait(0.3f);
        Assert.Equal("-5", price.Text);
        Ask(game);
        Assert.Equal(15, purse.GoldCoinCount);
    }

    [Fact]
    public void A_written_list_of_hints_is_read_with_types_order_and_conditions()
    {
        using var game = new SampleLevelGame();
        BaseHintManager hints = game.Find<BaseHintManager>();
        hints.HintClueObjects.Clear();
        hints.CurrentHintID = 10;
        hints.HintBox = "Open the chest BG\nTake the lens dc\r\n\nDrawer ZS,4, 7,x\nUse key IN,12.2,1\nUse key IN.3,0, \nRead it IP.1\nxy\n ";
        hints.HintInitialized();
        Assert.Equal(
            [
                "10 BG 'Open the chest BG_10' -> 10",
                "11 DirectCollect 'Take the lens dc_11' -> 11,10 last",
                "12 ZoomShot 'Drawer ZS_12' -> 12 after 4,7",
                "13 Inventory 'Use key IN_13' -> 13 last after 12 thing 1",
                "14 Inventory 'Use key IN_14' -> 14 last after 0 thing 4",
                "15 InnerPanel 'Read it IP_15' -> 15 thing 3",
                "16 Nothing 'xy' -> 16",
                "17 Nothing ' ' -> 17",
            ],
            hints.HintClueObjects.Select(hint => $"{hint.UniqueID} {hint.HintType} '{hint.Name}' -> {string.Join(',', hint.OrderIDs)}"
                + (hint.IsLast ? " last" : "")
                + (hint.UseRedirectHints ? $" after {string.Join(',', hint.RedirectHints.Select(first => first.HintID))}" : "")
                + (hint.InventoryObjectUniqueID != -1 ? $" thing {hint.InventoryObjectUniqueID}" : "")));
        Assert.Equal(13, game.Find<AnimationManager>().FindAnimationTypes(2, 1)!.HintUniqueID);
        Assert.Equal(15, game.Find<InnerPanelManager>().FindInnerPanel(1)!.InnerPanelHintID);
    }

    /// <summary>Presses the hint button, and returns the name of what the hint points to, or null if it shows nothing.</summary>
    private static string? Ask(SampleLevelGame game)
    {
        game.Player.Tap("HintButton");
        game.Player.Frame();
        return PointedAt(game);
    }

    private static string? PointedAt(SampleLevelGame game)
    {
        Node pointer = game.Node("HintGameObject");
        if (!pointer.IsOn)
            return null;
        string[] known = ["Drawer", "Coin", "Chest", "ToShelf", "Lens", "Lock", "Lamp", "ToBarrel", "Stairs", "key", "lens"];
        return known.FirstOrDefault(name => game.Node(name) is { IsShown: true } node
            && System.Numerics.Vector2.Distance(node.WorldPosition, pointer.WorldPosition) < 0.01f);
    }

    /// <summary>Decides itself where a hint points, as the hint manager of some levels does.</summary>
    private sealed class CustomHintManager : BaseHintManager
    {
        public int Calls;

        public override void ShowBGHint()
        {
            Calls++;
            DisplayHintAt(0, 0);
        }
    }
}
