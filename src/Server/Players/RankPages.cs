using System.Globalization;
using Server.Storage;
using Server.Web;

namespace Server.Players;

/// <summary>Who has the most stars; with as many, who has the most levels; else who came first.</summary>
internal sealed class RankPages(Database database) : StoredPages(database)
{
    private const int MostListed = 100;
    private const string Error = "ERROR";

    protected override void Map(Pages pages)
    {
        pages.Post(AccountPages.Folder + "getplayerfriendrank.php", call =>
        {
            string of = call.Text("PlayerID");
            _ = call.Player;
            return Ranked(call, of) is { } ranked && call.Table.Number($"SELECT rank FROM ({ranked}) WHERE id = {of}") is { } rank
                ? rank.ToString(CultureInfo.InvariantCulture)
                : Error;
        });
        pages.Post(AccountPages.Folder + "getallplayersfriendsrank.php", call => Ranked(call, call.Self()) is { } ranked
            ? Card.List(call.Table.Rows($"SELECT * FROM ({ranked}) ORDER BY rank LIMIT {MostListed}", row => (Player: Card.Read(row), Rank: row.GetInt64(row.GetOrdinal("rank")))).Select(Line))
            : Error);
    }

    /// <summary>Null for a scope that there isn't.</summary>
    private static FormattableString? Ranked(Call call, string player)
    {
        if (Scope.Read(call, call.Text("SearchBy"), player) is not { } scope)
            return null;
        return $"SELECT *, ROW_NUMBER() OVER (ORDER BY stars DESC, levels DESC, number) AS rank FROM players WHERE {scope.Condition}";
    }

    private static string Line((Card Player, long Rank) row) => Card.Join(
        row.Player.Id, row.Player.Name, row.Player.Avatar, row.Player.Platform, row.Player.Stars, row.Player.Levels, row.Rank, row.Player.Country, row.Player.State, row.Player.City);
}
