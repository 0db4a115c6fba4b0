using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small things that the game remembers by a key, beside the player's records. Written at once when they change.</summary>
public sealed class Preferences
{
    private readonly string _file;

    internal Preferences(string folder) => _file = Path.Combine(folder, "preferences.json");

    private Dictionary<string, string> Values => field ??= Read(_file); // Not before the window is there.

    public bool Has(string key) => Values.ContainsKey(key);

    public string Text(string key, string otherwise = "") => Values.GetValueOrDefault(key, otherwise);

    public int Number(string key, int otherwise = 0) =>
        int.TryParse(Values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : otherwise;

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
        try
        {
            Disk.Write(_file, JsonSerializer.Serialize(Values));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{_file} can't be written: {e.Message}");
        }
    }
}
