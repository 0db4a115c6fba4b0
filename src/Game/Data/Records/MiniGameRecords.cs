using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>How long the player can still play small games, and when that time was last refilled. At present, no small game has such a limit.</summary>
[Savable]
public sealed class MemoryGameTimeData : IHasStartTime
{
    public float timeDuration; // Seconds that are left.
    public int DateData;
    public int MonthData;
    public int YearData;
    public int SecondData;
    public int MinuteData;
    public int HourData;
    public bool initialCheck; // Whether it was refilled at least once.

    public DateTime? StartTime
    {
        get => DateTimeNumbers.Read(YearData, MonthData, DateData, HourData, MinuteData, SecondData);
        set => (YearData, MonthData, DateData, HourData, MinuteData, SecondData) = DateTimeNumbers.Write(value);
    }
}

/// <summary>How many lives the player has left for small games, and when they were last refilled. At present, no small game uses them.</summary>
[Savable]
public sealed class LifeLeft : IHasStartTime
{
    public int lifeleft = 2;
    public int DateData;
    public int MonthData;
    public int YearData;
    public int SecondData;
    public int MinuteData;
    public int HourData;
    public bool initialCheck;

    public DateTime? StartTime
    {
        get => DateTimeNumbers.Read(YearData, MonthData, DateData, HourData, MinuteData, SecondData);
        set => (YearData, MonthData, DateData, HourData, MinuteData, SecondData) = DateTimeNumbers.Write(value);
    }
}

/// <summary>Which multipliers for rewards in small games the player has bought for good.</summary>
[Savable]
public sealed class MemoryGameData
{
    public bool EarnedCoins2X;
    public bool EarnedCoins3X;
    public bool EarnedCoins4X;
}

[Savable]
public sealed class EarnedCoinsLevelCompleteCheck
{
    public bool earnedCoinsPuzzle11;
}

/// <summary>The player's result in one level of a small game. The time (Timing) is in seconds; the level's number is counted from 1.</summary>
[Savable]
public sealed class MiniGamesData
{
    public int LevelNumber;
    public int Timing;
    public int score;
    public int star;
    public MiniGameType.MiniGameName minigameName;
}

/// <summary>
/// The levels of the small games that the player has completed. Each game whose levels are counted has an array, from its first level on, with 1 for each
/// completed one.
/// </summary>
[Savable]
public sealed class MiniGameLevelData
{
    public int[] screwGameCount = new int[10000];
    public int[] fruitsGameCount = new int[30];
    public int[] hexaCount = new int[240];
    public int[] carCount = new int[200];
    public int[] eyesCount = new int[50];
    public int[] dotCount = new int[1550];
    public int[] bubbleShooterCount = new int[99];
    public int[] tileMatchNewData = new int[5000];
    public int[] tapToBlastCount = new int[600];
    public int[] busTrafficCount = new int[100];
    public int[] floatsCount = new int[100];
    public int[] sistersFloatsCount = new int[100];
    public int[] sealsCount = new int[20];
    public int[] tubaPiecesCount = new int[10];
}

[Savable]
public sealed class EarnedCoinsData
{
    public int earnedCoins;
}
