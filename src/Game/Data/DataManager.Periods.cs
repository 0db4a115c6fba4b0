using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>
/// Looks at each start which periods are over. Those of the server's clock wait for its answer.
/// A period that never began begins now, and so does one from the future, where somebody's clock was put right: nobody waits longer than once.
/// </summary>
public sealed partial class DataManager
{
    private static readonly TimeSpan _day = TimeSpan.FromSeconds(UtilityData.TwentyFourHour);
    private static readonly TimeSpan _week = TimeSpan.FromSeconds(UtilityData.SevenDays);

    public void CheckFreeSpinWheel(DateTime now)
    {
        SetSpinsOfDay();
        QuorCommonTimeSpan refill = gameData.FreeSpinWheelTimeSpan;
        if (!refill.initialCheck)
        {
            (refill.Moment, gameData.FreeSpinCount) = (now, UtilityData.FREE_SPIN_COUNT);
        }
        else if (!refill.serverTimeChange)
        {
            refill.Moment = now; // It went by the player's clock.
        }
        else
        {
            if (!IsOver(refill, now, _day))
                return;
            refill.Moment = now;
            if (gameData.FreeSpinCount <= UtilityData.FREE_SPIN_COUNT)
                gameData.FreeSpinCount = UtilityData.FREE_SPIN_COUNT + (gameData.FreeSpinBought ? 1 : 0);
        }

        refill.initialCheck = refill.serverTimeChange = true;
        SaveGameData();
    }

    /// <summary>Without a clock, a new player has the first spins all the same.</summary>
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

    public void CheckDailyGift(DateTime now)
    {
        QuorTimeSpanOneDayOffer gift = gameData.DailyGiftOffer;
        bool isNew = gift is { initialCheck: true, serverTimeChange: false } || (gift.initialCheck && IsOver(gift, now, _day));
        if (gift.initialCheck && !isNew)
            return;
        if (isNew)
            gift.completed = false;
        gift.Moment = now;
        gift.initialCheck = gift.serverTimeChange = true;
        SaveGameData();
    }

    public void CheckSpinWheelUpgrade(DateTime now)
    {
        if (gameData.FreeSpinIndex is 0 || !IsOver(gameData.SubcriptionSpinWheelTimeSpan, now, _week))
            return;
        gameData.SubcriptionSpinWheelTimeSpan.Moment = now;
        ResetSpinWheel();
    }

    public void ResetSpinWheel()
    {
        gameData.FreeSpinIndex = 0;
        SaveGameData();
    }

    public void CheckDailyGiftSubscription_1(DateTime now) => EndSubscription(gameData.quorSubcription_1, now);

    public void CheckDailyGiftSubscription_2(DateTime now) => EndSubscription(gameData.quorSubcription_2, now);

    /// <summary>Cards pay more for a day.</summary>
    public void CheckCommon2x(DateTime now)
    {
        if (gameData is { SubcriptionType2x: false, SubcriptionType3x: false, SubcriptionType4x: false } || !IsOver(gameData.SubcriptionRewardedAdsTimeSpan, now, _day))
            return;
        gameData.SubcriptionType2x = gameData.SubcriptionType3x = gameData.SubcriptionType4x = false;
        SaveGameData();
    }

    /// <summary>The time without adverts that was bought for itself.</summary>
    public void CheckNoAdsTimer(DateTime now)
    {
        QuorTimeSpanNoAds bought = gameData.quorTimeSpanNoAds;
        if (gameData.noAds && !IsNoAdsRunning)
            BeginNoAds(bought, now); // From another machine, perhaps: nobody knows when it began.
        bought.alreadyPurchasedCheck = true;
        if (gameData.noAds && IsRunning(bought) && IsOver(bought, now, TimeSpan.FromDays(UtilityData.NOADSDAYS)))
            bought.completed = true;
        gameData.noAds &= IsNoAdsRunning;
        SaveGameData();
    }

    /// <summary>The same for what came with packs. Of the two, the one that lasts longer counts.</summary>
    public void CheckNoAdsTimerCoins(DateTime now)
    {
        QuorTimeSpanNoAds pack = gameData.TimeSpanAdsFreeCoins;
        pack.alreadyPurchasedCheck = true;
        if (gameData.noAds && IsPackRunning && IsOver(pack, now, TimeSpan.FromDays(gameData.NumOfDaysCheckCoinsAdsFree)))
            (pack.completed, gameData.NumOfDaysCheckCoinsAdsFree) = (true, 0);
        gameData.noAds &= IsNoAdsRunning;
        SaveGameData();
    }

    /// <summary>The one-day offer, by the player's clock.</summary>
    public void CheckOffer1(QuorTimeSpanOneDayOffer? offer)
    {
        if (!IsRight(Time.Today))
            return;
        offer ??= new QuorTimeSpanOneDayOffer();
        if (!offer.initialCheck || offer.completed)
            (offer.Moment, offer.initialCheck) = (Time.Today, true);
        else if (IsOver(offer, Time.Today, _day))
            offer.completed = true;
        SaveGameData();
    }

    public void PurchaseOneDayOffer()
    {
        gameData.offer1TimeSpan.completed = gameData.offer1TimeSpan.purchased = true;
        SaveGameData();
    }

    public void CheckPurchaseTimerEasyP1(MemoryGameTimeData time)
    {
        if (time.initialCheck && !IsOver(time, Time.Today, _day))
            return;
        (time.Moment, time.initialCheck, time.timeDuration) = (Time.Today, true, UtilityData.timeDurationDefault_45min);
        SaveGameData();
    }

    public void CheckMoveGameLifeLeft(LifeLeft lives)
    {
        if (lives.initialCheck && !IsOver(lives, Time.Today, _day))
            return;
        (lives.Moment, lives.initialCheck, lives.lifeleft) = (Time.Today, true, UtilityData.LifeleftDefault_5);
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

    private bool IsOver(IStamped period, DateTime now, TimeSpan length)
    {
        if (!IsRight(now))
            return false;
        if (period.Moment is { } since && since <= now)
            return since + length <= now;
        period.Moment = now;
        SaveGameData();
        return false;
    }
}
