using Korb_Mirel;
using Zeph;

namespace Game.Tests.Common;

public sealed class ChapterTests
{
    [Fact]
    public void Every_level_belongs_to_exactly_one_chapter()
    {
        int level = 0;
        for (int chapter = 1; chapter <= Chapter.All.Length; chapter++)
        {
            var category = (EnumLevelCategory)(chapter - 1);
            (int first, int last) = UtilityClass.GetChapterStartEndIndex(chapter);
            Assert.Equal((level + 1, first), (first, UtilityClass.GetFirstLevelNumberFromCategory(category)));
            for (int number = 1; level < last; number++)
            {
                level++;
                Assert.Equal((category, number), (UtilityClass.GetCategoryFromLevelNumber(level), UtilityClass.GetCurrentLevelNumberFromCategory(category, level)));
            }
        }

        Assert.Equal(Chapter.All[^1].Last, level);
        Assert.All(Chapter.All, chapter => Assert.InRange(chapter.Released, 0, chapter.LevelCount));
    }

    /// <param name="inChapter">The level's number within its chapter.</param>
    /// <param name="shown">The number that players see.</param>
    /// <param name="film">The number in the address of the level's walkthrough.</param>
    [Theory]
    [InlineData(0, 30, 30, 30, 30)] // The level isn't in this chapter, which isn't checked.
    [InlineData(2, 52, 1, 27, 27)]
    [InlineData(4, 95, 1, 20, 20)]
    [InlineData(17, 346, 1, 16, 1)]
    [InlineData(29, 576, 1, 1, 1)]
    [InlineData(36, 735, 20, 20, 20)]
    [InlineData(47, 5, 0, 0, 0)]
    public void The_second_part_of_a_chapter_continues_the_level_numbers_that_players_see(int category, int level, int inChapter, int shown, int film)
    {
        var chapter = (EnumLevelCategory)category;
        Assert.Equal(
            (inChapter, shown, film),
            (UtilityClass.GetCurrentLevelNumberFromCategory(chapter, level), UtilityClass.GetCurrentLevelNumber(chapter, level), UtilityClass.GetCurrentLevelNumberForWalkThrough(chapter, level)));
    }

    [Fact]
    public void Unknown_levels_and_chapters_get_default_answers()
    {
        Assert.All([0, Chapter.All[^1].Last + 1, -5], level => Assert.Equal(EnumLevelCategory.Quor1, UtilityClass.GetCategoryFromLevelNumber(level)));
        Assert.Equal(((0, 0), (0, 0)), (UtilityClass.GetChapterStartEndIndex(0), UtilityClass.GetChapterStartEndIndex(48)));
        Assert.Equal((0, ""), (UtilityClass.GetFirstLevelNumberFromCategory((EnumLevelCategory)(-1)), UtilityClass.GetLevelCategoryProperName(EnumLevelCategory.Quor48)));
        Assert.Equal(1, UtilityClass.ReturnCurrentLevelFromCatagory(new GameData { CurrentLevelCategory = EnumLevelCategory.Quor48 }));
        Assert.Equal(ChapterState.Intermediate, UtilityClass.GetChapterState(EnumLevelCategory.Quor48));
    }

    [Theory]
    [InlineData(9, 19, false)]
    [InlineData(9, 20, true)]
    [InlineData(8, 1, true)]
    [InlineData(7, 25, false)]
    [InlineData(46, 1, true)]
    public void Newer_leaderboards_have_the_ninth_chapter_and_all_from_the_middle_of_the_tenth(int category, int level, bool isNewer) =>
        Assert.Equal(isNewer, UtilityClass.IsTamberLeaderboardChapter((EnumLevelCategory)category, level));

    [Fact]
    public void Only_levels_of_the_ninth_chapter_have_no_older_leaderboard()
    {
        Chapter ninth = Chapter.Of(EnumLevelCategory.Quor9)!;
        Assert.Equal(Enumerable.Range(ninth.First, ninth.LevelCount), Enumerable.Range(1, UtilityData.allLeaderBoard.Length).Where(level => UtilityData.allLeaderBoard[level - 1] == ""));
        Assert.Equal(("", "level-201"), (UtilityData.allLeaderBoard[199], UtilityData.allLeaderBoard[200]));
    }
}
