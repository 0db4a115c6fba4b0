using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>
/// What can be done within a transaction. Statements are written with their values in them, {like this}; each value reaches the database
/// apart from the statement, so no player's words can be taken for one.
/// </summary>
internal sealed class Table(SqliteConnection connection, SqliteTransaction transaction)
{
    /// <returns>How many rows it has changed.</returns>
    public int Run(FormattableString statement)
    {
        using SqliteCommand command = Command(statement);
        return command.ExecuteNonQuery();
    }

    public List<T> Rows<T>(FormattableString question, Func<SqliteDataReader, T> read)
    {
        using SqliteCommand command = Command(question);
        using SqliteDataReader reader = command.ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    /// <returns>The first value of the first row; null if there is none.</returns>
    public string? Text(FormattableString question) => Value(question) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    public long? Number(FormattableString question) => Value(question) is { } value ? Convert.ToInt64(value, CultureInfo.InvariantCulture) : null;

    public bool Any(FormattableString question) => Value(question) != null;

    public string? Setting(string name) => Text($"SELECT value FROM settings WHERE name = {name}");

    public void Set(string name, string value) => Run($"INSERT OR REPLACE INTO settings (name, value) VALUES ({name}, {value})");

    private object? Value(FormattableString question)
    {
        using SqliteCommand command = Command(question);
        return command.ExecuteScalar() is { } value and not DBNull ? value : null;
    }

    private SqliteCommand Command(FormattableString statement)
    {
        SqliteCommand command = connection.CreateCommand();
        command.Transaction = transaction;
        command.CommandText = Write(statement, command.Parameters);
        return command;
    }

    /// <summary>A statement can stand in another one.</summary>
    private static string Write(FormattableString statement, SqliteParameterCollection values)
    {
        object?[] parts = [.. statement.GetArguments().Select(part => part is FormattableString inner
            ? Write(inner, values)
            : values.AddWithValue($"@{values.Count}", part ?? DBNull.Value).ParameterName)];
        return string.Format(CultureInfo.InvariantCulture, statement.Format, parts);
    }
}
