using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The player's progress in all chapters. The file has a key for each field of each chapter, such as <c>Quor37LevelStars</c>.</summary>
[Savable]
public sealed class LevelData
{
    private const int ChapterCount = 47; // Not the length of Chapter.All, because another number changes the saved file.

    public bool FirstTimeLogin; // Whether the progress was saved to the player's account at least once.
    public int[] GoldCoinsSpent = []; // For each level, numbered through all chapters.
    [NumberedKeys("Quor", ChapterCount)] public ChapterProgress[] Chapters = [.. Chapter.All.Take(ChapterCount).Select(chapter => new ChapterProgress(chapter.First))];

    /// <summary>Progress in one chapter; null if it has no levels yet.</summary>
    public ChapterProgress? this[EnumLevelCategory category] => (uint)category < ChapterCount ? Chapters[(int)category] : null;

    public int CompletedIn(EnumLevelCategory category) =>
        this[category]?.LevelCompleted.Take(Chapter.All[(int)category].LevelCount).Count(state => state == UtilityData.COMPLETED_STATE) ?? 0;
}

/// <summary>Progress in one chapter. The arrays have an entry for each of its levels.</summary>
[Savable]
public sealed class ChapterProgress
{
    public int CurrentLevel; // Numbered through all chapters. One more than the chapter's last level when that is completed.
    public int[] LevelState = []; // Such as UtilityData.UNLOCK_STATE.
    public int[] LevelCompleted = []; // Whether a level was completed at least once, whatever its LevelState is now.
    public int[] LevelStars = [];
    public int[] HintSpent = []; // What helps have cost since the last reward for the level.
    public bool[] HintRewardGiven = [];
    public int[] LevelSilverCoin = [];
    public int[] LevelSilverKey = [];

    public ChapterProgress() { }

    public ChapterProgress(int firstLevel) => CurrentLevel = firstLevel;
}
