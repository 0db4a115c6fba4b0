using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// The player's progress in all chapters. In the saved file, each field of each chapter has a key of its own, such as <c>Quor37LevelStars</c>.
/// </summary>
[Savable]
public sealed class LevelData
{
    private const int ChapterCount = 47; // Not the length of Chapter.All, because another number changes the saved file.

    public bool FirstTimeLogin; // Whether the progress was saved to the player's account at least once.
    public int[] GoldCoinsSpent = []; // Gold that the player has spent in each level, by the level's number − 1.
    [NumberedKeys("Quor", ChapterCount)]
    public ChapterProgress[] Chapters = [.. Chapter.All.Take(ChapterCount).Select(chapter => new ChapterProgress(chapter.First))];

    /// <summary>
    /// The progress in a chapter, even if its levels are still to come. Null for the values of <see cref="EnumLevelCategory"/> that have no chapter.
    /// </summary>
    public ChapterProgress? this[EnumLevelCategory category] => Chapters.ElementAtOrDefault((int)category);

    /// <summary>How many levels of a chapter the player has completed or skipped.</summary>
    public int CompletedIn(EnumLevelCategory category) =>
        this[category]?.LevelCompleted.Take(Chapter.All[(int)category].LevelCount).Count(state => state == UtilityData.COMPLETED_STATE) ?? 0;
}

/// <summary>
/// The player's progress in one chapter. Each array has an entry for each level of the chapter. Add no fields, because the keys in the file are fixed: new values
/// go into <see cref="GameData"/>.
/// </summary>
[Savable]
public sealed class ChapterProgress
{
    public int CurrentLevel; // The level to play next, counted from 1 through all chapters. When the last one is completed, the number after it.
    public int[] LevelState = []; // Values of LevelState, such as UtilityData.UNLOCK_STATE.
    public int[] LevelCompleted = []; // UtilityData.COMPLETED_STATE if the level was ever completed or skipped, even if it was started anew since.
    public int[] LevelStars = [];
    public int[] HintSpent = []; // Hints and gold that the player has spent on helps in the level. Set to 0 when a part was given back.
    public bool[] HintRewardGiven = [];
    public int[] LevelSilverCoin = [];
    public int[] LevelSilverKey = [];

    public ChapterProgress() { }

    public ChapterProgress(int firstLevel) => CurrentLevel = firstLevel;
}
