namespace Quor_Common.EyesBlade;

/// <summary>The size and pace of the customs yard.</summary>
public static class GameData
{
    public const int rows = 12; // From the top.
    public const int cols = 12;
    public const float movingSpeed = 10; // Units per second.

    internal static bool IsOnBoard(int row, int column) => row is >= 0 and < rows && column is >= 0 and < cols;
}
