using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>How far the player has come in every chapter. Its file has a key for each chapter and field: <c>Quor37LevelStars</c>.</summary>
[Savable]
public sealed class LevelData
{
    private const int ChapterCount = 47; // Not the table's own length: adding one here is a change of the file.

    public bool FirstTimeLogin; // The progress was kept in the player's account at least once.
    public int[] GoldCoinsSpent = []; // By level, through all chapters.
    [NumberedKeys("Quor", ChapterCount)] public ChapterProgress[] Chapters = [.. Chapter.All.Take(ChapterCount).Select(chapter => new ChapterProgress(chapter.First))];

    /// <summary>Null for a chapter that has no levels yet.</summary>
    public ChapterProgress? this[EnumLevelCategory category] => (uint)category < ChapterCount ? Chapters[(int)category] : null;

    public int CompletedIn(EnumLevelCategory category) =>
        this[category]?.LevelCompleted.Take(Chapter.All[(int)category].LevelCount).Count(state => state == UtilityData.COMPLETED_STATE) ?? 0;
}

/// <summary>One chapter's progress; the arrays have an entry for each of its levels.</summary>
[Savable]
public sealed class ChapterProgress
{
    public int CurrentLevel; // Numbered through all chapters. One past the chapter's end when it is finished.
    public int[] LevelState = [];
    public int[] LevelCompleted = []; // Completed once, whatever its state is now.
    public int[] LevelStars = [];
    public int[] HintSpent = [];
    public bool[] HintRewardGiven = [];
    public int[] LevelSilverCoin = [];
    public int[] LevelSilverKey = [];

    public ChapterProgress() { }

    public ChapterProgress(int firstLevel) => CurrentLevel = firstLevel;
}
