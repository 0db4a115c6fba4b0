// Members whose names are fixed, and that nothing uses yet: what it would cost to unlock a level, and how many silver keys a level would give.
using Korb_Mirel;

namespace Zeph;

public static partial class UtilityClass
{
    /// <summary>
    /// How many keys it costs to unlock a level, by the number of levels in its chapter. Each row holds for levels up to UpTo, counted from 1 in the chapter.
    /// </summary>
    private static readonly Dictionary<int, (int UpTo, int Keys)[]> _unlockPrices = new()
    {
        [10] = [(1, 0), (2, 2), (3, 3), (4, 4), (5, 5), (6, 6), (7, 7), (8, 8), (9, 9), (10, 10)],
        [20] = [(1, 0), (2, 2), (4, 3), (6, 4), (8, 5), (10, 6), (12, 7), (14, 8), (16, 9), (18, 10), (20, 11)],
        [25] = [(1, 0), (2, 2), (4, 3), (6, 4), (8, 5), (10, 6), (12, 7), (14, 8), (16, 9), (18, 10), (25, 11)],
        [35] = [(1, 0), (3, 2), (6, 3), (9, 4), (12, 5), (15, 6), (18, 7), (21, 8), (24, 9), (27, 10), (35, 11)],
        [50] = [(1, 0), (3, 2), (6, 3), (9, 4), (12, 5), (15, 6), (18, 7), (21, 8), (24, 9), (28, 10), (36, 11), (40, 12), (44, 13), (50, 14)],
    };

    /// <summary>
    /// How many silver keys a level gives, by the number of levels in its chapter. Each row holds for levels up to UpTo, counted from 0 in the chapter.
    /// </summary>
    private static readonly Dictionary<int, (int UpTo, int Keys)[]> _silverRewards = new()
    {
        [10] = [(1, 20), (3, 25), (5, 30), (7, 35), (8, 40)],
        [20] = [(2, 20), (5, 25), (8, 30), (11, 35), (14, 40), (17, 45), (18, 50)],
        [25] = [(2, 20), (5, 25), (8, 30), (11, 35), (14, 40), (17, 45), (20, 50), (23, 55)],
        [35] = [(3, 20), (7, 25), (11, 30), (15, 35), (19, 40), (23, 45), (27, 50), (31, 55), (33, 60)],
        [50] = [(3, 20), (7, 25), (11, 30), (15, 35), (19, 40), (23, 45), (27, 50), (31, 55), (35, 60), (39, 65), (43, 70), (48, 75)],
    };

    public static int GetLevelUnlockKeyValue(int levelInChapter, int chapterSize) => levelInChapter < 1 ? 0 : Find(_unlockPrices, chapterSize, levelInChapter);

    public static int GetLevelUnlockKeyValue(int level, EnumLevelCategory category)
    {
        if (category > EnumLevelCategory.Quor10 || Chapter.Of(category) is not { } chapter || level < chapter.First || level > chapter.Last)
            return 0;

        int number = GetCurrentLevelNumberFromCategory(category, level);
        if (category == EnumLevelCategory.Quor8 && number > 20)
            return 0; // The last five levels are free.
        return GetLevelUnlockKeyValue(Math.Min(number, 25), chapter.LevelCount > 20 ? 25 : 20);
    }

    public static int GetSilverKeyRewardValue(int index, int chapterSize) => index < 0 ? 0 : Find(_silverRewards, chapterSize, index);

    public static int GetSilverKeyRewardValue(int index, EnumLevelCategory category) =>
        category <= EnumLevelCategory.Quor3 && index >= 0 && index < Chapter.Of(category)?.LevelCount - 1 ? Math.Min(20 + index / 3 * 5, 55) : 0;

    public static int GetSilverKeyRewardValue(int index, EnumLevelCategory category, int sameValue)
    {
        int count = category switch
        {
            EnumLevelCategory.Quor1 or EnumLevelCategory.Quor5 => 24,
            EnumLevelCategory.Quor2 => 25,
            EnumLevelCategory.Quor3 => 23,
            EnumLevelCategory.Quor4 => 34,
            _ => 0,
        };
        return index >= 0 && index < count ? 20 : 0;
    }

    private static int Find(Dictionary<int, (int UpTo, int Keys)[]> table, int chapterSize, int level) =>
        table.TryGetValue(chapterSize, out (int UpTo, int Keys)[]? rows) ? Array.Find(rows, row => level <= row.UpTo).Keys : 0;
}
