using Engine;

namespace Korb_Mirel;

/// <summary>The time at which an offer, a subscription or a waiting time has begun. In spite of the name, no length of time.</summary>
[Savable]
public class QuorTimeSpan : IHasStartTime
{
    public int Date;
    public int Month;
    public int Year;
    public int Second;
    public int Minute;
    public int Hour;

    public DateTime? StartTime
    {
        get => DateTimeNumbers.Read(Year, Month, Date, Hour, Minute, Second);
        set => (Year, Month, Date, Hour, Minute, Second) = DateTimeNumbers.Write(value);
    }
}

[Savable]
public sealed class QuorTimeSpanInit : QuorTimeSpan
{
    public bool init;
}

/// <summary>
/// Base class of records with the time at which something has begun. Differs from <see cref="QuorTimeSpan"/> only in the names of its fields, which saved games
/// contain.
/// </summary>
[Savable]
public abstract class SavedServerTime : IHasStartTime
{
    public int DateData;
    public int MonthData;
    public int YearData;
    public int SecondData;
    public int MinuteData;
    public int HourData;

    public DateTime? StartTime
    {
        get => DateTimeNumbers.Read(YearData, MonthData, DateData, HourData, MinuteData, SecondData);
        set => (YearData, MonthData, DateData, HourData, MinuteData, SecondData) = DateTimeNumbers.Write(value);
    }
}

[Savable]
public sealed class QuorCommonTimeSpan : SavedServerTime
{
    public bool initialCheck; // Whether a time was ever saved.
    public bool serverTimeChange; // Whether it is the server's time. Old versions of the game have saved that of the computer.
}

[Savable]
public sealed class QuorTimeSpanOneDayOffer : SavedServerTime
{
    public bool initialCheck;
    public bool completed; // The offer is over. For the daily gift: it was taken.
    public bool purchased;
    public bool serverTimeChange;
}

[Savable]
public sealed class QuorTimeSpanNoAds : SavedServerTime
{
    public bool alreadyPurchasedCheck;
    public bool initialCheck;
    public bool completed;
}

[Savable]
public sealed class QuorTimeSpanOffer : SavedServerTime
{
    public bool purchased;
}

[Savable]
public sealed class QuorTimeSpanSubcription : IHasStartTime
{
    public int Day;
    public int Month;
    public int Year;
    public int Second;
    public int Minute;
    public int Hour;
    public bool purchased;
    public bool serverTimeChange;

    public DateTime? StartTime
    {
        get => DateTimeNumbers.Read(Year, Month, Day, Hour, Minute, Second);
        set => (Year, Month, Day, Hour, Minute, Second) = DateTimeNumbers.Write(value);
    }
}
