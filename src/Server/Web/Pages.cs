using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Platform;
using Server.Storage;

namespace Server.Web;

/// <summary>Pages that are answered out of the database: each call is one transaction, and nobody is answered before it is safe on the disk.</summary>
internal sealed class Pages(IEndpointRouteBuilder routes, Database database)
{
    public void Get(string path, Func<Call, Answer> answer) => Map(HttpMethods.Get, path, Limits.Form, answer);

    /// <summary>Takes a form.</summary>
    public void Post(string path, Func<Call, Answer> answer) => Map(HttpMethods.Post, path, Limits.Form, answer);

    /// <summary>Takes bytes.</summary>
    public void Put(string path, int mostBytes, Func<Call, Answer> answer) => Map(HttpMethods.Put, path, mostBytes, answer);

    /// <summary>Takes bytes, too.</summary>
    public void Patch(string path, int mostBytes, Func<Call, Answer> answer) => Map(HttpMethods.Patch, path, mostBytes, answer);

    public void Delete(string path, Func<Call, Answer> answer) => Map(HttpMethods.Delete, path, Limits.Form, answer);

    private void Map(string method, string path, int mostBytes, Func<Call, Answer> answer) => routes.MapMethods(path, [method], async context =>
    {
        HttpRequest request = context.Request;
        if (context.Features.Get<IHttpMaxRequestBodySizeFeature>() is { IsReadOnly: false } size)
            size.MaxRequestBodySize = mostBytes;
        IFormCollection form = method == HttpMethods.Post && request.HasFormContentType ? await ReadForm(request) : FormCollection.Empty;
        byte[] body = method == HttpMethods.Put || method == HttpMethods.Patch ? await ReadAll(request) : [];
        Action? afterwards = null;
        Answer reply = await database.DoInTurn(table =>
        {
            var call = new Call(context, table, form, body, KeyHash(request), then => afterwards += then);
            if (call.KnownPlayer is { } player)
                database.Presence.Hear(player);
            return answer(call);
        }, context.RequestAborted);
        afterwards?.Invoke();
        await reply.Send(context);
    });

    /// <summary>Null without a key that could be one.</summary>
    public static string? KeyHash(HttpRequest request) => request.Headers.TryGetValue(HarbourGreeting.KeyHeader, out var key) && key.Count == 1 ? Hash(key[0]!) : null;

    /// <summary>The keys themselves are nowhere: who steals the database can't play in anybody's name.</summary>
    private static string? Hash(string key) => key.Length == 64 ? HarbourGreeting.HashOf(key) : null;

    private static async Task<IFormCollection> ReadForm(HttpRequest request)
    {
        try
        {
            return await request.ReadFormAsync(request.HttpContext.RequestAborted);
        }
        catch (IOException trouble) when (trouble is not Microsoft.AspNetCore.Http.BadHttpRequestException) // It breaks off.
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
