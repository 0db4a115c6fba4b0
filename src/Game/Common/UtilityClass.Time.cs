using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Zeph;

// Writes times as texts, and tells how much of a day is left.
public static partial class UtilityClass
{
    private const string SavedTime = "yyyy-MM-ddTHH:mm:ss";

    private static DateTime Now => App.Current.Time.Today;

    public static string SecondsToHoursFormat(int seconds) => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    /// <summary>Hours, minutes and seconds. Whole days are left out.</summary>
    public static string FormatTimer(TimeSpan time) => $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";

    /// <summary>Seconds until a day has passed since the stamp; 0 if it has, or if the stamp was never set.</summary>
    public static int CalculateTimeLeftRetSeconds(LifeLeft stamp) => (int)LeftOfDay(stamp.StartTime).TotalSeconds;

    /// <summary>Seconds until a day has passed since the stamp; 0 if it has, or if the stamp was never set.</summary>
    public static int CalculateTimeLeftRetSeconds(MemoryGameTimeData stamp) => (int)LeftOfDay(stamp.StartTime).TotalSeconds;

    public static string datetimeToString(DateTime time) => time.ToString(SavedTime, CultureInfo.InvariantCulture);

    /// <summary>What is left of the 24 hours after a moment. Zero if they are over, or if the moment is null.</summary>
    private static TimeSpan LeftOfDay(DateTime? start)
    {
        TimeSpan left = start?.AddDays(1) - Now ?? TimeSpan.Zero;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    public static string MillisecondsToHoursFormat(float milliseconds) => SecondsToHoursFormat((int)(milliseconds / 1000));
}
