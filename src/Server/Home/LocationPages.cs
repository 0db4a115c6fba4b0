using System.Text.Json;
using Platform;
using Server.Storage;
using Server.Web;

namespace Server.Home;

/// <summary>Stores and tells the player's country, region and city, as the player has set them. They are never looked up by the IP address.</summary>
internal sealed class LocationPages(Database database) : DatabasePages(database)
{
    private const string Setting = "place", DefaultLocation = """{"country":"Neap","regionName":"","city":""}"""; // Neap is the town in which the game is set.

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Get("/json", call => new Answer(System.Text.Encoding.UTF8.GetBytes(call.Sql.Setting(Setting) ?? DefaultLocation), "application/json"));
        routes.Post("/json", call =>
        {
            string country = PlayerText.Line(call.Text("country"));
            var location = new
            {
                country = country == "" ? "Neap" : country,
                regionName = PlayerText.Line(call.Text("regionName")),
                city = PlayerText.Line(call.Text("city")),
            };
            call.Sql.SaveSetting(Setting, JsonSerializer.Serialize(location));
            return "ok";
        });
        routes.Get("/ip", call => Answer.Json(new { ip = call.Address.ToString() }));
    }
}
