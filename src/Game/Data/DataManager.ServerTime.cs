// The server's time. Purchases and offers that end after some time use it, because players could change the clock of their computer.
using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string TimePrefix = "Current date and local time on this server is ";

    private Task<DateTime?> _timeRequest = Task.FromResult<DateTime?>(null);

    /// <summary>
    /// Address at which the server tells its time. It contains the computer's time, so that each request has a new address and isn't answered by a cache.
    /// </summary>
    public static string ServerTimeAddress => UtilityData.TimerServerLink + UtilityClass.datetimeToString(App.Current.Time.Today);

    /// <summary>
    /// Asks the game's own server for its local time, which is that of this computer's time zone. When it answers, purchases begin that have waited for the
    /// time (<see cref="BeginPendingOrders"/>).
    /// </summary>
    /// <param name="uri">Pass <see cref="ServerTimeAddress"/>.</param>
    /// <param name="callback">Gets the time; <see cref="DateTime.MinValue"/> if the server doesn't answer, or if its clock is obviously wrong.</param>
    public void GetServerDateTime(string uri, Action<DateTime> callback) => Run(GetRequest(uri, callback));

    /// <summary>
    /// The routine of <see cref="GetServerDateTime"/>: asks the server for its local time, and then begins the purchases that have waited for it.
    /// </summary>
    /// <param name="uri">Pass <see cref="ServerTimeAddress"/>.</param>
    /// <param name="onCompleted">
    /// Always called: with the time or, if the server doesn't answer or its clock is obviously wrong, with <see cref="DateTime.MinValue"/>.
    /// </param>
    public IEnumerator<Wait?> GetRequest(string uri, Action<DateTime> onCompleted)
    {
        Task<WebReply> request = Harbour.Ask(uri, null, Token);
        yield return Wait.For(request);
        DateTime now = request.Result.IsGood ? ExtractDateTime(request.Result.Text) : DateTime.MinValue;
        if (!IsPlausible(now))
            now = DateTime.MinValue;
        if (now != DateTime.MinValue)
            BeginPendingOrders(now);
        onCompleted(now);
    }

    /// <summary>Asks the server for its local time, like <see cref="GetServerDateTime"/>. If a request is running already, waits for its answer.</summary>
    /// <returns>Null if the server doesn't answer, or if its clock is obviously wrong.</returns>
    public Task<DateTime?> AskServerTime()
    {
        if (_timeRequest.IsCompleted)
            _timeRequest = Ask();
        return _timeRequest;

        async Task<DateTime?> Ask()
        {
            var answer = new TaskCompletionSource<DateTime>();
            GetServerDateTime(ServerTimeAddress, answer.SetResult);
            DateTime now = await answer.Task;
            return now == DateTime.MinValue ? null : now;
        }
    }

    /// <summary>
    /// Whether a clock can be right: it shows a time after this version of the game was built. A clock with an empty battery, for example, may not. By such a
    /// clock, nothing may end that the player has bought for some time.
    /// </summary>
    private static bool IsPlausible(DateTime clock) => clock >= App.Current.Settings.Built;

    /// <summary>Reads the server's local time from its answer.</summary>
    /// <param name="text">Such as "Current date and local time on this server is 31-05-2026 09:30:00 (CET)".</param>
    /// <returns><see cref="DateTime.MinValue"/> if the text has another form.</returns>
    public static DateTime ExtractDateTime(string text)
    {
        if (text.StartsWith(TimePrefix, StringComparison.Ordinal))
        {
            string time = text[TimePrefix.Length..];
            int zone = time.IndexOf(" (", StringComparison.Ordinal); // The time zone, such as " (CET)", is removed.
            if (zone >= 0 && zone + 6 <= time.Length)
                time = time.Remove(zone, 6);
            if (DateTime.TryParseExact(time, "dd-MM-yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime found))
                return found;
        }

        Log.Write("The server's answer holds no time");
        return DateTime.MinValue;
    }
}
