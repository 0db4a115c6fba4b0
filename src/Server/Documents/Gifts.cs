using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;

namespace Server.Documents;

/// <summary>Presents that wait for their receiver, or wishes.</summary>
internal sealed class Gifts(string path, string receiver, int most) : DocumentList(path)
{
    public override bool BelongsTo(string player) => player == receiver;

    public override void Accept(Table table, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "senderId") == sender, StatusCodes.Status403Forbidden);
        RequireFriends(table, sender, receiver);
        double value = Number(fields, "value");
        Require(value >= 1 && value <= most && value == Math.Floor(value) && Text(fields, "type") is ("Gold Coin" or "Silver Coin" or "Key"));
        fields["senderName"] = NameOf(table, sender);
    }
}
