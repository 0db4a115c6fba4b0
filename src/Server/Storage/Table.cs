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

    private object? Value(FormattableString question)
    {
        using SqliteCommand command = Command(question);
        return command.ExecuteScalar() is { } value and not DBNull ? value : null;
    }

    private SqliteCommand Command(FormattableString statement)
    {
        SqliteCommand command = connection.CreateCommand();
        command.Transaction = transaction;
        object?[] values = statement.GetArguments();
        var names = new string[values.Length];
        for (int i = 0; i < values.Length; i++)
        {
            names[i] = $"@{i}";
            command.Parameters.AddWithValue(names[i], values[i] ?? DBNull.Value);
        }

        command.CommandText = string.Format(CultureInfo.InvariantCulture, statement.Format, names);
        return command;
    }
}
