namespace Zeph;

// Events of the free wheel and the daily gifts.
public static partial class UtilityClass
{
    public static void AnalyticsRewardedBtnFreeSpinWheelClicked() => LogEvent("REWARDED_AD_CLICKED", "REWARDED_AD_CLICKED_FREE_SPIN_WHEEL");

    public static void FreeSpinWheelSlot(string rewardValue) => LogEvent("SPIN_WHEEL", ("SPIN_WHEEL_REWARD", rewardValue));

    public static void AnalyticsDailyReward(int coinStage, int keystage, int timerstage, int lifestage, int purchasecoin, int purchasekeys, int purchasetimer, int purchaselife) =>
        LogEvent("DAILYREWARD", ("DAILYREWARD", $"DAILYREWARD_CoinsFreeStage_{coinStage}_KeysFreeStage_{keystage}_TimerFreeStage_{timerstage}_LifeFreeStage_{lifestage}_PurcahseCoin_{purchasecoin}_PurcahseKeys_{purchasekeys}_PurcahseTimer_{purchasetimer}_PurcahseLife_{purchaselife}"));

    public static void AnalyticsDailyCoinAds(int ads) => LogEvent("DAILYREWARD", ("DAILYREWARD", $"DAILYREWARD_COIN_{ads}AD"));

    public static void AnalyticsDailyKeyAds(int ads) => LogEvent("DAILYREWARD", ("DAILYREWARD", $"DAILYREWARD_KEY_{ads}AD"));

    public static void AnalyticsDailyTimerAds(int ads) => LogEvent("DAILYREWARD", ("DAILYREWARD", $"DAILYREWARD_TIMER_{ads}AD"));

    public static void AnalyticsDailyLifeAds(int ads) => LogEvent("DAILYREWARD", ("DAILYREWARD", $"DAILYREWARD_LIFE_{ads}AD"));

    public static void AnalyticsDailyCoinFree() => LogEvent("DAILYREWARD", ("DAILYREWARD", "DAILYREWARD_COIN_FREE"));

    public static void AnalyticsDailyKeyFree() => LogEvent("DAILYREWARD", ("DAILYREWARD", "DAILYREWARD_KEY_FREE"));

    public static void AnalyticsDailyTimerFree() => LogEvent("DAILYREWARD", ("DAILYREWARD", "DAILYREWARD_TIMER_FREE"));

    public static void AnalyticsDailyLifeFree() => LogEvent("DAILYREWARD", ("DAILYREWARD", "DAILYREWARD_LIFE_FREE"));

    public static void AnalyticsDailyRewardCount(string value) => LogEvent("DAILY_REWARD_COUNT", ("DAILY_REWARD_COUNT", $"DAILY_REWARD_COUNT_{value}"));
}
