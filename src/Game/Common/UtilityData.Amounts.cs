using Platform;

namespace Zeph;

public static partial class UtilityData
{
    // When the player has completed more levels than this, some helps cost twice or four times as much.
    public const int DoubleTheCoinDeductAfterLevels = 4;
    public const int QuadrupleTheCoinDeductAfterLevels = 9;
    public const int TWO = 2;
    public const int FOUR = 4;

    // Rewards.
    public const int GoldCoinAdValue = 5;
    public const int SilverCoinRewardAdValue = 25;
    public const int KeyRewardAdValue = 1;
    public const int rewardedIntertitialAdsSilverKeys = 5;
    public const int ChallengeVictoryReward = 10;
    public const int ChallengeVictoryStarReward = 3;
    public const int ChallengeDefeatReward = 5;
    public const int ChallengeDefeatStarReward = 1;

    // Times, in seconds where nothing else is said.
    public const int NOADSDAYS = 7;
    public const float AdIntervalTime = 480;
    public const int TwentyFourHour = 24 * 60 * 60;
    public const int SevenDays = 7 * TwentyFourHour;

    // Seconds for which each pass makes helps in levels free.
    public const float Pack1 = 3600;
    public const float Pack2 = 7200;
    public const float Pack3 = 3600;
    public const float Pack4 = 7200;
    public const float Pack5 = 900;
    public const float Pack6 = 18000;
    public const float Pack7 = 36000;
    public const float Pack8 = 1800;

    // How many lives, and how many seconds of play, the player has for small games: after the daily refill, then after each of the three purchases.
    public const int LifeleftDefault_5 = 5;
    public const int LifeleftDefault_10 = 10;
    public const int LifeleftInit_20 = 20;
    public const int LifeleftInit_30 = 30;
    public const int timeDurationDefault_45min = 45 * 60;
    public const int timeDurationDefault_30min = 30 * 60;
    public const int timeDurationInit_60M = 60 * 60;
    public const int timeDurationInit_90M = 90 * 60;

    // Amounts of the six offers on the page after a level. The 1st, 3rd and 5th are keys, the others gold.
    public static int[] newCoinKeyVakue = [192, 780, 86, 360, 42, 200];
    public static int[] oldCoinKeyValue = [160, 650, 72, 300, 35, 165]; // What the same price usually buys.
    public static string[] hrsvalue = ["1", "2", "5"]; // Hours of the passes that are also offered there.

    public const int TASK_REWARD_VALUE = 5;
    public static int promocodeCoins = 50; // Gold for the promotion code in the news. At present, players can't enter that code anywhere.
    public static int[] spinWheelTextValue = [2, 20, 5, 3, 30, 8, 6, 4]; // Gold to win on the fields of the wheel of fortune, in their order.

    public const int LEADERBOARD_REPORT_RESTRICT_VALUE = PlayerLimits.ImpossibleLevelTime; // Milliseconds. Only longer times are sent to leaderboards.
}
