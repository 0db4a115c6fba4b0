using Korb_Mirel;

namespace Zeph;

// What levels cost and give.
public static partial class UtilityClass
{
    /// <summary>
    /// Returns how many keys it costs to unlock a level. 2 for the sixth and later levels of a chapter, and for all levels once the player has completed ten
    /// levels in all; otherwise 1.
    /// </summary>
    /// <param name="levelInChapter">The level's number within its chapter, counted from 1.</param>
    /// <param name="chapterSize">Not used: the price is the same in all chapters.</param>
    public static int GetLevelUnlockKeyCountValue(int levelInChapter, int chapterSize) =>
        levelInChapter > 5 || DataManager.Instance.GetTotalLevelsCompleted() >= 10 ? 2 : 1;

    /// <summary>
    /// Returns how much of what the player has spent on helps in a level is given back when they complete it, from 0 to 1. It is the same for all levels: the
    /// parameters aren't used.
    /// </summary>
    public static float GetHintRewardValue(int level, int type) => 0.1f;
}
