using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>Sends news about levels and games that have come out: lists and pictures, which the game shows, and a page for the browser.</summary>
internal sealed class NewsPages(ContentFiles files) : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/orvane_data/{**path}", SendList);
        foreach (string prefix in (string[])["/newpromo", "/mirelgames/ingamepromotion/Tamberfullpromotion/newpromo"])
        {
            routes.MapGet(prefix + "/{file}", SendList);
            routes.MapGet(prefix + "/fullpromotionimages", SendPictures);
        }

        routes.MapGet("/android/newfullpromotion/fullpromotionimages", SendPictures);
        routes.MapGet("/orvane_data/LocalLevelBundle/fullpromotion", SendPictures);
        routes.MapGet("/store/{**path}", SendPage);
        routes.MapGet("/contact/{page}", SendPage);
    }

    private Task SendPictures(HttpContext context) => ContentPages.Send(context, files.FindBundle(BundleEntry.News));

    private Task SendList(HttpContext context)
    {
        (byte[]? list, BuildProgress? progress) = files.FindNews(ContentPages.FileOf(context));
        return list != null ? new Answer(list, "text/xml; charset=utf-8").Send(context) : ContentPages.Send(context, new(null, progress));
    }

    private Task SendPage(HttpContext context)
    {
        (byte[]? page, BuildProgress? progress) = files.FindNews("about.html");
        return page != null ? new Answer(page, "text/html; charset=utf-8").Send(context) : WaitingPage.Send(context, progress);
    }
}
