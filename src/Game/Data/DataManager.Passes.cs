// Passes: times in which hints and other helps in levels are free. Hours run only while a level is played, not in its menu or the store. A new pass adds its
// time to what is left.
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const int DaysOfDayPass = 6, DaysOfLongPass = 29;

    /// <summary>Whether the player's pass lasts for several days. Then the screen shows which day it is, in place of the remaining time.</summary>
    public bool IsPassForDays => gameData.PackType3 || gameData.PackType4 || gameData.unlimitedOfferTime.purchased;

    /// <summary>
    /// Returns how long the player's pass for free help still lasts, such as "01:30:00" or, for a pass of several days, which day it is, such as "Day 2 / 7".
    /// Without a pass: "00:00:00".
    /// </summary>
    public string GetPassText()
    {
        if (gameData.unlimitedOfferTime.purchased)
        {
            int past = (Time.Today - (gameData.unlimitedOfferTime.StartTime ?? Time.Today)).Days;
            return Tell(Math.Clamp(past, 0, DaysOfLongPass - 1), DaysOfLongPass); // The pass goes on until the next start, even if its days are over.
        }

        return IsPassForDays ? Tell(gameData.PackDayCount, DaysOfDayPass + 1) : UtilityClass.SecondsToHoursFormat(Math.Max(0, (int)gameData.PackTimer));

        static string Tell(int past, int days) => $"{LocalizationManager.Localize("Pass_Day", past + 1)} / {days}";
    }

    // Begin a pass for free help. 1: an hour; 2: two hours; 3 and 4: one or two hours on each of seven days; 5: half an hour, or 15 minutes if it is a gift.
    public void PurchaseOffer1() => BeginPass(ref gameData.PackType1, UtilityData.Pack1, isFree: false);

    public void PurchaseOffer1Free() => BeginPass(ref gameData.PackType1, UtilityData.Pack1, isFree: true);

    public void PurchaseOffer2() => BeginPass(ref gameData.PackType2, UtilityData.Pack2);

    public void PurchaseOffer3() => BeginPass(ref gameData.PackType3, UtilityData.Pack3);

    public void PurchaseOffer4() => BeginPass(ref gameData.PackType4, UtilityData.Pack4);

    public void PurchaseOffer5() => BeginPass(ref gameData.PackType5, UtilityData.Pack8);

    public void PurchaseOffer5Free() => BeginPass(ref gameData.PackType5, UtilityData.Pack5, isFree: true);

    public void PurchaseOffer5Hr() => BeginPass(ref gameData.PackType6, UtilityData.Pack6);

    public void PurchaseOffer10Hr() => BeginPass(ref gameData.PackType7, UtilityData.Pack7);

    /// <summary>
    /// Called at each start. If the player has bought a pass that makes helps in levels free for some hours on each of seven days
    /// (<see cref="PurchaseOffer3"/>, <see cref="PurchaseOffer4"/>), gives the hours of a new day, and ends the pass after the last day. After days without a
    /// start, each start gives the hours of one of them. Does nothing while another pass has time left. Any pass that is bought meanwhile delays the days that
    /// are left, and a second such pass brings no more days.
    /// </summary>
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
            gameData.PackType3 = gameData.PackType4 = false;
            gameData.IsFreeForNow = gameData.unlimitedOfferTime.purchased;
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

    /// <summary>
    /// Begins a pass of 29 days in which hints and other helps are free. If the computer's clock is wrong now, the days are counted from the first start with a
    /// right clock.
    /// </summary>
    public void PurchaseUnlimitedOffer()
    {
        gameData.IsFreeForNow = true;
        (gameData.unlimitedOfferTime.StartTime, gameData.unlimitedOfferTime.purchased) = (IsPlausible(Time.Today) ? Time.Today : null, true);
        SaveGameData();
    }

    /// <summary>
    /// Called at each start. Ends the pass of <see cref="PurchaseUnlimitedOffer"/> when its 29 days are over. If another pass has time left, that goes on.
    /// </summary>
    public void CheckUnlimitedOffer()
    {
        bool isOver = gameData.unlimitedOfferTime.purchased && IsOver(gameData.unlimitedOfferTime, Time.Today, TimeSpan.FromDays(DaysOfLongPass));
        gameData.unlimitedOfferTime.purchased &= !isOver;
        // In earlier versions of the game, the end of one pass also stopped the others. Here they go on.
        bool isFree = gameData.unlimitedOfferTime.purchased || gameData.PackTimer > 0;
        if (!isOver && gameData.IsFreeForNow == isFree)
            return;
        gameData.IsFreeForNow = isFree;
        SaveGameData();
    }

    /// <summary>Begins a pass for free help, or adds its time to the one that is running.</summary>
    /// <param name="kind">The record's field for this kind of pass.</param>
    /// <param name="isFree">
    /// Whether the pass is a gift. Saved as <see cref="GameData.PackType1Free"/>, which the game never reads; null leaves that as it is.
    /// </param>
    private void BeginPass(ref bool kind, float seconds, bool? isFree = null)
    {
        gameData.IsFreeForNow = kind = true;
        gameData.PackType1Free = isFree ?? gameData.PackType1Free;
        gameData.PackTimer += seconds;
        SetFirstDayOfPass();
        SaveAndShow();
    }

    /// <summary>
    /// Saves today as the first day of the player's pass, from which <see cref="CheckStarterPack"/> counts. If the computer's clock is wrong, saves no day:
    /// otherwise the pass would end as soon as the clock is put right.
    /// </summary>
    private void SetFirstDayOfPass()
    {
        DateTime today = Time.Today;
        (gameData.PackDate, gameData.PackMonth, gameData.PackYear) = IsPlausible(today) ? (today.Day, today.Month, today.Year) : default;
    }

    private int DaysSince(int year, int month, int day) => DateTimeNumbers.Read(year, month, day, 0, 0, 0) is { } date ? (Time.Today.Date - date).Days : 0;
}
