using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;

namespace Server.Documents;

/// <summary>One of the two lists for a player's gifts: either those that friends have sent, or requests, in which friends ask the player for a gift.</summary>
/// <param name="path">Identifies the list, such as "QuorPlayers/PLAYER/Sharing", where PLAYER is the receiver's id.</param>
/// <param name="receiver">Id of the player who has got the gifts or requests.</param>
/// <param name="maxValue">The most coins or keys in one gift.</param>
internal sealed class Gifts(string path, string receiver, int maxValue) : DocumentList(path)
{
    public override bool BelongsTo(string player) => player == receiver;

    public override void Accept(Sql sql, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "senderId") == sender, StatusCodes.Status403Forbidden);
        RequireFriends(sql, sender, receiver);
        double value = Number(fields, "value");
        Require(value >= 1 && value <= maxValue && value == Math.Floor(value) && Text(fields, "type") is ("Gold Coin" or "Silver Coin" or "Key"));
        fields["senderName"] = NameOf(sql, sender);
    }
}
