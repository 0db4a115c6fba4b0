using Korb_Mirel;
using Zeph;

namespace Game.Tests.Common;

public sealed class ChapterTests
{
    [Fact]
    public void Every_level_belongs_to_one_chapter_and_finds_back()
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

    [Theory]
    [InlineData(0, 30, 30, 30, 30)] // Not asked whether the level is in the chapter.
    [InlineData(2, 52, 1, 27, 27)]
    [InlineData(4, 95, 1, 20, 20)]
    [InlineData(17, 346, 1, 16, 1)]
    [InlineData(29, 576, 1, 1, 1)]
    [InlineData(36, 735, 20, 20, 20)]
    [InlineData(47, 5, 0, 0, 0)]
    public void Second_parts_count_on(int category, int level, int inChapter, int shown, int film)
    {
        var chapter = (EnumLevelCategory)category;
        Assert.Equal(
            (inChapter, shown, film),
            (UtilityClass.GetCurrentLevelNumberFromCategory(chapter, level), UtilityClass.GetCurrentLevelNumber(chapter, level), UtilityClass.GetCurrentLevelNumberForWalkThrough(chapter, level)));
    }

    [Fact]
    public void Numbers_outside_the_game_have_answers_too()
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
    public void Newer_leaderboards_begin_in_the_tenth_chapter(int category, int level, bool isNewer) =>
        Assert.Equal(isNewer, UtilityClass.IsTamberLeaderboardChapter((EnumLevelCategory)category, level));

    [Fact]
    public void The_ninth_chapter_keeps_its_best_times_elsewhere()
    {
        Chapter ninth = Chapter.Of(EnumLevelCategory.Quor9)!;
        Assert.Equal(Enumerable.Range(ninth.First, ninth.LevelCount), Enumerable.Range(1, UtilityData.allLeaderBoard.Length).Where(level => UtilityData.allLeaderBoard[level - 1] == ""));
        Assert.Equal(("", "level-201"), (UtilityData.allLeaderBoard[199], UtilityData.allLeaderBoard[200]));
    }
}
