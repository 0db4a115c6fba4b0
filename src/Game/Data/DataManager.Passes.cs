using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Times in which helps in levels are free. They count only while a level is played, and what is left of another one is kept.</summary>
public sealed partial class DataManager
{
    private const int DaysOfDayPass = 6, DaysOfLongPass = 29;

    /// <summary>Whether the running pass is one for days. It has no clock.</summary>
    public bool IsPassForDays => gameData.PackType3 || gameData.PackType4 || gameData.unlimitedOfferTime.purchased;

    /// <summary>What is left of the running pass: its clock, or its how manieth day this is.</summary>
    public string TellPass()
    {
        if (gameData.unlimitedOfferTime.purchased)
            return Tell(Math.Max(0, (Time.Today - (gameData.unlimitedOfferTime.Moment ?? Time.Today)).Days), DaysOfLongPass);
        return IsPassForDays ? Tell(gameData.PackDayCount, DaysOfDayPass + 1) : UtilityClass.SecondsToHoursFormat(Math.Max(0, (int)gameData.PackTimer));

        static string Tell(int past, int days) => $"{LocalizationManager.Localize("Pass_Day", past + 1)} / {days}";
    }

    public void PurchaseOffer1() => BeginPass(ref gameData.PackType1, UtilityData.Pack1, isFree: false);

    public void PurchaseOffer1Free() => BeginPass(ref gameData.PackType1, UtilityData.Pack1, isFree: true);

    public void PurchaseOffer2() => BeginPass(ref gameData.PackType2, UtilityData.Pack2);

    public void PurchaseOffer3() => BeginPass(ref gameData.PackType3, UtilityData.Pack3);

    public void PurchaseOffer4() => BeginPass(ref gameData.PackType4, UtilityData.Pack4);

    public void PurchaseOffer5() => BeginPass(ref gameData.PackType5, UtilityData.Pack8);

    public void PurchaseOffer5Free() => BeginPass(ref gameData.PackType5, UtilityData.Pack5, isFree: true);

    public void PurchaseOffer5Hr() => BeginPass(ref gameData.PackType6, UtilityData.Pack6);

    public void PurchaseOffer10Hr() => BeginPass(ref gameData.PackType7, UtilityData.Pack7);

    /// <summary>Day passes, types 3 and 4, fill up again on each of the days after they were bought.</summary>
    public void CheckStarterPack()
    {
        bool countsHours = gameData.PackType1 || gameData.PackType2 || gameData.PackType5 || gameData.PackType6 || gameData.PackType7;
        if (countsHours || !(gameData.PackType3 || gameData.PackType4))
            return;
        if (gameData.PackYear == 0)
            StampPass(); // It was bought while the clock was wrong.
        int days = DaysSince(gameData.PackYear, gameData.PackMonth, gameData.PackDate);
        if (days > DaysOfDayPass)
        {
            gameData.PackType3 = gameData.PackType4 = gameData.IsFreeForNow = false;
            gameData.PackTimer = gameData.PackDayCount = gameData.PackDate = gameData.PackMonth = gameData.PackYear = 0;
        }
        else if (gameData.PackDayCount < days)
        {
            gameData.PackTimer = gameData.PackType3 ? UtilityData.Pack3 : UtilityData.Pack4;
            gameData.IsFreeForNow = true;
            gameData.PackDayCount++;
        }
        else
        {
            return;
        }

        SaveGameData();
    }

    /// <summary>29 days, by the player's clock. While that is wrong, they haven't begun.</summary>
    public void PurchaseUnlimitedOffer()
    {
        gameData.IsFreeForNow = true;
        (gameData.unlimitedOfferTime.Moment, gameData.unlimitedOfferTime.purchased) = (IsRight(Time.Today) ? Time.Today : null, true);
        SaveGameData();
    }

    public void CheckUnlimitedOffer()
    {
        if (!gameData.unlimitedOfferTime.purchased || !IsOver(gameData.unlimitedOfferTime, Time.Today, TimeSpan.FromDays(DaysOfLongPass)))
            return;
        gameData.unlimitedOfferTime.purchased = gameData.IsFreeForNow = false;
        SaveGameData();
    }

    private void BeginPass(ref bool kind, float seconds, bool? isFree = null)
    {
        gameData.IsFreeForNow = kind = true;
        gameData.PackType1Free = isFree ?? gameData.PackType1Free;
        gameData.PackTimer += seconds;
        StampPass();
        SaveAndShow();
    }

    /// <summary>A clock that is put right later would end the pass at once.</summary>
    private void StampPass()
    {
        DateTime today = Time.Today;
        (gameData.PackDate, gameData.PackMonth, gameData.PackYear) = IsRight(today) ? (today.Day, today.Month, today.Year) : default;
    }

    private int DaysSince(int year, int month, int day) => Stamp.Read(year, month, day, 0, 0, 0) is { } date ? (Time.Today.Date - date).Days : 0;
}
