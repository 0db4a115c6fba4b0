using System.Globalization;
using Engine;
using Platform;

namespace Korb_Mirel;

/// <summary>Something that was said in a chat, as it stands in its file.</summary>
[Savable]
public sealed class Message
{
    public string MessageId = "";
    public string Sender = "";
    public string Content = "";
    public string SendTime = ""; // As the player's language writes it.
    public string Timestamp = ""; // The same for any language.

    /// <returns>Null for what no game sends.</returns>
    public static Message? Read(Document document, string one, string other)
    {
        string sender = document.Fields.GetValueOrDefault("senderId") as string ?? "";
        string text = PlayerText.Message(document.Fields.GetValueOrDefault("message") as string ?? "");
        if ((sender != one && sender != other) || text == "")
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

    /// <param name="format">As for any date.</param>
    /// <returns>If it can't be read, as it was written.</returns>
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
