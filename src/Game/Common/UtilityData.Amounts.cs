namespace Zeph;

public static partial class UtilityData
{
    // Helps in a level get dearer with the number of levels that were completed.
    public const int DoubleTheCoinDeductAfterLevels = 4;
    public const int QuadrupleTheCoinDeductAfterLevels = 9;
    public const int TWO = 2;
    public const int FOUR = 4;

    // Rewards.
    public const int TASK_REWARD_VALUE = 5;
    public const int SilverCoinRewardAdValue = 25;
    public const int KeyRewardAdValue = 1;
    public const int GoldCoinAdValue = 5;
    public const int rewardedIntertitialAdsSilverKeys = 5;
    public const int ChallengeVictoryReward = 10;
    public const int ChallengeVictoryStarReward = 3;
    public const int ChallengeDefeatReward = 5;
    public const int ChallengeDefeatStarReward = 1;
    public const int silverCoinCountSlot1 = 2;
    public const int silverCoinCountSlot2 = 20;
    public const int silverCoinCountSlot3 = 5;
    public const int silverCoinCountSlot4 = 3;
    public const int silverCoinCountSlot5 = 30;
    public const int silverCoinCountSlot6 = 8;
    public const int silverCoinCountSlot7 = 6;
    public const int silverCoinCountSlot8 = 4;

    // Lives and seconds of play in the mini-games: after the daily refill, then after each of the three purchases.
    public const int LifeleftDefault_5 = 5;
    public const int LifeleftDefault_10 = 10;
    public const int LifeleftInit_20 = 20;
    public const int LifeleftInit_30 = 30;
    public const int timeDurationDefault_45min = 45 * 60;
    public const int timeDurationDefault_30min = 30 * 60;
    public const int timeDurationInit_60M = 60 * 60;
    public const int timeDurationInit_90M = 90 * 60;

    // Times, in seconds where nothing else is said.
    public const int NOADSDAYS = 7;
    public const int TwentyFourHour = 24 * 60 * 60;
    public const int SevenDays = 7 * TwentyFourHour;
    public const float AdIntervalTime = 480;
    public const float Pack1 = 3600;
    public const float Pack2 = 7200;
    public const float Pack3 = 3600;
    public const float Pack4 = 7200;
    public const float Pack5 = 900;
    public const float Pack6 = 18000;
    public const float Pack7 = 36000;
    public const float Pack8 = 1800;

    // Leaderboards.
    public const int LEADERBOARD_FETCH_DATA_PEOPLE = 12;
    public const int LEADERBOARD_REPORT_RESTRICT_VALUE = 60000; // Milliseconds: nobody is that fast honestly.
}
