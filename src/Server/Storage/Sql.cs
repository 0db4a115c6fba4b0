using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>
/// Runs SQL within one transaction. Statements are interpolated strings, whose {values} are sent as parameters. So no text from a player can act as SQL.
/// </summary>
internal sealed class Sql(SqliteConnection connection, SqliteTransaction transaction)
{
    /// <returns>How many rows were changed.</returns>
    public int Run(FormattableString statement)
    {
        using SqliteCommand command = Command(statement);
        return command.ExecuteNonQuery();
    }

    public List<T> Rows<T>(FormattableString query, Func<SqliteDataReader, T> read)
    {
        using SqliteCommand command = Command(query);
        using SqliteDataReader reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    /// <returns>The first value of the first row; null if there is none.</returns>
    public string? Text(FormattableString query) => Value(query) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    public long? Number(FormattableString query) => Value(query) is { } value ? Convert.ToInt64(value, CultureInfo.InvariantCulture) : null;

    public bool Any(FormattableString query) => Value(query) != null;

    public string? Setting(string name) => Text($"SELECT value FROM settings WHERE name = {name}");

    public void SaveSetting(string name, string value) => Run($"INSERT OR REPLACE INTO settings (name, value) VALUES ({name}, {value})");

    private object? Value(FormattableString query)
    {
        using SqliteCommand command = Command(query);
        return command.ExecuteScalar() is { } value and not DBNull ? value : null;
    }

    private SqliteCommand Command(FormattableString statement)
    {
        SqliteCommand command = connection.CreateCommand();
        command.Transaction = transaction;
        command.CommandText = Write(statement, command.Parameters);
        return command;
    }

    /// <summary>
    /// Writes a statement with names of parameters in place of its values, and adds these to the parameters. A value that is an interpolated string itself is
    /// inserted as SQL.
    /// </summary>
    private static string Write(FormattableString statement, SqliteParameterCollection parameters)
    {
        object?[] parts = [.. statement.GetArguments().Select(part => part is FormattableString inner
            ? Write(inner, parameters)
            : parameters.AddWithValue($"@{parameters.Count}", part ?? DBNull.Value).ParameterName)];
        return string.Format(CultureInfo.InvariantCulture, statement.Format, parts);
    }
}
