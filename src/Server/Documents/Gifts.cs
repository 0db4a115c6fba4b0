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

    /// <summary>
    /// Keeps gifts from being deleted with a player's account, because their senders have paid for them. Those that the player hasn't taken go back to their
    /// senders, as gifts from the player. Those that the player has sent stay with their receivers. Call it before the account is deleted.
    /// </summary>
    /// <returns>The paths of the lists that have got gifts back.</returns>
    public static List<string> SaveFromDeletion(Sql sql, string player)
    {
        string own = $"QuorPlayers/{player}/Sharing";
        List<string> changed = sql.Rows($"SELECT DISTINCT 'QuorPlayers/' || sender || '/Sharing' FROM documents WHERE path = {own} AND gone IS NULL",
            row => row.GetString(0));
        // A sender can have chosen an id that their own list has already. Such a gift is deleted.
        sql.Run($"""
            UPDATE OR IGNORE documents SET path = 'QuorPlayers/' || sender || '/Sharing',
                fields = json_set(fields, '$.senderId', {player}, '$.senderName', {NameOf(sql, player)})
            WHERE path = {own} AND gone IS NULL
            """);
        // Documents are deleted with their sender, so the receivers become the senders of these.
        sql.Run($"""
            UPDATE documents SET sender = replace(replace(path, 'QuorPlayers/', ''), '/Sharing', '')
            WHERE sender = {player} AND path LIKE 'QuorPlayers/%/Sharing'
            """);
        return changed;
    }
}
