using System.Globalization;
using Engine;

namespace Korb_Mirel;

/// <summary>
/// Writes each change of the player's coins, keys and helps to the text file purse.log, in the folder of saves, so that missing coins can be explained. When
/// the file is full, it becomes purse.old.log, and a new one begins. Together they hold the last one to two thousand changes.
/// </summary>
internal static class PurseLog
{
    private const int MaxBytes = 64 * 1024;

    public static void Write(string line)
    {
        if (BaseDataManager.Saves.IsReadOnly)
            return; // This run doesn't save anything, because the folder can't be written to or belongs to another window of the game.
        string path = Path.Combine(BaseDataManager.Saves.Path, "purse.log");
        try
        {
            if (new FileInfo(path) is { Exists: true, Length: > MaxBytes })
                File.Move(path, Path.ChangeExtension(path, ".old.log"), overwrite: true);
            File.AppendAllText(path, string.Create(CultureInfo.InvariantCulture, $"{App.Current.Time.Today:yyyy-MM-dd HH:mm:ss} {line}\n"));
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            // The game goes on without this line. If the purse itself can't be saved, the player is told.
        }
    }
}
