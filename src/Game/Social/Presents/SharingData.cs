using Platform;

namespace Korb_Mirel;

/// <summary>A present that a friend has sent, or a wish. All of it is their word.</summary>
public sealed record SharingData(string SharingId, string senderId, string senderName, string type, int value, Document Document)
{
    private const int MostWorth = 1_000_000;

    /// <returns>Null for what no game sends.</returns>
    public static SharingData? Read(Document document)
    {
        string Text(string field) => document.Fields.GetValueOrDefault(field) as string ?? "";
        string type = Text("type");
        if (document.Fields.GetValueOrDefault("value") is not (double and >= 1 and <= MostWorth and var value) || !HarbourPlayer.IsId(Text("senderId")))
            return null;
        return type is Owed.GoldCoin or Owed.SilverCoin or Owed.Key
            ? new SharingData(document.Id, Text("senderId"), PlayerText.Name(Text("senderName")), type, (int)value, document)
            : null;
    }
}
