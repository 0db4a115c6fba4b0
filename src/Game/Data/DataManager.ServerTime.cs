// The server's time. Offers that end go by it, because players could change the clock of their machine.
using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

public sealed partial class DataManager
{
    private const string TimePrefix = "Current date and local time on this server is ";

    private Task<DateTime?> _timeRequest = Task.FromResult<DateTime?>(null);

    /// <summary>Address that tells the server's time. It contains the machine's time, so that no cache answers in the server's place.</summary>
    public static string ServerTimeAddress => UtilityData.TimerServerLink + UtilityClass.datetimeToString(App.Current.Time.Today);

    /// <summary>Asks the server for its time. With the answer, purchases begin that have waited for it.</summary>
    /// <param name="callback">Gets <see cref="DateTime.MinValue"/> if the server doesn't answer.</param>
    public void GetServerDateTime(string uri, Action<DateTime> callback) => Run(GetRequest(uri, callback));

    /// <summary>The routine of <see cref="GetServerDateTime"/>.</summary>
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

    /// <summary>Asks the server for its time, like <see cref="GetServerDateTime"/>. Calls during a request get the same answer.</summary>
    /// <returns>Null if the server doesn't answer.</returns>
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
    /// Whether a clock can be right. After an empty battery, for example, it may show a time before the game was
    /// built. By such a clock, nothing that was bought for a time may end.
    /// </summary>
    private static bool IsPlausible(DateTime clock) => clock >= App.Current.Settings.Built;

    /// <summary>Reads the time from the server's answer.</summary>
    /// <returns><see cref="DateTime.MinValue"/> if there is none.</returns>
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
