using System.Text.Json;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Home;

/// <summary>Where the player says to be. Nobody finds out by their address.</summary>
internal sealed class PlacePages(Database database) : StoredPages(database)
{
    private const string Setting = "place", Neap = """{"country":"Neap","regionName":"","city":""}""";

    protected override void Map(Pages pages)
    {
        pages.Get("/json", call => new Answer(System.Text.Encoding.UTF8.GetBytes(call.Table.Setting(Setting) ?? Neap), "application/json"));
        pages.Post("/json", call =>
        {
            string country = PlayerText.Line(call.Text("country"));
            var place = new { country = country == "" ? "Neap" : country, regionName = PlayerText.Line(call.Text("regionName")), city = PlayerText.Line(call.Text("city")) };
            call.Table.Set(Setting, JsonSerializer.Serialize(place));
            return "ok";
        });
        pages.Get("/ip", call => Answer.Json(new { ip = call.Address.ToString() }));
    }
}
