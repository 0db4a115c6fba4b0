using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>The addresses of walkthroughs: pages that show step by step how a level is solved.</summary>
public static class WalkthroughLink
{
    /// <summary>The web address of the page that shows how a level is solved.</summary>
    /// <param name="level">Number of the level's page, as <see cref="UtilityClass.GetCurrentLevelNumberForWalkThrough"/> returns it.</param>
    /// <param name="category">The level's chapter.</param>
    /// <returns>Null if the chapter has no such level, or if it can't be played yet.</returns>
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
    /// <param name="game">See <see cref="SmallGame.Number"/>.</param>
    /// <param name="level">The level's number within the game, from 1.</param>
    public static string OfSmallGame(int game, int level) => $"{UtilityData.WalkthroughUrl}P{game}-{level}";
}
