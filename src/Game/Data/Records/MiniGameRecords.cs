using Engine;
using Quor_Common;

namespace Korb_Mirel;

/// <summary>The time that the mini-games may still be played for, and when it was last filled up.</summary>
[Savable]
public sealed class MemoryGameTimeData : IStamped
{
    public float timeDuration; // Seconds.
    public int DateData;
    public int MonthData;
    public int YearData;
    public int SecondData;
    public int MinuteData;
    public int HourData;
    public bool initialCheck;

    public DateTime? Moment
    {
        get => Stamp.Read(YearData, MonthData, DateData, HourData, MinuteData, SecondData);
        set => (YearData, MonthData, DateData, HourData, MinuteData, SecondData) = Stamp.Write(value);
    }
}

/// <summary>The lives left in the mini-games, and when they were last filled up.</summary>
[Savable]
public sealed class LifeLeft : IStamped
{
    public int lifeleft = 2;
    public int DateData;
    public int MonthData;
    public int YearData;
    public int SecondData;
    public int MinuteData;
    public int HourData;
    public bool initialCheck;

    public DateTime? Moment
    {
        get => Stamp.Read(YearData, MonthData, DateData, HourData, MinuteData, SecondData);
        set => (YearData, MonthData, DateData, HourData, MinuteData, SecondData) = Stamp.Write(value);
    }
}

/// <summary>Which multipliers of earned coins were bought.</summary>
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

/// <summary>One result of a mini-game.</summary>
[Savable]
public sealed class MiniGamesData
{
    public int LevelNumber;
    public int Timing;
    public int score;
    public int star;
    public MiniGameType.MiniGameName minigameName;
}

/// <summary>Which levels of each mini-game were completed: 1 for those that were.</summary>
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
