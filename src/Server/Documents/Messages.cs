using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Storage;

namespace Server.Documents;

/// <summary>What two friends say to each other, until both have seen it.</summary>
internal sealed class Messages(string path, string first, string second) : DocumentList(path)
{
    private const string SeenBy = "seenBy";

    public override int Most => 500;
    public override int MostOfOne => Most; // They wait for a friend who is away.

    public override bool BelongsTo(string player) => player == first || player == second;

    public override void Accept(Table table, string id, string sender, JsonObject fields)
    {
        Require(Text(fields, "senderId") == sender && BelongsTo(sender), StatusCodes.Status403Forbidden);
        RequireFriends(table, first, second);
        Require(Text(fields, "message") is { Length: > 0 and <= LongestText });
        fields["receiverId"] = sender == first ? second : first;
        fields[SeenBy] = new JsonObject();
    }

    /// <summary>Each marks only for themselves.</summary>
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
