using Korb_Mirel;

namespace Zeph;

/// <summary>What levels cost and give.</summary>
public static partial class UtilityClass
{
    /// <summary>What the game asks for the next level: more once the player has found their feet.</summary>
    public static int GetLevelUnlockKeyCountValue(int levelInChapter, int chapterSize) =>
        levelInChapter > 5 || DataManager.Instance.GetTotalLevelsCompleted() >= 10 ? 2 : 1;

    /// <summary>The part of the coins spent on hints that is given back.</summary>
    public static float GetHintRewardValue(int level, int type) => 0.1f;
}
