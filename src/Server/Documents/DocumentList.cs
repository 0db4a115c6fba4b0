using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Players;
using Server.Storage;
using Server.Web;

namespace Server.Documents;

/// <summary>
/// A list in which players leave documents for each other: small JSON objects, such as chat messages and gifts. Each kind of list has its rules for who may
/// write, read, change and delete what.
/// </summary>
/// <param name="path">Identifies the list, such as "QuorPlayers/PLAYER/Sharing", where PLAYER is a player's id.</param>
internal abstract class DocumentList(string path)
{
    public const int LongestText = 1000;

    public string Path => path;

    /// <summary>How many documents the list can hold. When it is full, new ones are refused.</summary>
    public virtual int MaxDocuments => 200;

    /// <summary>How many documents of one sender the list can hold. Further ones are refused, so that a single player can't fill the list.</summary>
    public virtual int MaxPerSender => 20;

    /// <returns>The list at this path; null if there is none.</returns>
    public static DocumentList? FromPath(string path) => path.Split('/') switch
    {
        ["QuorFriendRequest", var receiver, "Requests"] => new FriendRequests(path, receiver),
        ["QuorPlayerChallenges", var receiver, "Challenges"] => new Challenges(path, receiver),
        ["QuorPlayers", var receiver, "Sharing"] => new Gifts(path, receiver, maxValue: 1_000_000),
        ["QuorPlayers", var receiver, "Requests"] => new Gifts(path, receiver, maxValue: 20_000),
        ["QuorChat", var pair, "messages"] when pair.Split('_') is [var first, var second]
            && string.CompareOrdinal(first, second) < 0 => new Messages(path, first, second),
        _ => null,
    };

    /// <summary>Whether the player owns the list, and so can read all of it, and change and delete its documents.</summary>
    public abstract bool BelongsTo(string player);

    /// <summary>Whether other players can read those documents of the list that they have sent.</summary>
    public virtual bool IsReadableBySenders => false;

    /// <summary>Checks a new document, and sets those of its fields that must not come from the sender's game, such as the sender's name.</summary>
    /// <param name="id">The document's id, which the sender's game has chosen.</param>
    /// <param name="sender">Id of the player who sends the document.</param>
    /// <param name="fields">The document's content. It is saved as this method leaves it.</param>
    /// <exception cref="Refusal">The document isn't allowed in this list.</exception>
    public abstract void Accept(Sql sql, string id, string sender, JsonObject fields);

    /// <summary>Applies a player's change to a document. In most lists, documents can't be changed.</summary>
    /// <param name="document">The document's content. This method may change it.</param>
    /// <param name="player">Id of the player.</param>
    /// <param name="fields">The fields to change, with their new values.</param>
    /// <returns>The document's whole new content, which the caller saves.</returns>
    /// <exception cref="Refusal">The change isn't allowed.</exception>
    public virtual JsonObject Change(JsonObject document, string player, JsonObject fields) => throw new Refusal(StatusCodes.Status403Forbidden);

    /// <summary>
    /// Whether a document must be kept although one computer deletes it: a friend who plays on several computers must get a chat message on each. The caller
    /// then only hides it from the computer that deletes it.
    /// </summary>
    /// <param name="id">Id of the document.</param>
    /// <param name="key">Hash of the key by which the deleting computer is known.</param>
    public virtual bool IsNeededElsewhere(Sql sql, string id, string key) => false;

    /// <summary>Called after a player who owns the list has deleted the document with this id. Not called if the server itself deletes one.</summary>
    public virtual void Removed(Sql sql, string id) { }

    protected static void Require(bool isSo, int otherwise = StatusCodes.Status400BadRequest)
    {
        if (!isSo)
            throw new Refusal(otherwise);
    }

    protected static void RequireFriends(Sql sql, string one, string other) =>
        Require(FriendPages.AreFriends(sql, one, other), StatusCodes.Status403Forbidden);

    protected static string Text(JsonObject fields, string name) => fields[name] is JsonValue value && value.TryGetValue(out string? text) ? text : "";

    protected static double Number(JsonObject fields, string name) =>
        fields[name] is JsonValue value && value.TryGetValue(out double number) ? number : double.NaN;

    /// <summary>
    /// The name that a player has in the database; empty if there is no such player. The name that the sender's game has put into a document could be false.
    /// </summary>
    protected static string NameOf(Sql sql, string playerId) => sql.Text($"SELECT name FROM players WHERE id = {playerId}") ?? "";
}
