using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Where a player can see how a level is done.</summary>
public static class WalkthroughLink
{
    /// <param name="level">Its number as <see cref="UtilityClass.GetCurrentLevelNumberForWalkThrough"/> counts: second parts go on from the first.</param>
    /// <returns>Null if there is none.</returns>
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

    /// <param name="level">As the player counts it.</param>
    public static string OfSmallGame(int game, int level) => $"{UtilityData.WalkthroughUrl}P{game}-{level}";
}
