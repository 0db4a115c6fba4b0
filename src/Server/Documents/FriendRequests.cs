using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Players;
using Server.Storage;

namespace Server.Documents;

/// <summary>The list of friend requests that a player has got.</summary>
/// <param name="path">Identifies the list: "QuorFriendRequest/PLAYER/Requests", where PLAYER is the receiver's id.</param>
/// <param name="receiver">Id of the player who has got the requests.</param>
internal sealed class FriendRequests(string path, string receiver) : DocumentList(path)
{
    public override bool BelongsTo(string player) => player == receiver;

    public override void Accept(Sql sql, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "SenderPlayerID") == sender, StatusCodes.Status403Forbidden);
        Require(sender != receiver && sql.Any($"SELECT 1 FROM players WHERE id = {receiver}"), StatusCodes.Status404NotFound);
        Require(!sql.Any($"SELECT 1 FROM requests WHERE sender = {sender} AND receiver = {receiver} AND status = 'Pending'"), StatusCodes.Status409Conflict);
        Require(!FriendPages.AreFriends(sql, sender, receiver), StatusCodes.Status409Conflict); // The sender's game may not know yet that they are friends.
        fields["RequestStatus"] = "Pending";
        sql.Run($"INSERT INTO requests (id, sender, receiver, status) VALUES ({id}, {sender}, {receiver}, 'Pending')");
    }

    /// <summary>Marks the deleted request as rejected if it wasn't answered, so that the sender can ask again.</summary>
    public override void Removed(Sql sql, string id) => sql.Run($"UPDATE requests SET status = 'Rejected' WHERE id = {id} AND status = 'Pending'");
}
