namespace Korb_Mirel;

/// <summary>A saved record with the time at which something has begun, such as an offer or a pass.</summary>
public interface IHasStartTime
{
    DateTime? StartTime { get; set; }
}

/// <summary>
/// Converts between a time and the six numbers, from year to second, as which records save it. Null is saved as six zeros; numbers that aren't a valid date and
/// time are read as null.
/// </summary>
public static class DateTimeNumbers
{
    public static DateTime? Read(int year, int month, int day, int hour, int minute, int second)
    {
        bool isDate = year is >= 1 and <= 9999 && month is >= 1 and <= 12 && day >= 1 && day <= DateTime.DaysInMonth(year, month);
        bool isTime = hour is >= 0 and < 24 && minute is >= 0 and < 60 && second is >= 0 and < 60;
        return isDate && isTime ? new DateTime(year, month, day, hour, minute, second) : null;
    }

    public static (int Year, int Month, int Day, int Hour, int Minute, int Second) Write(DateTime? moment) =>
        moment is { } at ? (at.Year, at.Month, at.Day, at.Hour, at.Minute, at.Second) : default;
}
