using Korb_Mirel;

namespace Zeph;

// What levels cost and give.
public static partial class UtilityClass
{
    /// <summary>How many keys unlock a level: 2 after the chapter's fifth level, or once the player has finished ten; else 1.</summary>
    public static int GetLevelUnlockKeyCountValue(int levelInChapter, int chapterSize) =>
        levelInChapter > 5 || DataManager.Instance.GetTotalLevelsCompleted() >= 10 ? 2 : 1;

    /// <summary>The part of the coins spent on hints that is given back.</summary>
    public static float GetHintRewardValue(int level, int type) => 0.1f;
}
