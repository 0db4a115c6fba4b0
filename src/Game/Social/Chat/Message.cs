using System.Globalization;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>A chat message, as it is saved in the chat's file.</summary>
[Savable]
public sealed class Message
{
    public string MessageId = "";
    public string Sender = "";
    public string Content = "";
    public string SendTime = ""; // In the format of the player's language when it came.
    public string Timestamp = ""; // In the same format for all languages.

    /// <returns>Null if the document isn't a valid message between these two players.</returns>
    public static Message? Read(Document document, string playerId, string otherId)
    {
        string sender = document.Fields.GetValueOrDefault("senderId") as string ?? "";
        string text = PlayerText.Message(document.Fields.GetValueOrDefault("message") as string ?? "");
        if ((sender != playerId && sender != otherId) || text == "")
            return null;
        DateTime time = (document.Fields.GetValueOrDefault("timestamp") as DateTime? ?? App.Current.Time.Today).ToLocalTime();
        return new Message
        {
            MessageId = document.Id,
            Sender = sender,
            Content = text,
            SendTime = time.ToString("G", CultureInfo.CurrentCulture),
            Timestamp = time.ToString("O", CultureInfo.InvariantCulture),
        };
    }

    /// <param name="format">A format for dates, such as "yyyy-MM-dd".</param>
    /// <returns>The time in this format; SendTime as it is if it can't be read.</returns>
    public string TimeAs(string format)
    {
        bool isTime = DateTime.TryParse(Timestamp, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out DateTime time)
            || DateTime.TryParse(SendTime, CultureInfo.CurrentCulture, out time)
            || DateTime.TryParse(SendTime, CultureInfo.InvariantCulture, out time);
        return isTime ? time.ToString(format, CultureInfo.CurrentCulture) : SendTime;
    }
}

[Savable]
public sealed class MessageList
{
    public List<Message> messages = [];
}
