using System.Globalization;
using Engine;

namespace Zeph;

// Writes times as texts, and tells how much of a day is left.
public static partial class UtilityClass
{
    private const string SavedTime = "yyyy-MM-ddTHH:mm:ss";

    private static DateTime Now => App.Current.Time.Today;

    /// <summary>Writes a number of seconds as hours, minutes and seconds, such as "01:02:03".</summary>
    public static string SecondsToHoursFormat(int seconds) => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    /// <summary>Writes the hours, minutes and seconds of a time, such as "01:02:03". Whole days are left out.</summary>
    public static string FormatTimer(TimeSpan time) => $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";

    public static string datetimeToString(DateTime time) => time.ToString(SavedTime, CultureInfo.InvariantCulture);

    /// <summary>Returns how much time is left until a day after this moment. Zero if the day is over, or if the moment is null.</summary>
    private static TimeSpan LeftOfDay(DateTime? start)
    {
        TimeSpan left = start?.AddDays(1) - Now ?? TimeSpan.Zero;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public static string MillisecondsToHoursFormat(float milliseconds) => SecondsToHoursFormat((int)(milliseconds / 1000));
}
