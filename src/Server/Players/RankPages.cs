using System.Globalization;
using Server.Storage;
using Server.Web;
using static Server.Players.GameProtocol;

namespace Server.Players;

/// <summary>Ranks players by their stars, then by finished levels, then by who joined first.</summary>
internal sealed class RankPages(Database database) : DatabasePages(database)
{
    private const int MaxListed = 100;

    protected override void Map(DatabaseRoutes routes)
    {
        routes.Post(Folder + "getplayerfriendrank.php", call =>
        {
            string of = call.Text("PlayerID");
            call.RequireKey();
            return Ranked(call, of) is { } ranked && call.Sql.Number($"SELECT rank FROM ({ranked}) WHERE id = {of}") is { } rank
                ? rank.ToString(CultureInfo.InvariantCulture)
                : Error;
        });
        routes.Post(Folder + "getallplayersfriendsrank.php", call => Ranked(call, call.Self()) is { } ranked
            ? PlayerProfile.JoinRecords(call.Sql.Rows($"SELECT * FROM ({ranked}) ORDER BY rank LIMIT {MaxListed}",
                row => (Player: PlayerProfile.Read(row), Rank: row.GetInt64(row.GetOrdinal("rank")))).Select(ToRecord))
            : Error);
    }

    /// <summary>
    /// Returns an SQL query for the players in the requested scope, in any order: all columns of the table "players", and "rank", from 1. Null if the scope is
    /// invalid.
    /// </summary>
    /// <param name="player">The player whose friends are ranked if the scope is friends only.</param>
    private static FormattableString? Ranked(Call call, string player)
    {
        if (Scope.Read(call, call.Text("SearchBy"), player) is not { } scope)
            return null;
        return $"SELECT *, ROW_NUMBER() OVER (ORDER BY stars DESC, levels DESC, number) AS rank FROM players WHERE {scope.Condition}";
    }

    private static string ToRecord((PlayerProfile Player, long Rank) row) => PlayerProfile.JoinFields(
        row.Player.Id, row.Player.Name, row.Player.Avatar, row.Player.Platform, row.Player.Stars,
        row.Player.Levels, row.Rank, row.Player.Country, row.Player.State, row.Player.City);
}
