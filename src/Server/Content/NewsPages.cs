using Engine;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Web;

namespace Server.Content;

/// <summary>What is new: lists for the game, a page for people, and the pictures to both.</summary>
internal sealed class NewsPages(Shelf shelf) : IPages
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/orvane_data/{**path}", SendList);
        foreach (string place in (string[])["/newpromo", "/mirelgames/ingamepromotion/Tamberfullpromotion/newpromo"])
        {
            routes.MapGet(place + "/{file}", SendList);
            routes.MapGet(place + "/fullpromotionimages", SendPictures);
        }

        routes.MapGet("/android/newfullpromotion/fullpromotionimages", SendPictures);
        routes.MapGet("/orvane_data/LocalLevelBundle/fullpromotion", SendPictures);
        routes.MapGet("/store/{**path}", SendPage);
        routes.MapGet("/contact/{page}", SendPage);
    }

    private Task SendPictures(HttpContext context) => ContentPages.Send(context, shelf.FindBundle(BundleEntry.News));

    private Task SendList(HttpContext context)
    {
        (byte[]? list, Making? making) = shelf.FindNews(ContentPages.FileOf(context));
        return list != null ? new Answer(list, "text/xml; charset=utf-8").Send(context) : ContentPages.Send(context, new(null, making));
    }

    private Task SendPage(HttpContext context)
    {
        (byte[]? page, Making? making) = shelf.FindNews("about.html");
        return page != null ? new Answer(page, "text/html; charset=utf-8").Send(context) : WaitingPage.Send(context, making);
    }
}
