using System.Text.Json;
using Server.Storage;
using Server.Web;

namespace Server.Home;

/// <summary>Counts starts and levels. Whoever makes levels can read there how players fare; nothing is ever sent on.</summary>
internal sealed class TrackingPages(Database database) : StoredPages(database)
{
    private const int KeptDays = 90, LongestField = 100;

    protected override void Map(Pages pages)
    {
        Database.Do(Forget); // Also what was counted before the player said no.
        Add("/CommonAnalytics/DailyActiveUsers/track_login.php", "login", "username", "game", "country");
        Add("/CommonAnalytics/DailyActiveUsers/track_install.php", "install", "username", "game", "country");
        Add("/CommonAnalytics/DailyActiveUsers/track_level.php", "level", "username", "game", "level", "action", "country");
        Add("/CommonAnalytics/UpdateProgress/allGames_update_progress.php", "progress", "player_id", "level", "progress", "game_name", "country");

        void Add(string path, string kind, params string[] fields) => pages.Post(path, call =>
        {
            string told = JsonSerializer.Serialize(fields.ToDictionary(field => field, field => Cut(call.Text(field))));
            call.Table.Run($"INSERT INTO events (at, kind, fields) VALUES ({Now}, {kind}, {told})");
            Forget(call.Table);
            return "ok";
        });
    }

    private static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    private static void Forget(Table table) => table.Run($"DELETE FROM events WHERE at < {Now - KeptDays * 86400L}");

    private static string Cut(string text) => text.Length <= LongestField ? text : text[..LongestField];
}
