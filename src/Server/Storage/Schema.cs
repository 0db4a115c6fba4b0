using System.Globalization;

namespace Server.Storage;

/// <summary>How the tables came to be. Players' files have older forms, so a step that was released never changes: add one.</summary>
internal static class Schema
{
    private static readonly FormattableString[] _steps =
    [
        $"CREATE TABLE settings (name TEXT PRIMARY KEY, value TEXT NOT NULL) WITHOUT ROWID",
    ];

    public static void Update(Table table)
    {
        long done = table.Number($"PRAGMA user_version") ?? 0;
        foreach (FormattableString step in _steps.Skip((int)done))
            table.Run(step);
        if (done < _steps.Length) // A pragma takes no values.
            table.Run(System.Runtime.CompilerServices.FormattableStringFactory.Create("PRAGMA user_version = " + _steps.Length.ToString(CultureInfo.InvariantCulture)));
    }
}
