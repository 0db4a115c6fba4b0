using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;
using Server.Players;
using Server.Storage;
using Server.Web;

namespace Server.Documents;

/// <summary>A list in which players leave each other documents: who may write what there, and who reads it.</summary>
internal abstract class DocumentList(string path)
{
    public const int LongestText = 1000;

    public string Path => path;

    /// <summary>How many may wait at once.</summary>
    public virtual int Most => 200;

    /// <summary>Of these, how many from one sender: others need places, too.</summary>
    public virtual int MostOfOne => 20;

    /// <returns>Null if there is no such list.</returns>
    public static DocumentList? At(string path) => path.Split('/') switch
    {
        ["QuorFriendRequest", var receiver, "Requests"] => new FriendRequests(path, receiver),
        ["QuorPlayerChallenges", var receiver, "Challenges"] => new Challenges(path, receiver),
        ["QuorPlayers", var receiver, "Sharing"] => new Gifts(path, receiver, most: 1_000_000),
        ["QuorPlayers", var receiver, "Requests"] => new Gifts(path, receiver, most: 20_000),
        ["QuorChat", var pair, "messages"] when pair.Split('_') is [var first, var second] && string.CompareOrdinal(first, second) < 0 => new Messages(path, first, second),
        _ => null,
    };

    /// <summary>Reads all of it, and removes from it.</summary>
    public abstract bool BelongsTo(string player);

    /// <summary>Whether others see what they wrote themselves.</summary>
    public virtual bool ShowsOwn => false;

    /// <summary>Judges a new document and puts right what only the server knows.</summary>
    /// <exception cref="Refusal">It may not stand there.</exception>
    public abstract void Accept(Table table, string id, string sender, JsonObject fields);

    /// <returns>The document as it is then.</returns>
    public virtual JsonObject Change(JsonObject document, string player, JsonObject fields) => throw new Refusal(StatusCodes.Status403Forbidden);

    /// <summary>A document was removed.</summary>
    public virtual void Removed(Table table, string id) { }

    protected static void Require(bool isSo, int otherwise = StatusCodes.Status400BadRequest)
    {
        if (!isSo)
            throw new Refusal(otherwise);
    }

    protected static void RequireFriends(Table table, string one, string other) =>
        Require(FriendPages.AreFriends(table, one, other), StatusCodes.Status403Forbidden);

    protected static string Text(JsonObject fields, string name) => fields[name] is JsonValue value && value.TryGetValue(out string? text) ? text : "";

    protected static double Number(JsonObject fields, string name) => fields[name] is JsonValue value && value.TryGetValue(out double number) ? number : double.NaN;

    /// <summary>Nobody writes under another name.</summary>
    protected static string NameOf(Table table, string player) => table.Text($"SELECT name FROM players WHERE id = {player}") ?? "";

}
