using System.Globalization;
using Microsoft.Data.Sqlite;
using Platform;

namespace Server.Players;

/// <summary>What others see of a player.</summary>
internal sealed record Card(string Id, string Name, long Avatar, string Platform, long Stars, long Levels, string Country, string State, string City)
{
    /// <param name="row">One of the table "players".</param>
    public static Card Read(SqliteDataReader row)
    {
        bool showsPlace = Number(row, "shows_country") != 0;
        return new(
            Text(row, "id"), Text(row, "name"), Number(row, "avatar"), Text(row, "platform"), Number(row, "stars"), Number(row, "levels"),
            Place("country"), Place("state"), Place("city"));

        string Place(string column) => showsPlace ? Text(row, column) : "";
    }

    /// <summary>As it stands in lists of players.</summary>
    public string Line() => Join(Id, Name, Avatar, Platform, Stars, Levels, Country, State, City);

    public static string Join(params object[] fields) =>
        string.Join(PlayerText.FieldSeparator, fields.Select(field => Convert.ToString(field, CultureInfo.InvariantCulture)));

    public static string List(IEnumerable<string> lines) => string.Join(PlayerText.RecordSeparator, lines);

    private static string Text(SqliteDataReader row, string column) => row.GetString(row.GetOrdinal(column));

    private static long Number(SqliteDataReader row, string column) => row.GetInt64(row.GetOrdinal(column));
}
