namespace Korb_Mirel;

// Achievements for purchases, the wheel, invited friends and special deeds in levels. The methods are named by the achievement's number.
public sealed partial class AchievementManager
{
    /// <summary>Call this after the player has bought spins of the wheel.</summary>
    public void CommonAchievements_45() => Unlock(45);

    /// <summary>Counts silver coins that were exchanged for gold. 1000 in all unlock the achievement.</summary>
    public void CommonAchievements_46(int silverCoin) => UnlockWhen(46, (Data.achievementData.SilverCoinCount += silverCoin) >= 1000);

    /// <summary>Call this after a free spin. The wheel has raised <see cref="AchievementData.FreeSpinWheelCount"/> before; ten unlock the achievement.</summary>
    public void CommonAchievements_47() => UnlockWhen(47, Data.achievementData.FreeSpinWheelCount > 9);

    /// <summary>Call this after the player has bought gold.</summary>
    public void CommonAchievements_48() => Unlock(48);

    /// <summary>Call this after the player has bought a large pack of keys.</summary>
    public void CommonAchievements_49() => Unlock(49);

    /// <summary>Call this after the player has bought the one-day offer.</summary>
    public void CommonAchievements_50() => Unlock(50);

    /// <summary>Counts players who have joined by this player's invitation. Ten in all unlock the achievement.</summary>
    public void CommonAchievements_51(int guests) => UnlockWhen(51, (Data.achievementData.InviteFriendsCount += guests) >= 10);

    /// <summary>Call this after the player has bought a pass for some hours.</summary>
    public void CommonAchievements_53() => Unlock(53);

    /// <summary>Counts a special deed in a level, and unlocks its achievement: 26 at the second deed, 37 at the third, all others at once.</summary>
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
