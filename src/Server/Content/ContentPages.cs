using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>Levels and other bundles. They have several addresses, in case that one fails; only the file's name counts.</summary>
internal sealed class ContentPages(Shelf shelf) : IPages
{
    private static readonly string[] _places = ["mirelgames", "vespary", "store-1", "store-2"];

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/" + BundleEntry.Catalogue, context => Answer.Json(shelf.Catalogue()).Send(context));
        foreach (string place in _places)
            routes.MapGet($"/{place}/{{**path}}", context => Send(context, shelf.Find(FileOf(context))));
    }

    /// <summary>The last part of the address that was asked for.</summary>
    internal static string FileOf(HttpContext context) => context.Request.Path.Value!.Split('/')[^1];

    internal static async Task Send(HttpContext context, Shelf.Answer answer)
    {
        (string? file, Making? making) = answer;
        if (file != null)
        {
            context.Response.ContentType = "application/octet-stream";
            context.Response.ContentLength = new FileInfo(file).Length;
            await context.Response.SendFileAsync(file, context.RequestAborted);
        }
        else if (making != null)
        {
            await Answer.Json(making, StatusCodes.Status202Accepted).Send(context);
        }
        else
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
        }
    }
}
