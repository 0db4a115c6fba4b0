namespace Korb_Mirel;

// Achievements for purchases, the wheel of fortune, invited friends and special deeds in levels. The methods are named by the achievement's number.
public sealed partial class AchievementManager
{
    /// <summary>Unlocks the achievement for buying turns of <see cref="FreeSpinWheel"/>.</summary>
    public void CommonAchievements_45() => Unlock(45);

    /// <summary>Counts silver coins that the player has exchanged for gold. 1000 in all unlock the achievement.</summary>
    /// <param name="silverCoin">How many coins were exchanged now.</param>
    public void CommonAchievements_46(int silverCoin) => UnlockWhen(46, (Data.achievementData.SilverCoinCount += silverCoin) >= 1000);

    /// <summary>
    /// Unlocks the achievement for ten turns of <see cref="FreeSpinWheel"/>, if <see cref="AchievementData.FreeSpinWheelCount"/> has reached that. The wheel
    /// raises that number before each call.
    /// </summary>
    public void CommonAchievements_47() => UnlockWhen(47, Data.achievementData.FreeSpinWheelCount > 9);

    /// <summary>Unlocks the achievement for buying gold.</summary>
    public void CommonAchievements_48() => Unlock(48);

    /// <summary>Unlocks the achievement for buying keys.</summary>
    public void CommonAchievements_49() => Unlock(49);

    /// <summary>Unlocks the achievement for buying the special offer of the first day.</summary>
    public void CommonAchievements_50() => Unlock(50);

    /// <summary>Counts players who have come to the game by this player's invitation. Ten in all unlock the achievement.</summary>
    /// <param name="guests">How many have come since the last call.</param>
    public void CommonAchievements_51(int guests) => UnlockWhen(51, (Data.achievementData.InviteFriendsCount += guests) >= 10);

    /// <summary>Unlocks the achievement for buying a pass, with which hints and other helps are free for a time.</summary>
    public void CommonAchievements_53() => Unlock(53);

    /// <summary>
    /// Counts a special deed in a level, such as serving all guests without a mistake, and unlocks its achievement: number 26 at the second deed, number 37 at
    /// the third, all others at once. Call <see cref="Quor_Common.BaseLevelManager.CountForAchievement"/> instead, which counts each level only once.
    /// </summary>
    /// <param name="number">The achievement's number.</param>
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
