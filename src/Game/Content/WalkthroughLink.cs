using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The addresses of walkthroughs: pages that show step by step how a level is solved.</summary>
public static class WalkthroughLink
{
    /// <summary>The web address of the page that shows how a level is solved.</summary>
    /// <param name="level">
    /// The level's number as <see cref="UtilityClass.GetCurrentLevelNumberForWalkThrough"/> returns it: the second part of a chapter continues the numbers of
    /// the first.
    /// </param>
    /// <returns>Null if the level has no such page.</returns>
    public static string? GetLink(int level, EnumLevelCategory category)
    {
        if (level < 1 || Chapter.Of(category) is not { } chapter)
        {
            Log.Write($"Nobody shows level {level} of {category}.");
            return null;
        }

        int number = level + (chapter.WalkthroughsFrom ?? chapter.First - 1);
        return number <= chapter.Last && LevelContent.IsAvailable(number) ? $"{UtilityData.WalkthroughUrl}{number}" : null;
    }

    /// <summary>The web address of the page that shows how a level of a small game is solved.</summary>
    /// <param name="game">The small game's number.</param>
    /// <param name="level">The small game's level, from 1.</param>
    public static string OfSmallGame(int game, int level) => $"{UtilityData.WalkthroughUrl}P{game}-{level}";
}
