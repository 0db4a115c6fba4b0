using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// "Why is a coin missing?" is one look into purse.log, beside the player's records: a line for each change, the newest last.
/// A full file becomes purse.old.log; together they hold the last two thousand changes or so.
/// </summary>
internal static class PurseLog
{
    private const int FullSize = 64 * 1024;

    public static void Write(string line)
    {
        if (BaseDataManager.Saves.IsReadOnly)
            return; // It is another game's purse.
        string path = Path.Combine(BaseDataManager.Saves.Path, "purse.log");
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > FullSize })
                File.Move(path, Path.ChangeExtension(path, ".old.log"), overwrite: true);
            File.AppendAllText(path, string.Create(CultureInfo.InvariantCulture, $"{App.Current.Time.Today:yyyy-MM-dd HH:mm:ss} {line}\n"));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // The change itself counts; if that can't be saved either, the player is told.
        }
    }
}
