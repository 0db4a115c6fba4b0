using Engine;
using Korb_Mirel;
using Zeph;

namespace Game.Tests.Screens;

/// <summary>The chapters, and the map on which the player chooses a level.</summary>
public sealed class MapTests : IDisposable
{
    private readonly MenuGame _game = new();

    private ScriptedPlayer Player => _game.Player;
    private GameData Data => _game.Hub.gameData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_map_counts_keys_once_there_are_enough_to_use_and_then_until_the_last_is_spent()
    {
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Assert.Equal((false, false), Shown(2, 9));
        Assert.Equal((true, true), Shown(3, 10));
        _game.Hub.SaveGameData();
        _game.Hub.LoadGameData();
        Assert.Equal((true, true), Shown(1, 1));
        Assert.Equal((false, false), Shown(0, 0));

        (bool Keys, bool SilverKeys) Shown(int keys, int silverKeys)
        {
            (Data.KeyCount, Data.SilverKeyCount) = (keys, silverKeys);
            _game.Hub.InvokeUIUpdate();
            return (_game.Node("Map/Purse/Keys").IsShown, _game.Node("Map/Purse/SilverKeys").IsShown);
        }
    }

    [Fact]
    public void Entering_a_level_also_changes_the_current_chapter()
    {
        Data.CurrentLevelCategory = EnumLevelCategory.Quor8;
        _game.Node("Loading").Get<LoadingPage>()!.EnterLevel(717);
        Assert.Equal((EnumLevelCategory.Quor37, 717), (Data.CurrentLevelCategory, _game.Hub.levelData[EnumLevelCategory.Quor37]!.CurrentLevel));
    }

    /// <summary>Scrolls the list of chapters down to a card. The more chapters have levels, the further down are those without.</summary>
    internal static void ScrollToChapter(ScriptedPlayer player, string card)
    {
        for (int notch = 0; notch < 30 && player.FindTouchable(card) == null; notch++)
        {
            player.Wheel(player.PointOf("LevelChaptersScrollRect"), -1);
            player.Wait(0.2f);
        }
    }

    [Fact]
    public void A_future_chapter_can_be_looked_at_but_not_played()
    {
        Player.Tap("OpenChapters");
        ScrollToChapter(Player, "Chapter8");
        Player.Tap("Chapter8");
        // How many levels it will have isn't known yet.
        Assert.Equal((true, false), (_game.Node("ST_Coming").IsShown, _game.Find<MainMenuUpdated>().ST_NumberOfLevelsText!.Node.IsShown));
        Assert.False(_game.Node("ST_PlayBtn").IsShown);
        Player.Press(Key.Escape);
        Assert.Equal(EnumLevelCategory.Quor37, Data.CurrentLevelCategory);

        Player.Tap("Chapter37");
        Player.Tap("ST_PlayBtn");
        Player.Tap("Achieved");
        Player.UntilTouchable("AchievementsPage/Back");
        Player.Press(Key.Escape);
        Assert.Equal((true, false), (_game.Node("Map").IsShown, _game.Node("Home").IsShown));
    }

    [Fact]
    public void Opening_a_later_level_asks_first_and_Play_then_leads_there()
    {
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Tap("Level5");
        Player.Tap("Ahead/Panel/No");
        Player.Tap("Level3");
        Player.Tap("Ahead/Panel/Yes");
        Player.Until(() => _game.Scene == "Quor_718");

        _game.Restart();
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Tap("Level3"); // The question doesn't come for a level that was opened before.
        Player.Until(() => _game.Scene == "Quor_718");

        _game.Restart();
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_718");
        _game.Hub.UpdateLevelStateOnComplete();
        _game.Restart();
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_719");
    }

    [Fact]
    public void When_all_levels_are_finished_Play_shows_the_map()
    {
        ChapterProgress chapter = _game.Hub.levelData[EnumLevelCategory.Quor37]!;
        Array.Fill(chapter.LevelCompleted, UtilityData.COMPLETED_STATE, 0, MenuGame.LastOfChapter - 715);
        chapter.CurrentLevel = 717; // As if the first level had been played again.
        (Data.DailyGiftOffer.completed, Data.OneTimeRecommendedPopUp) = (true, false); // Otherwise these would open by themselves.
        Player.Tap("Play");
        Player.Wait(3);
        Assert.Equal((UtilityData.newMainMenuSceneName, true), (_game.Scene, _game.Node("Map").IsShown));
        Player.Tap("BestGame1"); // The map recommends small games.
        Player.UntilTouchable("PierPlay");
        _game.Open(UtilityData.newMainMenuSceneName);
        Player.Tap("Play");

        Player.Tap("Level3");
        Player.Until(() => _game.Scene == "Quor_718");
        _game.Restart(); // The level isn't finished this time.
        Player.Tap("Play");
        Player.Until(() => _game.Scene == "Quor_718");
    }

    [Fact]
    public void After_a_level_the_map_shows_its_stars_and_which_level_is_next()
    {
        Data.CurrentLevel = 716;
        _game.Hub.UpdateLevelStateOnComplete();
        _game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelStars[0] = 2;
        _game.Open("Quor_716");
        UtilityData.mainMenuId = 1;
        _game.Open(UtilityData.newMainMenuSceneName);

        Assert.True(_game.Node("Map").IsShown);
        Assert.Equal([true, true, false], _game.Node("Level1").FindNode("Stars")!.Children.Select(star => star.IsShown));
        Assert.Equal([false, true, false], new[] { "Level1", "Level2", "Level3" }.Select(level => _game.Node(level).FindNode("Here")!.IsShown));
        Assert.Equal("1", _game.Node("CompletedLevelsText").Get<Label>()!.Text);
        Assert.False(_game.Node("Level21").IsShown);
        Player.Press(Key.Escape);
        Assert.True(_game.Node("Play").IsShown);
    }

    [Theory]
    [InlineData(9, false)]
    [InlineData(10, true)]
    public void A_locked_level_can_be_opened_for_ten_gold(int gold, bool isOpened)
    {
        Data.GoldCoinCount = gold;
        _game.Hub.levelData[EnumLevelCategory.Quor37]!.LevelState[1] = UtilityData.LOCK_STATE;
        Player.Tap("OpenChapters");
        Player.Tap("Continue");
        Player.Tap("Level2");
        Player.UntilTouchable("NextLevelUnlockPopUp/Yes");
        Assert.Equal("Level 2", _game.Node("NextLevelUnlockPopUp").Child("Level")!.Get<Label>()!.Text);
        Player.Tap("NextLevelUnlockPopUp/Yes");
        Player.Wait(3);
        Assert.Equal((isOpened ? "Quor_717" : UtilityData.newMainMenuSceneName, isOpened ? 0 : 9), (_game.Scene, Data.GoldCoinCount));
    }

    [Fact]
    public void The_rating_and_the_order_of_chapters_are_kept_after_a_restart()
    {
        Data.CurrentLevel = 716;
        _game.Hub.UpdateLevelStateOnComplete();
        Player.Tap("OpenChapters");
        Player.Tap("sortDropdown");
        Player.Tap("Option 1");
        Assert.Equal(["Chapter37"], _game.Node("AdventureCards").Children.Select(card => card.Name)); // No other chapter has levels yet.
        Assert.Equal(Coming().OrderDescending(), Coming());
        Player.Tap("Continue");
        Player.Tap(Player.UntilTouchable("Rate4").WorldPosition); // Between the outlines of the star.
        Player.Tap("Rate1"); // Ignored, until the player chooses to change the rating.

        _game.Restart();
        Player.Tap("OpenChapters");
        Assert.Equal(Coming().OrderDescending(), Coming());
        Player.Tap("Continue");
        Assert.Equal(4, _game.Node("Given").Children.Count(star => star.IsShown));
        Player.Tap("EditStar");
        Player.Tap("Rate5");
        Assert.Equal((5, '5'), (_game.Hub.GetRatingByChapter(36)!.StarCount, Data.ratingValues.rating_1_50[36]));

        IEnumerable<ChapterState> Coming() => _game.Node("ComingCards").Children.Select(card => UtilityClass.GetChapterState(card.Get<ChapterCard>()!.category));
    }
}
