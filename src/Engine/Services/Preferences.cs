using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Small values that the game keeps by a key in <c>preferences.json</c> in <see cref="AppSettings.SaveFolder"/>, apart from the player's records. Each change
/// is written at once, unless <see cref="IsReadOnly"/> is set.
/// </summary>
public sealed class Preferences
{
    private readonly string _file;

    internal Preferences(string folder) => _file = Path.Combine(folder, "preferences.json");

    /// <summary>
    /// Whether changes only last until the game ends. Set in a second window of the game: it has read the file earlier, and would undo what the first has saved
    /// since.
    /// </summary>
    public bool IsReadOnly { get; set; }

    private Dictionary<string, string> Values => field ??= Read(_file); // Read when it is first needed, so that the window opens sooner.

    public bool Has(string key) => Values.ContainsKey(key);

    public string Text(string key, string fallback = "") => Values.GetValueOrDefault(key, fallback);

    public int Number(string key, int fallback = 0) =>
        int.TryParse(Values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : fallback;

    public void Set(string key, string value)
    {
        if (Values.GetValueOrDefault(key) == value)
            return;
        Values[key] = value;
        Write();
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Remove(string key)
    {
        if (Values.Remove(key))
            Write();
    }

    private static Dictionary<string, string> Read(string file)
    {
        if (!File.Exists(file))
            return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(file)) ?? [];
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Write($"{file} can't be read: {e.Message}");
            return [];
        }
    }

    private void Write()
    {
        if (IsReadOnly)
            return;
        try
        {
            // There is no backup, and small games keep the player's place here.
            Disk.Write(_file, JsonSerializer.SerializeToUtf8Bytes(Values), isFlushed: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{_file} can't be written: {e.Message}");
        }
    }
}
