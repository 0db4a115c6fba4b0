using Platform;

namespace Korb_Mirel;

/// <summary>
/// A present from a friend, or a friend's request for one, which is called a wish. Both have the same fields, but lie in different lists on the server
/// (<see cref="SharingManager"/>). They were written by the friend's game, so they are checked when they are read.
/// </summary>
/// <param name="SharingId">The id of its document on the server.</param>
/// <param name="type">The currency: "Gold Coin", "Silver Coin" or "Key".</param>
/// <param name="value">The amount.</param>
public sealed record SharingData(string SharingId, string senderId, string senderName, string type, int value, Document Document)
{
    private const int MaxValue = 1_000_000;

    /// <returns>Null if the document isn't a valid present or wish.</returns>
    public static SharingData? Read(Document document)
    {
        string Text(string field) => document.Fields.GetValueOrDefault(field) as string ?? "";
        string type = Text("type");
        if (document.Fields.GetValueOrDefault("value") is not (double and >= 1 and <= MaxValue and var value) || !HarbourPlayer.IsId(Text("senderId")))
            return null;
        if (type is not (PlayerTransfers.GoldCoin or PlayerTransfers.SilverCoin or PlayerTransfers.Key))
            return null;
        string name = QuorUserProfileData.Friends.FirstOrDefault(friend => friend.Id == Text("senderId"))?.Name ?? PlayerText.Name(Text("senderName"));
        return new SharingData(document.Id, Text("senderId"), name, type, (int)value, document);
    }
}
