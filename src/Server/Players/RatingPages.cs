using System.Globalization;
using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>
/// Stores players' ratings of chapters, and tells their average. A game sends the ratings of fifty chapters at a time, with a digit for each: its stars, or 0
/// if it wasn't rated.
/// </summary>
internal sealed class RatingPages(Database database) : DatabasePages(database)
{
    private const string Folder = "/vespary/chapter_rating/";
    private const int BlockSize = 50;
    private static readonly string[] _blocks = ["1_50", "51_100", "101_150"];

    protected override void Map(DatabaseRoutes routes)
    {
        foreach ((int block, string chapters) in _blocks.Index())
        {
            routes.Post($"{Folder}submit_chapter_rating{chapters}.php", call =>
            {
                string stars = call.Text("ratings");
                if (stars.Length != BlockSize || stars.Any(digit => digit is < '0' or > '5'))
                    throw new Refusal(StatusCodes.Status400BadRequest);
                call.Sql.Run($"INSERT OR REPLACE INTO ratings (player, block, stars) VALUES ({call.Self("user_id")}, {block}, {stars})");
                return "ok";
            });
        }

        routes.Get(Folder + "get_avg_chapter_rating.php", call =>
        {
            if (!int.TryParse(call.Query("chapter_id"), NumberStyles.None, CultureInfo.InvariantCulture, out int chapter))
                return Answer.NotFound;
            int place = chapter % BlockSize + 1;
            List<double> average = call.Sql.Rows($"""
                SELECT AVG(given) FROM (SELECT CAST(substr(stars, {place}, 1) AS INTEGER) AS given FROM ratings WHERE block = {chapter / BlockSize})
                WHERE given > 0 HAVING COUNT(*) > 0
                """, row => row.GetDouble(0));
            return average is [var stars] ? Answer.Json(new { average = Math.Round(stars, 1) }) : Answer.NotFound;
        });
    }
}
