using System.Numerics;
using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>Pages that open by themselves in the menu, one after the other: questions, the town's paper and recommendations.</summary>
public sealed class AutoOpenQueueTests : IDisposable
{
    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;
    /// <summary>Whether the question is shown how well the player knows such games.</summary>
    private bool IsAsked => _game.Node("Question/Sheet").IsShown;
    /// <summary>Whether the front page of the town's paper, the Gazette, is shown.</summary>
    private bool IsAnnounced => _game.Node("FrontPage").IsShown;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void At_each_visit_of_the_menu_at_most_one_page_opens_and_none_after_the_player_has_touched_something()
    {
        Data.IsDifficultSelected = false;
        Data.IsFrontPageDue = Data.DailyGiftOffer.completed = true;
        UtilityData.defaultPromotionImgUrl = "game:minigame/1";
        Player.Tap("OpenSettings");
        Player.Press(Key.Escape);
        Player.Wait(6);
        Assert.False(IsAsked || IsAnnounced);

        ComeBack();
        Assert.Equal((true, false), (IsAsked, IsAnnounced));
        Player.Wait(0.5f);
        Player.Press(Key.Escape); // No answer: the free helps don't begin, and the player can still get them.
        Assert.Equal((false, true, false), (Data.PackType1, _game.Hub.IsNewPlayerHelpDue, IsAsked));
        Player.Wait(6);
        Assert.False(PopUpPage.isPopuP || IsAnnounced);

        Data.noAds = true;
        ComeBack();
        Assert.False(IsAnnounced);

        Data.noAds = false;
        ComeBack();
        Assert.True(IsAnnounced);
        Player.Tap("InstallNowBtn");
        Player.Wait(1);
        Assert.True(_game.Node("PierPlay").IsShown);
        Assert.Equal(1, Data.MiniGameIndex);

        ComeBack();
        Assert.False(IsAsked || IsAnnounced);
    }

    [Fact]
    public void No_page_opens_by_itself_while_the_question_whether_to_quit_is_opening()
    {
        Data.IsDifficultSelected = false;
        bool isThere = false;
        Player.App.Scenes.Loaded += _ => isThere = true;
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Until(() => isThere);
        Player.Press(Key.Escape);
        Player.Wait(1);
        Assert.Equal((true, false), (PopUpPage.isPopuP, IsAsked));
    }

    [Fact]
    public void The_first_question_also_comes_after_a_second_click_on_the_button_that_has_led_to_the_menu()
    {
        Data.IsDifficultSelected = false;
        bool isThere = false;
        Player.App.Scenes.Loaded += _ => isThere = true;
        Player.App.Scenes.Load(UtilityData.newMainMenuSceneName);
        Player.Until(() => isThere);
        Player.Tap(new Vector2(-5, 4));
        Player.Wait(1);
        Assert.True(IsAsked);
    }

    [Fact]
    public void A_link_closes_a_page_that_has_only_just_opened_by_itself()
    {
        Data.IsDifficultSelected = false;
        ComeBack();
        BackKey.IgnoreLate(_game.Node("Question"));
        GameLink.Open("game:minigame/1");
        Player.Wait(1);
        Assert.Equal((false, true), (IsAsked, _game.Node("PierPlay").IsShown));
    }

    [Fact]
    public void The_Gazette_opens_only_together_with_the_menu_and_each_news_only_once()
    {
        Data.DailyGiftOffer.completed = true;
        UtilityData.defaultPromotionImgUrl = "game:minigame/1";
        StartAnew();
        Data.IsFrontPageDue = true; // This comes too late, because the menu can be touched already.
        Player.Wait(8);
        Assert.False(IsAnnounced);
        StartAnew();
        Assert.True(IsAnnounced);
        Player.Tap("RemindMeLaterBtn");
        Assert.Equal(0, Announcements(20));

        _game.Hub.ParseXML("<news><link>game:minigame/3</link><fullpromotiongameid>1000</fullpromotiongameid></news>");
        Assert.Equal(1, Announcements(20));

        int Announcements(int starts)
        {
            int count = 0;
            for (int i = 0; i < starts; i++)
            {
                StartAnew();
                if (!IsAnnounced)
                    continue;
                count++;
                Player.Press(Key.Escape);
            }

            return count;
        }

        void StartAnew()
        {
            Data.afterfirstdayScenarioAppOpenClose++;
            UtilityData.MainMenuAnimShown = false;
            ComeBack();
        }
    }

    /// <summary>Another schedule for announcements, for scenes that show them after certain numbers of levels and starts.</summary>
    [Fact]
    public void Announcements_can_depend_on_finished_levels_and_on_starts()
    {
        UtilityData.defaultPromotionImgUrl = "game:minigame/1";
        MainMenuPage menu = _game.Find<MainMenuPage>();
        Assert.Equal(0, Announcements(1, () => { }));
        Data.promotionLvlCompletion[0] = 1;
        Assert.Equal(1, Announcements(1, _game.Hub.CheckPromotion));
        Assert.Equal(0, Announcements(3, _game.Hub.CheckPromotion));
        Assert.Equal(1, Announcements(1, _game.Hub.CheckPromotion));
        Assert.Equal(3, Announcements(20, UtilityClass.CheckPromotionForEnterLevels)); // When the player enters a level for the third, sixth and tenth time.
        Assert.Equal((10, UtilityData.lastPromotionIndex), (Data.promotionNormallyGoToLevel, Data.newPromotionIndex));

        int Announcements(int times, Action happens)
        {
            int count = 0;
            for (int i = 0; i < times; i++)
            {
                happens();
                menu.PromotionCheck();
                count += Data.IsFrontPageDue ? 1 : 0;
                Data.IsFrontPageDue = false;
            }

            return count;
        }
    }

    [Fact]
    public void The_questions_about_experience_and_brightness_and_the_recommendations_come_once()
    {
        Data.DailyGiftOffer.completed = UtilityData.brightnessCheck = true;
        Data.IsDifficultSelected = false; // This question comes first, then that about brightness.
        _game.FinishLevels(3);
        UtilityData.MainMenuAnimShown = false;
        ComeBack();
        Player.Wait(0.5f);
        Assert.True(IsAsked);
        Player.Press(Key.Escape);
        Player.Wait(0.2f);
        Player.Press(Key.Escape); // Still meant for the first question.
        Player.Wait(0.5f);
        Node slider = _game.Node("Dusk/Sheet/Slider");
        Player.Drag(slider.ToWorld(Vector2.Zero), slider.ToWorld(new Vector2(2, 0)));
        Assert.InRange(Data.Brightness, 0.6f, 1);
        Player.Tap("Dusk/Sheet/Done");

        UtilityData.brightnessCheck = true;
        ComeBack();
        Player.Tap("RecommendedBtn2");
        Player.UntilTouchable("PierPlay");
        Assert.Equal(Array.Find(SmallGame.All, game => game.Number == 4)!.Id, Data.MiniGameIndex);

        ComeBack();
        Assert.False(BackKey.IsAnyShown);
    }

    private void ComeBack()
    {
        _game.Open("Quor_716");
        _game.Open(UtilityData.newMainMenuSceneName);
    }
}
