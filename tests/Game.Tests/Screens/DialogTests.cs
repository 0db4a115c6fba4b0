using System.Numerics;
using Engine;
using Korb_Mirel;
using Quor_Common;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The game's dialogs and settings in the menu.</summary>
public sealed class DialogTests : IDisposable
{
    private static readonly Vector2 _corner = new(-9.9f, -5.5f); // Of the screen, beside any panel.

    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_finished_task_pays_once_and_twice_as_much_after_an_advert()
    {
        PopUpPage page = _game.Node("PopUp").Get<PopUpPage>()!;
        page.TaskRewardPanel = page.Node.AddChild("Task");
        foreach ((Action take, int gold) in new (Action, int)[] { (page.Continue, 5), (() => _game.Hub.RewardedIntertitialAdsDoubleEvent?.Invoke(), 15) })
        {
            page.OpenPopUpPage();
            page.TaskRewardPanel.Show();
            take();
            take();
            Player.Wait(1);
            Assert.Equal((gold, false), (Data.GoldCoinCount, PopUpPage.isPopuP));
        }
    }

    [Theory]
    [InlineData("Yes", "Keys")]
    [InlineData("No", "Pennies")]
    public void The_store_opens_with_what_the_player_is_short_of_only_if_they_say_yes(string answer, string shelf)
    {
        Data.currentLevelForPurchase = 717;
        _game.Node("PopUp").Get<PopUpPage>()!.ShowPopup(POPUPID.RANDOMPURCHASEPOPUP);
        Player.Tap("RandomPurchasePanel/Yes"); // The player has no key.
        Player.Tap($"NotEnoughRefillPanel/{answer}");
        if (answer == "No")
            Player.Tap("Home/Purse/Gold");
        Player.UntilTouchable($"StorePage/{shelf}");
    }

    [Fact]
    public void A_tap_beside_a_question_closes_it_and_one_on_its_panel_does_not()
    {
        _game.Node("PopUp").Get<PopUpPage>()!.ShowPopup(POPUPID.RANDOMPURCHASEPOPUP);
        Player.Wait(1);
        Player.Tap(Player.PointOf("RandomPurchasePanel/Text"));
        Assert.True(PopUpPage.isPopuP);
        Player.Tap(_corner);
        Assert.False(PopUpPage.isPopuP);
    }

    /// <summary>Shows each panel by itself, as it is written in the scene.</summary>
    [Theory]
    [InlineData(UtilityData.newMainMenuSceneName)]
    [InlineData(UtilityData.congratulationPage)]
    [InlineData(UtilityData.popSceneName)]
    public void A_tap_beside_any_panel_does_what_Escape_does_unless_it_was_meant_for_what_was_there_before(string scene)
    {
        _game.Open(scene);
        var wrong = new List<string>();
        for (int i = 0; i < Panels().Length; i++)
        {
            _game.Open(scene);
            BackKey panel = Panels()[i];
            int presses = 0;
            panel.OnPressed.Add(() => presses++);
            for (Node? at = panel.Node; at != null; at = at.Parent)
                at.Show();
            Player.Frame();
            Player.Tap(_corner);
            int early = presses;
            Player.Wait(1);
            Player.Tap(_corner);
            if ((early, presses) != (0, 1))
                wrong.Add($"{panel.Node}: {early}, {presses}, {Player.App.Pointer.At(_corner)}");
        }

        Assert.Empty(wrong);

        BackKey[] Panels() => [.. Player.App.Scenes.Active.FindAll<BackKey>().Where(static key => key.TakesTapBeside)];
    }

    [Fact]
    public void The_question_whether_to_open_a_level_shows_its_number_on_the_map()
    {
        const int Level = 52; // The first of a chapter that continues the numbers of another one.
        (Data.CurrentLevelCategory, Data.currentLevelForPurchase) = (UtilityClass.GetCategoryFromLevelNumber(Level), Level);
        _game.Node("PopUp").Get<PopUpPage>()!.ShowPopup(POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP);
        Assert.Equal("Level 27", _game.Node("NextLevelUnlockPopUp").Child("Level")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_player_who_is_short_of_gold_can_exchange_keys_for_it_but_not_a_few_silver_coins()
    {
        Data.SilverCoinCount = 9;
        Data.currentLevelForPurchase = 717;
        _game.Node("PopUp").Get<PopUpPage>()!.ShowPopup(POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP);
        Player.Tap("NextLevelUnlockPopUp/Yes");
        Player.UntilTouchable("NotEnoughRefillPanel/No");
        Assert.Null(Player.FindTouchable("NotEnoughRefillPanel/ToExchange"));
        Player.Tap("NotEnoughRefillPanel/No");

        Data.KeyCount = 2;
        _game.Node("PopUp").Get<PopUpPage>()!.ShowPopup(POPUPID.NEXTLEVELUNLOCKPURCHASEPOPUP);
        Player.Tap("NextLevelUnlockPopUp/Yes");
        Player.Tap("NotEnoughRefillPanel/ToExchange");
        Player.Tap("StorePage/Exchange/Key1");
        Assert.Equal((5, 1), (Data.GoldCoinCount, Data.KeyCount));
    }

    [Fact]
    public void Escape_asks_whether_to_quit_and_only_a_yes_ends_the_game()
    {
        foreach (string no in new[] { "No", "Close", "" })
        {
            Player.Press(Key.Escape);
            Player.UntilTouchable("QuitGamePanel");
            if (no == "")
                Player.Press(Key.Escape);
            else
                Player.Tap($"QuitGamePanel/{no}");
            Player.Wait(0.2f);
            Assert.Equal((false, false, 1f), (Player.App.Scenes.IsOpen(UtilityData.popSceneName), PopUpPage.isPopuP, Player.App.Time.Scale));
        }

        foreach (int otherQuestion in new[] { 2, 7 }) // Dialogs that the menu doesn't have.
        {
            _game.Hub.LoadSceneAsync(UtilityData.popSceneName, otherQuestion);
            Player.Wait(1);
            Player.UntilTouchable("Play");
        }

        Player.Press(Key.Escape);
        Node yes = Player.UntilTouchable("QuitGamePanel/Yes");
        Player.Wait(0.5f); // Until the dialog has stopped moving.
        Vector2 leave = yes.WorldPosition;
        Player.Tap(leave - new Vector2(0, 0.6f)); // Just below the button, which must not count.
        Player.Wait(0.2f);
        Assert.False(Player.App.HasQuit);
        Player.Tap(leave - new Vector2(0, 0.5f));
        Assert.True(Player.App.HasQuit);
    }

    [Fact]
    public void Escape_in_a_level_leads_to_the_menu()
    {
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_716");
        SaveManager.LevelData.currentLevelProgress = 92;
        Player.Press(Key.Escape);
        Player.Tap("ProgressLevelPanel/No");
        Player.Wait(0.2f);
        SaveManager.LevelData.currentLevelProgress = 100; // As during the last cut-scene.
        Player.Press(Key.Escape);
        Player.Tap("LevelQuitPanel/Yes");
        Player.Wait(1);
        Assert.Equal((UtilityData.newMainMenuSceneName, 0, false), (_game.Scene, Data.isPlayerInLevel, Player.App.HasQuit));
    }

    [Fact]
    public void Settings_take_effect_at_once_and_are_kept_after_a_restart()
    {
        Player.Tap("OpenSettings");
        Player.Wait(0.5f); // Until the page has stopped moving.
        Node slider = _game.Node("MusicSlider");
        Player.Drag(slider.WorldPosition + new Vector2(2.4f, 0), slider.WorldPosition);
        Player.Tap("HintPopUpButton");
        Player.Tap("VoiceOverButton");
        Player.Tap("Sounds/Icon");
        Node light = _game.Node("brightnessSlider");
        Player.Drag(light.WorldPosition, light.WorldPosition + new Vector2(4, 0));
        float volume = _game.Hub.GetMusicVolume();
        Assert.InRange(volume, 0.4f, 0.6f);
        Assert.InRange(Player.App.Mixer.Music.Decibels, -8, -4);

        _game.Restart();
        Player.Tap("OpenSettings");
        Assert.Equal((-60, 1), (Player.App.Mixer.Effects.Decibels, Player.App.Screen.Brightness));
        Player.Wait(0.5f);
        Player.Tap("Sounds/Icon");
        Assert.Equal(0, Player.App.Mixer.Effects.Decibels);
        Assert.Equal(volume, _game.Node("MusicSlider").Get<Slider>()!.Value);
        Assert.Equal((false, false), (_game.Node("HintPopUpButton").Get<Toggle>()!.On, _game.Node("VoiceOverButton").Get<Toggle>()!.On));
    }

    [Fact]
    public void Mails_and_web_pages_open_in_the_players_own_programs_and_files_never()
    {
        Uri? opened = null;
        Player.App.LinkOpened += link => opened = link;
        Player.Tap("OpenSettings");
        Player.Tap("Settings/Panel/MoreDoors/Privacy");
        Player.Tap("Contact");
        Assert.Equal(("mailto", UtilityData.supportMail), (opened?.Scheme, $"{opened?.UserInfo}@{opened?.Host}"));
        Assert.Equal(UtilityData.supportMail, _game.Node("PrivacyPanel").FindNode("MailAddress")!.Get<Label>()!.Text); // For players without a mail program.
        _game.Node("PopUp").Add(new WeblinkSO { url = "https://the-long-ebb.example/" }).Open();
        Assert.Equal("https://the-long-ebb.example/", opened?.AbsoluteUri);
        Assert.False(Player.App.OpenLink("file:///bin/sh"));
        Assert.False(Player.App.OpenLink("/bin/sh"));
    }

    [Fact]
    public void A_level_that_does_not_open_can_be_tried_again_or_left()
    {
        LoadingPage loading = _game.Node("Loading").Get<LoadingPage>()!;
        int[] States() => [Data.CurrentLevel, _game.Hub.levelData[Data.CurrentLevelCategory]!.CurrentLevel, .. _game.Hub.levelData[Data.CurrentLevelCategory]!.LevelState];
        int[] before = States();
        loading.EnterLevel(MenuGame.LastLevel + 1);
        Player.Tap("Trouble/Panel/Yes");
        Assert.False(_game.Node("Trouble").IsShown);
        Player.UntilTouchable("Trouble");
        Player.Press(Key.Escape);
        Player.Wait(1);
        Player.UntilTouchable("Play");
        Assert.False(LoadingPage.isLoading);
        Assert.Equal(before, States());
    }
}
