using Engine;

namespace Korb_Mirel;

/// <summary>The achievements that the player has reached, and what is counted for others, such as turns of the wheel of fortune.</summary>
[Savable]
public sealed class AchievementData
{
    public bool[] allAchievements = new bool[5000]; // By the achievement's number, counted from 0.
    public QuorTimeSpanInit SingleDayCheckQuor6 = new();
    public List<int> SingleDayAddedLevels = [];
    public int SingleDayCount;
    public int DayCountDailyReward;
    public int FreeSpinWheelCount;
    public int SilverCoinCount;
    public bool BoughtSpinWheel;
    public int InviteFriendsCount;
    public int SpecialConditionForAchievement_26;
    public int SpecialConditionForAchievement_37;
    public List<string> SpecialMoments = []; // Special deeds in levels that were counted: each is the level's name and the achievement's number.
}
