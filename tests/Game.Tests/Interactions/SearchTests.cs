using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;

namespace Game.Tests.Interactions;

public sealed class SearchTests
{
    [Fact]
    public void The_reward_of_a_search_waits_for_the_player_and_comes_once()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        search.HiddenGameOpen();
        game.Level.ShowAlphaText("Hidden_Pause");
        game.Player.Tap("Jar");
        game.Player.Wait(0.6f);
        game.Player.Tap("Bird"); // The first object is still flying to its slot.
        game.Player.Wait(0.8f);
        Assert.False(search.CollectObjectPanel!.IsShown); // The second one is still flying.
        game.Player.Wait(0.7f);
        Assert.True(search.CollectObjectPanel.IsShown);
        Assert.False(game.Level.AlphaTextManager!.IsShowingText); // A remark would lie beneath the panel's button.

        game.Restart(); // The game is killed before the player takes the reward.
        search = game.Find<HiddenGameManager>();
        int taken = 0;
        search.OnCompleted.Add(() => taken++);
        search.HiddenGameOpen();
        game.Player.Tap("Take");
        search.ShowDirectCollect();
        search.HiddenGameOpen();
        Assert.Equal(1, taken);
        Assert.False(search.HiddenGame!.IsShown);
    }

    [Fact]
    public void After_a_skip_nothing_is_left_to_be_found()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        search.HiddenGameOpen();
        search.HiddenGameSkip();
        Assert.Equal((true, false, false), (search.CollectObjectPanel!.IsShown, game.Node("Jar").IsShown, game.Node("Bird").IsShown));
    }

    /// <summary>Found things and differences have a sound of their own. That of buttons would be heard as well.</summary>
    [Fact]
    public void What_is_found_doesnt_sound_like_a_button()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        int clicks = 0;
        game.Player.App.Clicked += _ => clicks++;
        game.Find<HiddenGameManager>().HiddenGameOpen();
        game.Player.Tap("Jar");
        game.Find<HiddenGameManager>().HiddenGameClose();
        game.Find<SpotDifferenceManager>().SpotDifferenceOpen();
        game.Player.Tap("Jar2");
        Assert.Equal((1, 1, 0), (game.Find<HiddenGameManager>().CurrentCount, game.Find<SpotDifferenceManager>().CurrentCount, clicks));
    }

    [Fact]
    public void Neither_the_pointer_nor_the_tab_key_gives_away_what_is_to_be_found()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<HiddenGameManager>().HiddenGameOpen();
        Look("Jar");
        game.Find<HiddenGameManager>().HiddenGameClose();
        game.Find<SpotDifferenceManager>().SpotDifferenceOpen();
        Look("Jar2");

        void Look(string hidden)
        {
            game.Player.App.Pointer.Move(game.Node(hidden).WorldPosition);
            game.Player.Frame();
            Node? under = game.Player.App.Pointer.Hovered;
            game.Player.App.Pointer.Move(game.Node(hidden).WorldPosition + new Vector2(0, 1.2f));
            game.Player.Frame();
            Assert.Equal(game.Player.App.Pointer.Hovered, under);
            for (int i = 0; i < 12; i++)
            {
                game.Player.Press(Key.Tab);
                Assert.NotEqual(hidden, game.Player.App.Keyboard.Focus?.Node.Name);
            }
        }
    }

    [Fact]
    public void A_found_thing_that_flies_over_another_one_does_not_cover_it()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        search.HiddenGameOpen();
        var middle = new System.Numerics.Vector2(0, 1); // All found things fly there first.
        game.Node("Bird").WorldPosition = middle;
        game.Player.Tap("Jar");
        game.Player.Wait(0.45f);
        game.Player.Tap(middle);
        Assert.Equal(2, search.CurrentCount);
    }

    /// <summary>Levels restore by this flag what the search has changed.</summary>
    [Fact]
    public void A_double_click_on_a_thing_finds_it_and_is_no_miss()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        search.HiddenGameOpen();
        game.Player.Wait(1);
        Vector2 jar = game.Player.PointOf("Jar");
        game.Player.Tap(jar);
        game.Player.Tap(jar);
        Assert.Equal((1, 0), (search.CurrentCount, game.Find<HiddenGameClickBlocker>().TouchCount));
    }

    [Fact]
    public void The_end_of_a_search_is_saved_even_if_the_game_was_killed_while_the_last_thing_flew_to_its_slot()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<HiddenGameManager>().HiddenGameOpen();
        game.Player.Tap("Jar");
        game.Player.Tap("Bird");
        game.Restart();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        search.LoadOnObjectCollected(0);
        search.LoadOnObjectCollected(1);
        Assert.DoesNotContain(search.HiddenGameCompletedSaveString, SaveManager.LevelData.customSave);
        search.HiddenGameOpen();
        Assert.Contains(search.HiddenGameCompletedSaveString, SaveManager.LevelData.customSave);
    }

    [Fact]
    public void The_next_group_of_hidden_things_can_be_found_after_the_one_before()
    {
        using var game = new SampleLevelGame("""
            Search: HiddenObjects Id=1
              HiddenGameManager MaxCount=2 +HasSplits
                HiddenGameObjects [HiddenGameObject]
                  Drawer
                  Letter
                HiddenGameSplits [HiddenGameObjectIndex]
                  0
                  1
            """);
        Assert.Equal((true, false), (CanTake("Drawer"), CanTake("Letter")));
        game.Find<HiddenGameManager>().OnHiddenObjectSplitCollected(0);
        game.Player.Wait(1.2f);
        Assert.True(CanTake("Letter"));

        bool CanTake(string thing) => game.Node(thing).Get<Button>()!.Interactable;
    }

    [Fact]
    public void A_hint_points_at_what_is_still_to_be_found()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("ToHeap");
        Assert.Equal("0", game.Find<HiddenGameManager>().HiddenGameHintText.ReduceValueText!.Text); // The sample's hints are free.
        game.Find<HiddenGameManager>().LoadOnObjectCollected(0); // Found at an earlier visit.
        game.Player.Tap("Search/HintButton");
        Assert.Equal(game.Node("Bird").WorldPosition, game.Find<BaseHiddenGameHintManager>().HintGameObject!.WorldPosition);
    }

    [Fact]
    public void The_marker_of_a_hint_stays_on_its_thing_when_the_zoomed_picture_is_dragged()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("ToHeap");
        game.Player.Wait(1);
        game.Player.Wheel(game.Node("Jar").WorldPosition, 30);
        game.Player.Wait(1);
        game.Player.Tap("Search/HintButton");
        System.Numerics.Vector2 before = game.Node("Jar").WorldPosition;
        game.Player.Drag(new System.Numerics.Vector2(0, -1), new System.Numerics.Vector2(2, -1));
        Assert.NotEqual(before, game.Node("Jar").WorldPosition);
        Assert.InRange(System.Numerics.Vector2.Distance(game.Node("Jar").WorldPosition, game.Node("Marker").WorldPosition), 0, 0.2f);
    }

    [Fact]
    public void A_hint_is_paid_for_once_and_marks_its_thing()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        GameData purse = DataManager.Instance.gameData;
        purse.GoldCoinCount = 20;
        DataManager.Instance.InvokeUIUpdate();
        game.Find<QuorGameManager>().SetNeedHintConfirmation(false);
        game.Find<HiddenGameManager>().HiddenGameOpen();
        game.Find<BaseHiddenGameHintManager>().HintClueObjects.ForEach(hint => hint.IsFreeHint = false);
        for (int i = 0; i < 2; i++)
        {
            game.Player.Tap("Search/HintButton");
            Assert.Equal((15, true), (purse.GoldCoinCount, game.Node("Marker").IsShown));
        }
    }

    [Fact]
    public void A_hint_that_was_paid_for_at_an_earlier_visit_is_called_free()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<BaseHiddenGameHintManager>().AddShownHints(1); // For the bird. The jar is found before the player leaves.
        game.Restart();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        game.Find<BaseHiddenGameHintManager>().HintClueObjects.ForEach(hint => hint.IsFreeHint = false);
        DataManager.Instance.InvokeUIUpdate();
        search.LoadOnObjectCollected(0);
        search.HiddenGameOpen();
        Assert.Equal("0", search.HiddenGameHintText.ReduceValueText!.Text);
    }

    [Fact]
    public void The_remark_about_a_miss_does_not_stay_over_the_room()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Find<HiddenGameManager>().HiddenGameOpen();
        game.Player.Wait(1);
        game.Player.Tap(new Vector2(0, -1));
        Assert.True(game.Level.AlphaTextManager!.IsShowingText);
        game.Player.Tap("Search/BackButton");
        Assert.False(game.Level.AlphaTextManager.IsShowingText);
    }

    [Fact]
    public void Five_wrong_touches_in_a_row_block_the_search_for_some_seconds()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        HiddenGameClickBlocker blocker = game.Find<HiddenGameClickBlocker>();
        search.HiddenGameOpen();
        game.Player.Wait(0.3f);
        game.Player.Tap(default(Vector2)); // This touch was still meant for the room.
        game.Player.Wait(0.7f);
        for (int finger = 0; finger < 2; finger++)
            game.Player.App.Pointer.Press(default, finger);
        game.Player.Frame();
        for (int finger = 0; finger < 2; finger++)
            game.Player.App.Pointer.Release(default, finger);
        game.Player.Frame();
        Assert.Equal(0, blocker.TouchCount); // Two fingers zoom, so they are no wrong touch either.

        for (int i = 0; i < 5; i++)
            game.Player.Tap(new System.Numerics.Vector2(0, 0));
        Assert.True(blocker.TooManyClickPanel!.IsShown);

        search.HiddenGameClose();
        game.Player.Wait(3);
        search.HiddenGameOpen();
        game.Player.Wait(5.2f);
        Assert.False(blocker.TooManyClickPanel.IsShown);
        game.Player.Tap(game.Player.Find("Jar")!.WorldPosition + new System.Numerics.Vector2(0.6f, 0)); // A touch just beside the jar still finds it.
        Assert.Equal((1, 0), (search.CurrentCount, blocker.TouchCount));
    }

    [Fact]
    public void A_remark_about_the_room_goes_when_a_search_opens_and_the_first_wrong_touch_brings_one_in_front_of_it()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        Node words = game.Node("Remarks/Line");
        game.Level.ShowAlphaText("Study_Key");
        game.Player.Frame();
        game.Find<HiddenGameManager>().HiddenGameOpen();
        Assert.False(words.IsShown);
        game.Player.Wait(1);
        game.Player.Tap(System.Numerics.Vector2.Zero);
        Assert.True(words.IsShown);
        Assert.True(words.DrawingOrder > game.Find<HiddenGameManager>().HiddenGame!.DrawingOrder);
    }

    [Fact]
    public void A_silver_coin_can_be_taken_once()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Player.Tap("Rug");
        game.UntilFree();
        game.Restart(); // The coin under the rug stays visible until it is taken.
        SilverManager silver = game.Find<SilverManager>();
        QuorGameData purse = game.Find<QuorDataManager>().QuorGameData;
        int before = purse.SilverCoinCount;
        game.Player.Tap("Penny");
        silver.OnCollectSilverCoin(1);
        Assert.Equal(before + 25, purse.SilverCoinCount);
        Assert.Null(game.Player.App.Scenes.Active.Find("Penny")); // It is destroyed, so the rug's step can't show it again.

        game.Restart();
        game.Player.Frame();
        Assert.Null(game.Player.App.Scenes.Active.Find("Penny"));

        SaveManager.LevelSilverManagerData.JSONCoins.Clear(); // As if the game had been killed when the coin was paid, but not saved as taken yet.
        SaveManager.SaveSilverManagerData(game.Level.GetFolderName());
        game.Restart();
        game.Player.Frame();
        Assert.Null(game.Player.App.Scenes.Active.Find("Penny"));
    }

    [Fact]
    public void A_level_that_paid_its_reward_has_no_more_silver()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        (game.Hub.gameData.CurrentLevelCategory, game.Hub.gameData.CurrentLevel) = (EnumLevelCategory.Quor37, 716);
        game.Hub.levelData[EnumLevelCategory.Quor37]!.HintRewardGiven[0] = true;
        game.Player.Wait(3); // By then, the level's opening counts as seen.
        game.Player.App.Scenes.Load("Study");
        game.Player.Wait(1);
        game.Player.Tap("Rug");
        game.Player.Wait(1);
        Assert.Null(game.Player.App.Scenes.Active.Find("Penny"));
    }

    [Fact]
    public void The_counters_of_silver_lie_under_the_cross_of_the_two_pictures()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        game.Hub.gameData.SilverCoinCount = game.Hub.gameData.SilverKeyCount = 50;
        game.Find<GameManager>().UpdateUI();
        game.Find<SpotDifferenceManager>().SpotDifferenceOpen();
        game.Player.Wait(1);
        Node cross = game.Find<SpotDifferenceManager>().BackButton!.Node;
        Assert.Same(cross, game.Player.App.Pointer.At(cross.WorldPosition));
    }

    [Fact]
    public void The_clock_of_the_two_pictures_stops_when_they_are_left_and_the_phone_leads_there_until_they_are_solved()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SpotDifferenceManager pair = game.Find<SpotDifferenceManager>();
        pair.SpotDifferenceOpen();
        game.Find<QuorGameManager>().OpenSettingsPage();
        game.Player.Wait(25); // The clock also waits for the level's menu.
        Assert.False(pair.SpotDifferenceLoseCanvas!.IsOn);
        game.Player.Press(Key.Escape);
        game.Player.Wait(2);
        pair.OnClickResetButton();
        pair.OnClickBackButton(); // The player leaves before the clock has started again.
        game.Player.Wait(25);
        Assert.False(pair.SpotDifferenceLoseCanvas.IsOn);

        game.Player.Tap("PhoneButton");
        game.Player.App.Pointer.Move(game.Player.UntilTouchable("TaskPage/ToPair").WorldPosition);
        game.Player.Wait(5); // The phone stays while the pointer is on its button.
        game.Player.Tap("TaskPage/ToPair");
        game.Player.Wait(5); // The phone also stays after its page was turned.
        game.Player.Tap("OpenPair");
        foreach (string difference in (string[])["Lens2", "Jar2", "Key2"])
            game.Player.Tap(difference);
        game.Player.Wait(1.1f);
        game.Restart();
        game.Find<SpotDifferenceManager>().SpotDifferenceOpen();
        Assert.False(game.Node("Pair/Pictures").IsOn);
        game.Player.Tap("PhoneButton");
        game.Player.Wait(1);
        Assert.Null(game.Player.FindTouchable("TaskPage/ToPair"));
    }

    [Fact]
    public void Wrong_touches_do_not_count_after_everything_was_found()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        HiddenGameManager search = game.Find<HiddenGameManager>();
        search.HiddenGameOpen();
        game.Player.Tap("Jar");
        game.Player.Tap("Bird");
        game.Player.Until(() => search.CollectObjectPanel!.IsShown, "the end of the search");
        game.Player.Tap(new System.Numerics.Vector2(0, 0));
        Assert.Equal(0, game.Find<HiddenGameClickBlocker>().TouchCount);
    }

    [Fact]
    public void After_the_time_has_run_out_the_two_pictures_can_be_tried_again_and_won()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull(withPictures: true);
        SpotDifferenceManager pair = game.Find<SpotDifferenceManager>();
        pair.SpotDifferenceOpen();
        game.Player.Tap("Lens2");
        Assert.True(game.Node("Pair/Sounds").Get<Speaker>()!.IsPlaying);
        game.Player.Wait(22);
        game.Player.Tap("Lost/Panel/Yes");
        foreach (string difference in (string[])["Lens2", "Jar2", "Key2"])
            game.Player.Tap(difference);
        game.Player.Wait(0.5f);
        Assert.True(pair.IsCompleted && pair.Solved!.IsShown);
        game.Player.Wait(22);
        Assert.False(pair.SpotDifferenceGameObject!.IsOn || pair.SpotDifferenceLoseCanvas!.IsOn);
    }

    [Fact]
    public void The_player_sees_how_the_two_pictures_ended_although_the_last_touches_come_too_late()
    {
        using SampleLevelGame game = SampleLevelGame.CreateFull();
        SpotDifferenceManager pair = game.Find<SpotDifferenceManager>();
        Vector2 rug = game.Node("Rug").WorldPosition;
        pair.SpotDifferenceOpen();
        game.Player.Until(() => pair.SpotDifferenceLoseCanvas!.IsShown, "the end of the time");
        game.Player.Tap(game.Player.PointOf("Lost/Panel/No"));
        Assert.True(pair.SpotDifferenceLoseCanvas!.IsShown);

        game.Player.Tap("Lost/Panel/Yes");
        foreach (string difference in (string[])["Lens2", "Jar2", "Key2"])
            game.Player.Tap(difference);
        game.Player.Tap("Pair/Canvas/Back");
        game.Player.Tap(rug);
        Assert.Equal((false, true, rug), (pair.SpotDifferenceGameObject!.IsOn, game.Level.AlphaTextManager!.IsShowingText, game.Node("Rug").WorldPosition));
    }
}
