namespace Zeph;

public static partial class UtilityData
{
    // Helps in a level get dearer with the number of levels that were completed.
    public const int DoubleTheCoinDeductAfterLevels = 4;
    public const int QuadrupleTheCoinDeductAfterLevels = 9;
    public const int TWO = 2;
    public const int FOUR = 4;

    // Rewards.
    public const int GoldCoinAdValue = 5;
    public const int rewardedIntertitialAdsSilverKeys = 5;
    public const int ChallengeVictoryReward = 10;
    public const int ChallengeVictoryStarReward = 3;

    // Times, in seconds where nothing else is said.
    public const int NOADSDAYS = 7;
    public const float AdIntervalTime = 480;
}
