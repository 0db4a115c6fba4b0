using System.Globalization;
using Microsoft.Data.Sqlite;
using Platform;

namespace Server.Players;

/// <summary>What other players can see of a player. Country, state and city are empty if the player hides them.</summary>
/// <param name="Avatar">Number of the player's picture, from 0. Players who haven't chosen one have 0, too.</param>
/// <param name="Platform">What the player's game has sent as "PlayerUserID". The server only stores it and passes it on.</param>
/// <param name="Levels">How many levels the player has finished.</param>
internal sealed record PlayerProfile(string Id, string Name, long Avatar, string Platform, long Stars, long Levels, string Country, string State, string City)
{
    /// <param name="row">A whole row of the table "players".</param>
    public static PlayerProfile Read(SqliteDataReader row)
    {
        bool showsPlace = Number(row, "shows_country") != 0;
        return new(
            Text(row, "id"), Text(row, "name"), Number(row, "avatar"), Text(row, "platform"), Number(row, "stars"), Number(row, "levels"),
            Place("country"), Place("state"), Place("city"));

        string Place(string column) => showsPlace ? Text(row, column) : "";
    }

    /// <summary>Writes the profile as one record of a reply that lists players, for <see cref="JoinRecords"/>.</summary>
    public string ToRecord() => JoinFields(Id, Name, Avatar, Platform, Stars, Levels, Country, State, City);

    public static string JoinFields(params object[] fields) =>
        string.Join(PlayerText.FieldSeparator, fields.Select(field => Convert.ToString(field, CultureInfo.InvariantCulture)));

    public static string JoinRecords(IEnumerable<string> records) => string.Join(PlayerText.RecordSeparator, records);

    private static string Text(SqliteDataReader row, string column) => row.GetString(row.GetOrdinal(column));

    private static long Number(SqliteDataReader row, string column) => row.GetInt64(row.GetOrdinal(column));
}
