namespace Korb_Mirel;

/// <summary>How a level has ended: the values of <see cref="GameData.congratulationPageId"/>.</summary>
public static class LevelEnd
{
    public const int Completed = 0; // Or a friend's challenge was lost, because the time was over.
    public const int Skipped = 1;
}
