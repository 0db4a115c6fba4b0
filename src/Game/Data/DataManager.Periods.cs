// Daily refills, and offers that end. Each start checks whether their time is over; most go by the server's clock, and wait for its answer.
// A time that has no beginning yet, or one in the future because a clock was put right, begins now.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private static readonly TimeSpan _day = TimeSpan.FromSeconds(UtilityData.TwentyFourHour);
    private static readonly TimeSpan _week = TimeSpan.FromSeconds(UtilityData.SevenDays);

    /// <summary>Refills the free spins, once a day.</summary>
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
            if (gameData.FreeSpinCount <= UtilityData.FREE_SPIN_COUNT)
                gameData.FreeSpinCount = UtilityData.FREE_SPIN_COUNT + (gameData.FreeSpinBought ? 1 : 0);
        }

        refill.initialCheck = refill.serverTimeChange = true;
        SaveGameData();
    }

    /// <summary>Called when the server doesn't tell the time. Gives new players their first free spins.</summary>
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

    /// <summary>Lets the player take a new gift of the day, once a day.</summary>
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
        SaveGameData();
    }

    /// <summary>Ends the upgrade of the free wheel after a week.</summary>
    public void CheckSpinWheelUpgrade(DateTime now)
    {
        if (gameData.FreeSpinIndex is 0 || !IsOver(gameData.SubcriptionSpinWheelTimeSpan, now, _week))
            return;
        gameData.SubcriptionSpinWheelTimeSpan.StartTime = now;
        ResetSpinWheel();
    }

    /// <summary>Removes the upgrade of the free wheel.</summary>
    public void ResetSpinWheel()
    {
        gameData.FreeSpinIndex = 0;
        SaveGameData();
    }

    // These two end after a week.
    public void CheckDailyGiftSubscription_1(DateTime now) => EndSubscription(gameData.quorSubcription_1, now);

    public void CheckDailyGiftSubscription_2(DateTime now) => EndSubscription(gameData.quorSubcription_2, now);

    /// <summary>Ends the multiplier for rewarded ads that was bought for a day.</summary>
    public void CheckCommon2x(DateTime now)
    {
        if (gameData is { SubcriptionType2x: false, SubcriptionType3x: false, SubcriptionType4x: false } || !IsOver(gameData.SubcriptionRewardedAdsTimeSpan, now, _day))
            return;
        gameData.SubcriptionType2x = gameData.SubcriptionType3x = gameData.SubcriptionType4x = false;
        SaveGameData();
    }

    /// <summary>Ends the time without ads that was bought by itself. <see cref="CheckNoAdsTimerCoins"/> ends that of packs; the longer one counts.</summary>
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

    /// <summary>Ends the time without ads that came with a pack.</summary>
    public void CheckNoAdsTimerCoins(DateTime now)
    {
        QuorTimeSpanNoAds pack = gameData.TimeSpanAdsFreeCoins;
        pack.alreadyPurchasedCheck = true;
        if (gameData.noAds && IsPackRunning && IsOver(pack, now, TimeSpan.FromDays(gameData.NumOfDaysCheckCoinsAdsFree)))
            (pack.completed, gameData.NumOfDaysCheckCoinsAdsFree) = (true, 0);
        gameData.noAds &= IsNoAdsRunning;
        SaveGameData();
    }

    /// <summary>Begins the offer that lasts one day, and marks it as over after that. Goes by the machine's clock.</summary>
    public void CheckOffer1(QuorTimeSpanOneDayOffer? offer)
    {
        if (!IsPlausible(Time.Today))
            return;
        offer ??= new QuorTimeSpanOneDayOffer();
        if (!offer.initialCheck || offer.completed)
            (offer.StartTime, offer.initialCheck) = (Time.Today, true);
        else if (IsOver(offer, Time.Today, _day))
            offer.completed = true;
        SaveGameData();
    }

    /// <summary>Notes that the player has bought the offer that lasts one day.</summary>
    public void PurchaseOneDayOffer()
    {
        gameData.offer1TimeSpan.completed = gameData.offer1TimeSpan.purchased = true;
        SaveGameData();
    }

    /// <summary>Sets the play time of the small games to 45 minutes, once a day.</summary>
    public void CheckPurchaseTimerEasyP1(MemoryGameTimeData time)
    {
        if (time.initialCheck && !IsOver(time, Time.Today, _day))
            return;
        (time.StartTime, time.initialCheck, time.timeDuration) = (Time.Today, true, UtilityData.timeDurationDefault_45min);
        SaveGameData();
    }

    /// <summary>Sets the lives of the small games to five, once a day.</summary>
    public void CheckMoveGameLifeLeft(LifeLeft lives)
    {
        if (lives.initialCheck && !IsOver(lives, Time.Today, _day))
            return;
        (lives.StartTime, lives.initialCheck, lives.lifeleft) = (Time.Today, true, UtilityData.LifeleftDefault_5);
        SaveGameData();
    }

    private bool IsPackRunning => IsRunning(gameData.TimeSpanAdsFreeCoins) && gameData.NumOfDaysCheckCoinsAdsFree > 0;

    private bool IsNoAdsRunning => IsRunning(gameData.quorTimeSpanNoAds) || IsPackRunning;

    private static bool IsRunning(QuorTimeSpanNoAds span) => span is { initialCheck: true, completed: false };

    private void SetSpinsOfDay() => UtilityData.FREE_SPIN_COUNT = gameData.DifficultyExpert ? 3 : 5;

    private void EndSubscription(QuorTimeSpanSubcription subscription, DateTime now)
    {
        if (!subscription.purchased || !IsOver(subscription, now, _week))
            return;
        subscription.purchased = false;
        SaveGameData();
    }

    /// <summary>
    /// Whether a pass, an offer or a waiting time is over. If its beginning isn't known, or lies in the future, the
    /// period begins now and isn't over. Nor is anything if the clock can't be right.
    /// </summary>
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
