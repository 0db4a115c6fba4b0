using System.Globalization;
using Engine;
using Zeph;

namespace Korb_Mirel;

/// <summary>Timed offers go by the server's clock, which nobody can put forward.</summary>
public sealed partial class DataManager
{
    private const string TimeAnswer = "Current date and local time on this server is ";

    private Task<DateTime?> _question = Task.FromResult<DateTime?>(null);

    /// <summary>The address to ask. The player's own time makes it another one each time, so that no old answer is given.</summary>
    public static string TimeQuestion => UtilityData.TimerServerLink + UtilityClass.datetimeToString(App.Current.Time.Today);

    /// <param name="callback">Gets the earliest of all dates when the server gives none within a few seconds.</param>
    public void GetServerDateTime(string uri, Action<DateTime> callback) => Run(GetRequest(uri, callback));

    public IEnumerator<Wait?> GetRequest(string uri, Action<DateTime> onCompleted)
    {
        Task<WebReply> request = Harbour.Ask(uri, null, Token);
        yield return Wait.For(request);
        DateTime now = request.Result.IsGood ? ExtractDateTime(request.Result.Text) : DateTime.MinValue;
        if (!IsRight(now))
            now = DateTime.MinValue;
        if (now != DateTime.MinValue)
            BeginWhatWaits(now);
        onCompleted(now);
    }

    /// <summary>Null when it doesn't answer. Who asks while a question is on its way gets the same answer.</summary>
    public Task<DateTime?> AskClock()
    {
        if (_question.IsCompleted)
            _question = Ask();
        return _question;

        async Task<DateTime?> Ask()
        {
            var answer = new TaskCompletionSource<DateTime>();
            GetServerDateTime(TimeQuestion, answer.SetResult);
            DateTime now = await answer.Task;
            return now == DateTime.MinValue ? null : now;
        }
    }

    /// <summary>An empty battery puts clocks back by years. Whoever believed them would end all that was bought for a time.</summary>
    private static bool IsRight(DateTime clock) => clock >= App.Current.Settings.Built;

    public static DateTime ExtractDateTime(string text)
    {
        if (text.StartsWith(TimeAnswer, StringComparison.Ordinal))
        {
            string time = text[TimeAnswer.Length..];
            int zone = time.IndexOf(" (", StringComparison.Ordinal); // As in " (CET)".
            if (zone >= 0 && zone + 6 <= time.Length)
                time = time.Remove(zone, 6);
            if (DateTime.TryParseExact(time, "dd-MM-yyyy HH:mm:ss", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime found))
                return found;
        }

        Log.Write("The server's answer holds no time");
        return DateTime.MinValue;
    }
}
