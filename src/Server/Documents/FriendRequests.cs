using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;

namespace Server.Documents;

internal sealed class FriendRequests(string path, string receiver) : DocumentList(path)
{
    public override bool BelongsTo(string player) => player == receiver;

    public override void Accept(Table table, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "SenderPlayerID") == sender, StatusCodes.Status403Forbidden);
        Require(sender != receiver && table.Any($"SELECT 1 FROM players WHERE id = {receiver}"), StatusCodes.Status404NotFound);
        Require(!table.Any($"SELECT 1 FROM requests WHERE sender = {sender} AND receiver = {receiver} AND status = 'Pending'"), StatusCodes.Status409Conflict);
        fields["RequestStatus"] = "Pending";
        table.Run($"INSERT INTO requests (id, sender, receiver, status) VALUES ({id}, {sender}, {receiver}, 'Pending')");
    }

    /// <summary>Whatever became of it, the sender can ask again.</summary>
    public override void Removed(Table table, string id) => table.Run($"UPDATE requests SET status = 'Rejected' WHERE id = {id} AND status = 'Pending'");
}
