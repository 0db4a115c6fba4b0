namespace Korb_Mirel;

/// <summary>What the store, the wheel and friends bring, and special moments in levels.</summary>
public sealed partial class AchievementManager
{
    /// <summary>Spins were bought.</summary>
    public void CommonAchievements_45() => Unlock(45);

    /// <param name="silverCoin">So many silver coins were changed into gold.</param>
    public void CommonAchievements_46(int silverCoin) => UnlockWhen(46, (Data.achievementData.SilverCoinCount += silverCoin) >= 1000);

    /// <summary>The free wheel was turned; it has counted that itself.</summary>
    public void CommonAchievements_47() => UnlockWhen(47, Data.achievementData.FreeSpinWheelCount > 9);

    /// <summary>Gold was bought.</summary>
    public void CommonAchievements_48() => Unlock(48);

    /// <summary>A large pack of keys was bought.</summary>
    public void CommonAchievements_49() => Unlock(49);

    /// <summary>The offer of one day was taken.</summary>
    public void CommonAchievements_50() => Unlock(50);

    /// <param name="guests">So many came through the player's link.</param>
    public void CommonAchievements_51(int guests) => UnlockWhen(51, (Data.achievementData.InviteFriendsCount += guests) >= 10);

    /// <summary>A pass for some hours was bought.</summary>
    public void CommonAchievements_53() => Unlock(53);

    /// <summary>Something special was done in a level, which says which achievement that is for. Two of them want it done more than once.</summary>
    public void OnSpecialMoment(int number)
    {
        AchievementData counts = Data.achievementData;
        UnlockWhen(number, number switch
        {
            26 => ++counts.SpecialConditionForAchievement_26 > 1,
            37 => ++counts.SpecialConditionForAchievement_37 > 2,
            _ => true,
        });
    }

    private void UnlockWhen(int number, bool isReached)
    {
        if (isReached)
            Unlock(number);
    }
}
