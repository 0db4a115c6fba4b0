using Korb_Mirel;
using Zeph;

namespace Game.Tests.Common;

public sealed class PriceTests
{
    [Theory]
    [InlineData(1, 10, 0)]
    [InlineData(10, 10, 10)]
    [InlineData(19, 20, 11)]
    [InlineData(18, 25, 10)]
    [InlineData(25, 25, 11)]
    [InlineData(30, 35, 11)]
    [InlineData(28, 50, 10)]
    [InlineData(29, 50, 11)]
    [InlineData(50, 50, 14)]
    [InlineData(51, 50, 0)]
    [InlineData(0, 50, 0)]
    [InlineData(5, 15, 0)]
    public void Unlocking_a_level_costs_keys_by_its_number_and_the_size_of_its_chapter(int level, int size, int keys) => Assert.Equal(keys, UtilityClass.GetLevelUnlockKeyValue(level, size));

    [Theory]
    [InlineData(51, 1, 11)]
    [InlineData(94, 3, 11)]
    [InlineData(110, 4, 9)]
    [InlineData(175, 7, 11)]
    [InlineData(176, 7, 0)]
    [InlineData(26, 0, 0)]
    [InlineData(226, 10, 0)]
    public void Unlocking_a_level_of_an_early_chapter_costs_keys_by_that_chapter(int level, int category, int keys) =>
        Assert.Equal(keys, UtilityClass.GetLevelUnlockKeyValue(level, (EnumLevelCategory)category));

    [Theory]
    [InlineData(8, 10, 40)]
    [InlineData(9, 10, 0)]
    [InlineData(18, 20, 50)]
    [InlineData(23, 25, 55)]
    [InlineData(48, 50, 75)]
    [InlineData(-1, 50, 0)]
    [InlineData(1, 15, 0)]
    public void A_level_brings_silver_keys_by_its_index_and_the_size_of_its_chapter(int index, int size, int keys) => Assert.Equal(keys, UtilityClass.GetSilverKeyRewardValue(index, size));

    [Theory]
    [InlineData(2, 0, 20)]
    [InlineData(20, 0, 50)]
    [InlineData(23, 0, 55)]
    [InlineData(24, 0, 0)]
    [InlineData(24, 1, 55)]
    [InlineData(23, 2, 0)]
    [InlineData(1, 3, 0)]
    public void A_level_of_an_early_chapter_brings_silver_keys_by_that_chapter(int index, int category, int keys) =>
        Assert.Equal(keys, UtilityClass.GetSilverKeyRewardValue(index, (EnumLevelCategory)category));

    [Theory]
    [InlineData(7, 3, 3)]
    [InlineData(1, 5, 1)]
    [InlineData(7, 0, 1)]
    public void Each_group_of_levels_has_one_key_and_the_keys_are_numbered_from_1(int level, int levelsPerKey, int key) => Assert.Equal(key, UtilityClass.CalculateKey(level, levelsPerKey));
}
