using System.Text.Json;
using Server.Storage;
using Server.Web;

namespace Server.Home;

/// <summary>Stores for 90 days when the game was started and how far the player got in levels. This stays in the database on the player's machine.</summary>
internal sealed class TrackingPages(Database database) : DatabasePages(database)
{
    private const int KeptDays = 90, LongestField = 100;

    protected override void Map(DatabaseRoutes routes)
    {
        Database.RunTransaction(DeleteOld); // Also at the start: if the player has turned tracking off, no request comes that would do it.
        Add("/CommonAnalytics/DailyActiveUsers/track_login.php", "login", "username", "game", "country");
        Add("/CommonAnalytics/DailyActiveUsers/track_install.php", "install", "username", "game", "country");
        Add("/CommonAnalytics/DailyActiveUsers/track_level.php", "level", "username", "game", "level", "action", "country");
        Add("/CommonAnalytics/UpdateProgress/allGames_update_progress.php", "progress", "player_id", "level", "progress", "game_name", "country");

        void Add(string path, string kind, params string[] fields) => routes.Post(path, call =>
        {
            string recorded = JsonSerializer.Serialize(fields.ToDictionary(field => field, field => Cut(call.Text(field))));
            call.Sql.Run($"INSERT INTO events (at, kind, fields) VALUES ({Now}, {kind}, {recorded})");
            DeleteOld(call.Sql);
            return "ok";
        });
    }

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    private static void DeleteOld(Sql sql) => sql.Run($"DELETE FROM events WHERE at < {Now - KeptDays * 86400L}");

    private static string Cut(string text) => text.Length <= LongestField ? text : text[..LongestField];
}
