namespace Korb_Mirel;

public sealed partial class AchievementManager
{
    public void CommonAchievements_44() => UnlockWhen(44, Data.achievementData.DayCountDailyReward > 6);
}
