namespace Quor_Common.EyesBlade;

/// <summary>Size of the board in the small game Held at Customs, and the speed of its pieces.</summary>
public static class GameData
{
    public const int rows = 12;
    public const int cols = 12;
    public const float movingSpeed = 10; // Units per second.

    internal static bool IsOnBoard(int row, int column) => row is >= 0 and < rows && column is >= 0 and < cols;
}
