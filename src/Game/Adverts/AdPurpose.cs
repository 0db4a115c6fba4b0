namespace Korb_Mirel;

/// <summary>What the player gets for watching a rewarded ad: the values of <see cref="GameData.RewardedAdID"/>.</summary>
public static class AdPurpose
{
    public const int None = 0;
    public const int Hint = 1;
    public const int Skip = 2;
    public const int Video = 3;
    public const int Key = 4;
    public const int Gold = 5;
    public const int SilverCoins = 6;
    public const int DoubleKey = 7; // A key, times the multiplier that the player has bought.
    public const int PuzzleMoves = 10;
    public const int MiniGameMoves = 11;
    public const int SkipPuzzle = 12; // 13: skips a mini-game; 14: a lock.
    public const int SkipSearch = 15;
    public const int EarnedCoins = 16;
    public const int DailyGift = 17;
    public const int Spin = 18;
    public const int DoubleReward = 19;
}
