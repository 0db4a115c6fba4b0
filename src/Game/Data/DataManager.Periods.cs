// Daily refills, and purchases and offers that end after some time. Each start of the game checks whether the time is over. Most checks use the server's time
// and wait for its answer. If a period has no beginning yet, or one in the future because a clock was put right, it begins now.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private static readonly TimeSpan _day = TimeSpan.FromSeconds(UtilityData.TwentyFourHour);
    private static readonly TimeSpan _week = TimeSpan.FromSeconds(UtilityData.SevenDays);

    /// <summary>Gives the player new free spins of the wheel of fortune, at most once in 24 hours. Bought ones above the daily number stay.</summary>
    /// <param name="now">The server's time.</param>
    public void CheckFreeSpinWheel(DateTime now)
    {
        SetSpinsOfDay();
        QuorCommonTimeSpan refill = gameData.FreeSpinWheelTimeSpan;
        if (!refill.initialCheck)
        {
            (refill.StartTime, gameData.FreeSpinCount) = (now, UtilityData.FREE_SPIN_COUNT);
        }
        else if (!refill.serverTimeChange)
        {
            refill.StartTime = now; // The last refill was noted by the machine's clock.
        }
        else
        {
            if (!IsOver(refill, now, _day))
                return;
            refill.StartTime = now;
            AddSpinsOfDay();
        }

        refill.initialCheck = refill.serverTimeChange = true;
        SaveAndShow();
    }

    /// <summary>
    /// Called when the server doesn't tell the time. Gives a new player their first free spins of the wheel of fortune; all others keep what they have.
    /// </summary>
    public void FailedCheckFreeSpinWheel()
    {
        SetSpinsOfDay();
        QuorCommonTimeSpan refill = gameData.FreeSpinWheelTimeSpan;
        if (refill.initialCheck)
            return;
        refill.initialCheck = refill.serverTimeChange = true;
        gameData.FreeSpinCount = UtilityData.FREE_SPIN_COUNT;
        SaveGameData();
    }

    /// <summary>Makes the daily gift available again, at most once in 24 hours.</summary>
    /// <param name="now">The server's time.</param>
    public void CheckDailyGift(DateTime now)
    {
        QuorTimeSpanOneDayOffer gift = gameData.DailyGiftOffer;
        bool isNew = gift is { initialCheck: true, serverTimeChange: false } || (gift.initialCheck && IsOver(gift, now, _day));
        if (gift.initialCheck && !isNew)
            return;
        if (isNew)
            gift.completed = false;
        gift.StartTime = now;
        gift.initialCheck = gift.serverTimeChange = true;
        SaveAndShow();
    }

    /// <summary>Removes the upgrade of the wheel of fortune, which multiplies its wins, a week after the player has bought it.</summary>
    /// <param name="now">The server's time.</param>
    public void CheckSpinWheelUpgrade(DateTime now)
    {
        if (gameData.FreeSpinIndex is 0 || !IsOver(gameData.SubcriptionSpinWheelTimeSpan, now, _week))
            return;
        gameData.SubcriptionSpinWheelTimeSpan.StartTime = now;
        ResetSpinWheel();
    }

    /// <summary>Removes the upgrade of the wheel of fortune, which multiplies its wins, even before its week is over.</summary>
    public void ResetSpinWheel()
    {
        gameData.FreeSpinIndex = 0;
        SaveGameData();
    }

    // End one of the two subscriptions, with which the player gets gold each day, a week after it was bought.
    public void CheckDailyGiftSubscription_1(DateTime now) => EndSubscription(gameData.quorSubcription_1, now);

    public void CheckDailyGiftSubscription_2(DateTime now) => EndSubscription(gameData.quorSubcription_2, now);

    /// <summary>Ends the multiplied rewards for watching ads that the player has bought for a day, when that day is over. Those bought for good stay.</summary>
    /// <param name="now">The server's time.</param>
    public void CheckCommon2x(DateTime now)
    {
        if (gameData is { SubcriptionType2x: false, SubcriptionType3x: false, SubcriptionType4x: false } || !IsOver(gameData.SubcriptionRewardedAdsTimeSpan, now, _day))
            return;
        gameData.SubcriptionType2x = gameData.SubcriptionType3x = gameData.SubcriptionType4x = false;
        SaveGameData();
    }

    /// <summary>
    /// Ends the days without ads that the player has bought separately, when they are over. If days without ads that came with a pack are left
    /// (<see cref="CheckNoAdsTimerCoins"/>), there are still no ads.
    /// </summary>
    /// <param name="now">The server's time.</param>
    public void CheckNoAdsTimer(DateTime now)
    {
        QuorTimeSpanNoAds bought = gameData.quorTimeSpanNoAds;
        if (gameData.noAds && !IsNoAdsRunning)
            BeginNoAds(bought, now); // Nobody knows when it was bought, perhaps on another machine: it begins now.
        bought.alreadyPurchasedCheck = true;
        if (gameData.noAds && IsRunning(bought) && IsOver(bought, now, TimeSpan.FromDays(UtilityData.NOADSDAYS)))
            bought.completed = true;
        gameData.noAds &= IsNoAdsRunning;
        SaveGameData();
    }

    /// <summary>
    /// Ends the days without ads that came with a pack, when they are over. If days that the player has bought separately are left, there are still no ads.
    /// </summary>
    /// <param name="now">The server's time.</param>
    public void CheckNoAdsTimerCoins(DateTime now)
    {
        QuorTimeSpanNoAds pack = gameData.TimeSpanAdsFreeCoins;
        pack.alreadyPurchasedCheck = true;
        if (gameData.noAds && IsPackRunning && IsOver(pack, now, TimeSpan.FromDays(gameData.NumOfDaysCheckCoinsAdsFree)))
            (pack.completed, gameData.NumOfDaysCheckCoinsAdsFree) = (true, 0);
        gameData.noAds &= IsNoAdsRunning;
        SaveGameData();
    }

    /// <summary>
    /// Begins the special offer for new players, which lasts one day, or ends it when the day is over. Does neither for newcomers (<see cref="IsNewcomer"/>),
    /// who don't see the offer yet. Called at each start, and by the menu until the offer has begun. Uses the computer's clock.
    /// </summary>
    /// <param name="offer">The record of this offer: <see cref="GameData.offer1TimeSpan"/>. With null, nothing is begun or ended.</param>
    public void CheckOffer1(QuorTimeSpanOneDayOffer? offer)
    {
        if (!IsPlausible(Time.Today))
            return;
        offer ??= new QuorTimeSpanOneDayOffer();
        if (IsNewcomer)
        {
            offer.initialCheck = offer.completed = false; // In earlier versions of the game, the day began with the first start, and was over too early.
            return;
        }

        if (!offer.initialCheck || offer.completed)
            (offer.StartTime, offer.initialCheck) = (Time.Today, true);
        else if (IsOver(offer, Time.Today, _day))
            offer.completed = true;
        SaveGameData();
    }

    /// <summary>Saves that the player has bought the special offer for new players. It isn't shown again.</summary>
    public void PurchaseOneDayOffer()
    {
        gameData.offer1TimeSpan.completed = gameData.offer1TimeSpan.purchased = true;
        SaveGameData();
    }

    /// <summary>Sets how long small games can be played to 45 minutes, once a day. Called at each start. At present, no small game has such a limit.</summary>
    /// <param name="time">The record of the play time: <see cref="GameData.easyMemoryGameTimeData"/>.</param>
    public void CheckPurchaseTimerEasyP1(MemoryGameTimeData time)
    {
        if (time.initialCheck && !IsOver(time, Time.Today, _day))
            return;
        (time.StartTime, time.initialCheck, time.timeDuration) = (Time.Today, true, UtilityData.timeDurationDefault_45min);
        SaveGameData();
    }

    /// <summary>Sets the number of lives for small games to five, once a day. Called at each start. At present, no small game uses them.</summary>
    /// <param name="lives">The record of the lives: <see cref="GameData.lifeLeftBallShooterGame"/>.</param>
    public void CheckMoveGameLifeLeft(LifeLeft lives)
    {
        if (lives.initialCheck && !IsOver(lives, Time.Today, _day))
            return;
        (lives.StartTime, lives.initialCheck, lives.lifeleft) = (Time.Today, true, UtilityData.LifeleftDefault_5);
        SaveGameData();
    }

    /// <summary>Whether days without ads that came with a pack are left.</summary>
    private bool IsPackRunning => IsRunning(gameData.TimeSpanAdsFreeCoins) && gameData.NumOfDaysCheckCoinsAdsFree > 0;

    private bool IsNoAdsRunning => IsRunning(gameData.quorTimeSpanNoAds) || IsPackRunning;

    private static bool IsRunning(QuorTimeSpanNoAds span) => span is { initialCheck: true, completed: false };

    private void SetSpinsOfDay() => UtilityData.FREE_SPIN_COUNT = gameData.DifficultyExpert ? 3 : 5;

    /// <summary>
    /// Fills up the free spins of the wheel of fortune to the daily number. The caller checks whether a day has passed. If the player has one left for watching
    /// an ad, it is added, and from now on counted with these.
    /// </summary>
    private void AddSpinsOfDay()
    {
        gameData.FreeSpinCount = Math.Max(gameData.FreeSpinCount, UtilityData.FREE_SPIN_COUNT) + (gameData.FreeSpinBought ? 1 : 0);
        gameData.FreeSpinBought = false;
    }

    private void EndSubscription(QuorTimeSpanSubcription subscription, DateTime now)
    {
        if (!subscription.purchased || !IsOver(subscription, now, _week))
            return;
        subscription.purchased = false;
        SaveGameData();
    }

    /// <summary>
    /// Whether a period has ended. If its beginning is unknown or lies in the future, it begins now, which is saved. If the clock is obviously wrong, nothing
    /// ends.
    /// </summary>
    /// <param name="period">The record that holds the beginning.</param>
    /// <param name="now">The time of the server or of this computer.</param>
    private bool IsOver(IHasStartTime period, DateTime now, TimeSpan length)
    {
        if (!IsPlausible(now))
            return false;
        if (period.StartTime is { } since && since <= now)
            return since + length <= now;
        period.StartTime = now;
        SaveGameData();
        return false;
    }
}
