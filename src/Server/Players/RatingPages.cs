using System.Globalization;
using Microsoft.AspNetCore.Http;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>The stars that players give to chapters, in texts of fifty digits: 0 stands for none.</summary>
internal sealed class RatingPages(Database database) : StoredPages(database)
{
    private const string Folder = "/vespary/chapter_rating/";
    private const int BlockSize = 50;
    private static readonly string[] _blocks = ["1_50", "51_100", "101_150"];

    protected override void Map(Pages pages)
    {
        for (int i = 0; i < _blocks.Length; i++)
        {
            int block = i;
            pages.Post($"{Folder}submit_chapter_rating{_blocks[i]}.php", call =>
            {
                string stars = call.Text("ratings");
                if (stars.Length != BlockSize || stars.Any(digit => digit is < '0' or > '5'))
                    throw new Refusal(StatusCodes.Status400BadRequest);
                call.Table.Run($"INSERT OR REPLACE INTO ratings (player, block, stars) VALUES ({call.Self("user_id")}, {block}, {stars})");
                return "ok";
            });
        }

        pages.Get(Folder + "get_avg_chapter_rating.php", call =>
        {
            if (!int.TryParse(call.Query("chapter_id"), NumberStyles.None, CultureInfo.InvariantCulture, out int chapter))
                return Answer.NotFound;
            int place = chapter % BlockSize + 1;
            List<double> average = call.Table.Rows($"""
                SELECT AVG(given) FROM (SELECT CAST(substr(stars, {place}, 1) AS INTEGER) AS given FROM ratings WHERE block = {chapter / BlockSize})
                WHERE given > 0 HAVING COUNT(*) > 0
                """, row => row.GetDouble(0));
            return average is [var stars] ? Answer.Json(new { average = Math.Round(stars, 1) }) : Answer.NotFound;
        });
    }
}
