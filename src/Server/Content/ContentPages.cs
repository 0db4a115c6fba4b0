using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>
/// Sends bundles, which are archives with a level or other content. Each has several addresses, because games know a second one in case a download fails. Only
/// the file's name at their end counts.
/// </summary>
internal sealed class ContentPages(ContentFiles files) : IPages
{
    private static readonly string[] _prefixes = ["mirelgames", "vespary", "store-1", "store-2"];

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/" + BundleEntry.Catalogue, context => Answer.Json(files.Catalogue()).Send(context));
        foreach (string prefix in _prefixes)
            routes.MapGet($"/{prefix}/{{**path}}", context => Send(context, files.Find(FileOf(context))));
    }

    /// <summary>The name of the requested file: the last part of the address.</summary>
    internal static string FileOf(HttpContext context) => context.Request.Path.Value!.Split('/')[^1];

    /// <summary>Sends a file; status 202 and the progress while it is being made; status 404 if there is none.</summary>
    internal static async Task Send(HttpContext context, ContentFiles.FoundFile found)
    {
        (string? file, BuildProgress? progress) = found;
        if (file != null)
        {
            context.Response.ContentType = "application/octet-stream";
            context.Response.ContentLength = new FileInfo(file).Length;
            await context.Response.SendFileAsync(file, context.RequestAborted);
        }
        else if (progress != null)
        {
            await Answer.Json(progress, StatusCodes.Status202Accepted).Send(context);
        }
        else
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
        }
    }
}
