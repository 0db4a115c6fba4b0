namespace Zeph;

public static partial class UtilityData
{
    // On a chapter's card. Chapters beyond the end of a table show nothing there.
    public static int[] totalAchievementsText = [8, 7, 5, 5, 5, 7, 6, 11, 12, 11, 5, 4, 5, 0, 0, 0, 4, .. new int[35]];
}
