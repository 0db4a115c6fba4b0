// Passes: times in which helps in levels are free. The time runs only while a level is played, and a new pass adds to what is left.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int DaysOfDayPass = 6, DaysOfLongPass = 29;

    /// <summary>Whether the present pass is one for several days. Players then see which day it is, and no clock.</summary>
    public bool IsPassForDays => gameData.PackType3 || gameData.PackType4 || gameData.unlimitedOfferTime.purchased;

    /// <summary>Text about the present pass: its remaining time, or which of its days this is, such as "Day 2 / 7".</summary>
    public string GetPassText()
    {
        if (gameData.unlimitedOfferTime.purchased)
            return Tell(Math.Max(0, (Time.Today - (gameData.unlimitedOfferTime.StartTime ?? Time.Today)).Days), DaysOfLongPass);
        return IsPassForDays ? Tell(gameData.PackDayCount, DaysOfDayPass + 1) : UtilityClass.SecondsToHoursFormat(Math.Max(0, (int)gameData.PackTimer));

        static string Tell(int past, int days) => $"{LocalizationManager.Localize("Pass_Day", past + 1)} / {days}";
    }

    // Begin a pass. 1: an hour; 2: two hours; 3 and 4: one or two hours on each of seven days; 5: half an hour, or 15 minutes if it is free.
    public void PurchaseOffer1() => BeginPass(ref gameData.PackType1, UtilityData.Pack1, isFree: false);

    public void PurchaseOffer1Free() => BeginPass(ref gameData.PackType1, UtilityData.Pack1, isFree: true);

    public void PurchaseOffer2() => BeginPass(ref gameData.PackType2, UtilityData.Pack2);

    public void PurchaseOffer3() => BeginPass(ref gameData.PackType3, UtilityData.Pack3);

    public void PurchaseOffer4() => BeginPass(ref gameData.PackType4, UtilityData.Pack4);

    public void PurchaseOffer5() => BeginPass(ref gameData.PackType5, UtilityData.Pack8);

    public void PurchaseOffer5Free() => BeginPass(ref gameData.PackType5, UtilityData.Pack5, isFree: true);

    public void PurchaseOffer5Hr() => BeginPass(ref gameData.PackType6, UtilityData.Pack6);

    public void PurchaseOffer10Hr() => BeginPass(ref gameData.PackType7, UtilityData.Pack7);

    /// <summary>Called at each start. A pass for several days, of type 3 or 4, gives its free hours anew on each day, and ends after the last one.</summary>
    public void CheckStarterPack()
    {
        bool countsHours = gameData.PackType1 || gameData.PackType2 || gameData.PackType5 || gameData.PackType6 || gameData.PackType7;
        if (countsHours || !(gameData.PackType3 || gameData.PackType4))
            return;
        if (gameData.PackYear == 0)
            SetFirstDayOfPass(); // The pass was bought while the machine's clock was wrong: its days begin now.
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

    /// <summary>Begins 29 days in which helps are free. If the machine's clock is wrong now, they begin at the first start with a right clock.</summary>
    public void PurchaseUnlimitedOffer()
    {
        gameData.IsFreeForNow = true;
        (gameData.unlimitedOfferTime.StartTime, gameData.unlimitedOfferTime.purchased) = (IsPlausible(Time.Today) ? Time.Today : null, true);
        SaveGameData();
    }

    /// <summary>Called at each start. Ends the pass of 29 days when they are over.</summary>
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
        SetFirstDayOfPass();
        SaveAndShow();
    }

    /// <summary>Notes today as the first day of the pass. If the clock is wrong, notes no day: the pass would end as soon as the clock is put right.</summary>
    private void SetFirstDayOfPass()
    {
        DateTime today = Time.Today;
        (gameData.PackDate, gameData.PackMonth, gameData.PackYear) = IsPlausible(today) ? (today.Day, today.Month, today.Year) : default;
    }

    private int DaysSince(int year, int month, int day) => DateTimeNumbers.Read(year, month, day, 0, 0, 0) is { } date ? (Time.Today.Date - date).Days : 0;
}
