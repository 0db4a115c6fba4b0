using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Platform;
using Server.Storage;

namespace Server.Web;

/// <summary>
/// Maps addresses to functions that answer them. Each call runs in a database transaction, and the response is sent after the commit. A function reads parts of
/// the path, such as {id}, by <see cref="Call.RouteValue"/>.
/// </summary>
internal sealed class DatabaseRoutes(IEndpointRouteBuilder routes, Database database)
{
    public void Get(string path, Func<Call, Answer> answer) => Map(HttpMethods.Get, path, Limits.FormBytes, answer);

    /// <summary>Maps a POST request. The function reads the fields of its form by <see cref="Call.Text"/> and <see cref="Call.Number"/>.</summary>
    public void Post(string path, Func<Call, Answer> answer) => Map(HttpMethods.Post, path, Limits.FormBytes, answer);

    /// <summary>Maps a PUT request. The function reads its content from <see cref="Call.Body"/>.</summary>
    /// <param name="maxBytes">The largest content. Larger requests get status 413.</param>
    public void Put(string path, int maxBytes, Func<Call, Answer> answer) => Map(HttpMethods.Put, path, maxBytes, answer);

    /// <summary>Maps a PATCH request. The function reads its content from <see cref="Call.Body"/>.</summary>
    /// <param name="maxBytes">The largest content. Larger requests get status 413.</param>
    public void Patch(string path, int maxBytes, Func<Call, Answer> answer) => Map(HttpMethods.Patch, path, maxBytes, answer);

    public void Delete(string path, Func<Call, Answer> answer) => Map(HttpMethods.Delete, path, Limits.FormBytes, answer);

    private void Map(string method, string path, int maxBytes, Func<Call, Answer> answer) => routes.MapMethods(path, [method], async context =>
    {
        HttpRequest request = context.Request;
        if (context.Features.Get<IHttpMaxRequestBodySizeFeature>() is { IsReadOnly: false } size)
            size.MaxRequestBodySize = maxBytes;
        IFormCollection form = method == HttpMethods.Post && request.HasFormContentType ? await ReadForm(request) : FormCollection.Empty;
        byte[] body = method == HttpMethods.Put || method == HttpMethods.Patch ? await ReadAll(request) : [];
        Action? afterCommit = null;
        Answer reply = await database.RunTransactionAsync(sql =>
        {
            var call = new Call(context, sql, form, body, KeyHash(request), then => afterCommit += then);
            if (call.KnownPlayer is { } player)
                database.Presence.NoteRequest(player);
            return answer(call);
        }, context.RequestAborted);
        afterCommit?.Invoke();
        await reply.Send(context);
    });

    /// <summary>Hash of the player's key in the request's header; null without a key of 64 characters.</summary>
    public static string? KeyHash(HttpRequest request) =>
        request.Headers.TryGetValue(HarbourGreeting.KeyHeader, out var key) && key.Count == 1 ? Hash(key[0]!) : null;

    /// <summary>
    /// Hash of a key; null unless it has 64 characters. The database holds only hashes, so that somebody who steals it can't sign in as another player.
    /// </summary>
    private static string? Hash(string key) => key.Length == 64 ? HarbourGreeting.HashOf(key) : null;

    private static async Task<IFormCollection> ReadForm(HttpRequest request)
    {
        try
        {
            return await request.ReadFormAsync(request.HttpContext.RequestAborted);
        }
        catch (IOException trouble) when (trouble is not Microsoft.AspNetCore.Http.BadHttpRequestException) // The connection ended within the form.
        {
            throw new Refusal(StatusCodes.Status400BadRequest);
        }
    }

    private static async Task<byte[]> ReadAll(HttpRequest request)
    {
        using var all = new MemoryStream();
        await request.Body.CopyToAsync(all, request.HttpContext.RequestAborted);
        return all.ToArray();
    }
}
