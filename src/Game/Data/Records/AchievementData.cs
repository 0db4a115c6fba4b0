using Engine;

namespace Korb_Mirel;

/// <summary>Achievements that were reached, and what counts towards those that weren't.</summary>
[Savable]
public sealed class AchievementData
{
    public bool[] allAchievements = new bool[5000];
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
    public List<string> SpecialMoments = []; // A number for each level in which it came.
}
