using System.Globalization;
using Engine;
using Korb_Mirel;

namespace Zeph;

/// <summary>Times as texts, and how much of them is left.</summary>
public static partial class UtilityClass
{
    private const string SavedTime = "yyyy-MM-ddTHH:mm:ss";

    private static DateTime Now => App.Current.Time.Today;

    public static string SecondsToHoursFormat(int seconds) => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}";

    public static string MillisecondsToHoursFormat(float milliseconds) => SecondsToHoursFormat((int)(milliseconds / 1000));

    /// <summary>Without whole days.</summary>
    public static string FormatTimer(TimeSpan time) => $"{time.Hours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";

    /// <summary>As in "2d 0h 0m 5s"; what is zero at the beginning is left out.</summary>
    public static string FormatTimeLeft(TimeSpan time)
    {
        string text = "";
        if (time.Days > 0)
            text += $"{time.Days}d ";
        if (time.Hours > 0 || time.Days > 0)
            text += $"{time.Hours}h ";
        if (time.Minutes > 0 || time.Hours > 0 || time.Days > 0)
            text += $"{time.Minutes}m ";
        return text + $"{time.Seconds}s";
    }

    /// <summary>Until the lives are filled up again.</summary>
    public static string CalculateTimeLeft(LifeLeft lives)
    {
        TimeSpan left = LeftOfDay(lives.Moment);
        return left == TimeSpan.Zero ? "00:00:00" : $"{left.Hours}:{left.Minutes}:{left.Seconds}";
    }

    public static int CalculateTimeLeftRetSeconds(LifeLeft stamp) => (int)LeftOfDay(stamp.Moment).TotalSeconds;

    public static int CalculateTimeLeftRetSeconds(MemoryGameTimeData stamp) => (int)LeftOfDay(stamp.Moment).TotalSeconds;

    public static int CalculateTimeLeftRetSeconds(QuorTimeSpan stamp) => (int)LeftOfDay(stamp.Moment).TotalSeconds;

    /// <summary>The same by the server's clock. Gives 0 when it doesn't answer.</summary>
    public static void CalculateTimeLeftRetSecondsCallBack(QuorTimeSpan stamp, Action<int> callback) =>
        DataManager.Instance.GetServerDateTime(DataManager.TimeQuestion, now =>
        {
            DateTime? end = now == DateTime.MinValue ? null : stamp.Moment?.AddSeconds(UtilityData.TwentyFourHour);
            callback(end > now ? (int)(end.Value - now).TotalSeconds : 0);
        });

    public static string datetimeToString(DateTime time) => time.ToString(SavedTime, CultureInfo.InvariantCulture);

    /// <exception cref="FormatException">The text is no such time.</exception>
    public static DateTime stringtoDateTime(string text) => DateTime.ParseExact(text, SavedTime, CultureInfo.InvariantCulture);

    /// <summary>From now to an hour of this year; negative when it has passed.</summary>
    public static TimeSpan CompareDateTime(int month, int day, int hours) => new DateTime(Now.Year, month, day, hours, 0, 0) - Now;

    public static void StartOffer(int month, int day, int hours)
    {
        DataManager.Instance.gameData.offerTime = datetimeToString(Now + CompareDateTime(month, day, hours));
        DataManager.Instance.SaveGameData();
        OfferCheck();
    }

    public static void OfferCheck()
    {
        bool isTime = DateTime.TryParseExact(
            DataManager.Instance.gameData.offerTime, SavedTime, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime end);
        UtilityData.offerstatus = isTime && end > Now ? 1 : 0;
    }

    public static void SetTimerForDailyPuzzle()
    {
        GameData data = DataManager.Instance.gameData;
        data.inprogress[data.DAILYPUZZLE] = true;
        data.TimerStart[data.DAILYPUZZLE] = Now;
        data.TimerEnd[data.DAILYPUZZLE] = Now.AddHours(24);
        DataManager.Instance.SaveGameData();
        DataManager.Instance.InvokeUIUpdate();
    }

    /// <summary>What is left of the 24 hours after a moment; nothing when it was never set.</summary>
    private static TimeSpan LeftOfDay(DateTime? start)
    {
        TimeSpan left = start?.AddDays(1) - Now ?? TimeSpan.Zero;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }
}
