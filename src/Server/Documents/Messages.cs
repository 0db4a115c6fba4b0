using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;

namespace Server.Documents;

/// <summary>
/// The list of chat messages between two friends. Their games delete a message when both friends have seen it. If one of them plays on several computers, the
/// server keeps it until each of those has got it.
/// </summary>
/// <param name="path">Identifies the list: "QuorChat/FIRST_SECOND/messages", with the ids of both friends.</param>
/// <param name="first">Id of the friend whose id comes first in the alphabet.</param>
internal sealed class Messages(string path, string first, string second) : DocumentList(path)
{
    private const string SeenBy = "seenBy";

    public override int MaxDocuments => 500;
    public override int MaxPerSender => MaxDocuments; // All of them can be from one sender, while the other is away.

    public override bool BelongsTo(string player) => player == first || player == second;

    public override void Accept(Sql sql, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "senderId") == sender && BelongsTo(sender), StatusCodes.Status403Forbidden);
        RequireFriends(sql, first, second);
        Require(Text(fields, "message") is { Length: > 0 and <= LongestText });
        fields["receiverId"] = sender == first ? second : first;
        fields[SeenBy] = new JsonObject();
        DocumentStore.Delete(sql, $"""
            number = (SELECT MIN(number) FROM documents JOIN fetched ON document = number WHERE path = {Path} AND gone IS NULL)
            AND (SELECT COUNT(*) FROM documents WHERE path = {Path} AND gone IS NULL) >= {MaxDocuments}
            """); // A computer may never come back, so the oldest message that waits only for that makes room.
    }

    public override bool IsNeededElsewhere(Sql sql, string id, string key) => sql.Any($"""
        SELECT 1 FROM keys WHERE player IN ({first}, {second}) AND hash <> {key}
        AND EXISTS (SELECT 1 FROM keys AS other WHERE other.player = keys.player AND other.hash <> keys.hash)
        AND hash NOT IN (SELECT key FROM fetched JOIN documents ON number = document WHERE path = {Path} AND id = {id})
        """);

    /// <summary>Marks a message as seen by the calling player.</summary>
    /// <param name="fields">Must be {"seenBy": {PLAYER: true}}, with the calling player's id.</param>
    /// <returns>The whole changed message.</returns>
    /// <exception cref="Web.Refusal">Something else was to be changed.</exception>
    public override JsonObject Change(JsonObject document, string player, JsonObject fields)
    {
        Require(fields.Count == 1 && fields[SeenBy] is JsonObject, StatusCodes.Status403Forbidden);
        JsonObject seen = document[SeenBy] as JsonObject ?? [];
        if (fields[SeenBy]![player] is JsonValue mark && mark.TryGetValue(out bool isSeen) && isSeen)
            seen[player] = true;
        document[SeenBy] = seen.DeepClone();
        return document;
    }
}
