using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Small values that the game keeps by a key in <c>preferences.json</c> in <c>AppSettings.SaveFolder</c>, apart from the player's records. Each change
/// is written at once, unless <see cref="IsReadOnly"/> is set.
/// </summary>
public sealed class Preferences
{
    private readonly string _file;
    private readonly Dictionary<string, string> _values = [];
    private bool _wasOpened, _isRead; // _isRead stays false while another program keeps this one from reading the file.

    internal Preferences(string folder) => _file = Path.Combine(folder, "preferences.json");

    /// <summary>
    /// Whether changes are only kept in memory. Setting this to false writes them. True in a second window of the game, which has read the file earlier, and
    /// would undo what the first has saved since; and while the player's records can't be saved, because both must fit together.
    /// </summary>
    public bool IsReadOnly
    {
        get;
        set
        {
            bool mustWrite = field && !value;
            field = value;
            if (mustWrite)
                Write();
        }
    }

    private Dictionary<string, string> Values
    {
        get
        {
            if (!_wasOpened)
                Read(); // Only when it is first needed, so that the window opens sooner.
            return _values;
        }
    }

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

    /// <summary>Adds what is in the file. Values that were set before are newer, and stay.</summary>
    private void Read()
    {
        _wasOpened = true;
        try
        {
            if (File.Exists(_file))
            {
                foreach ((string key, string value) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(_file)) ?? [])
                    _values.TryAdd(key, value);
            }

            _isRead = true;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Write($"{_file} can't be read: {e.Message}");
            _isRead = e is JsonException; // A damaged file is replaced. Others may only be locked for a moment.
        }
    }

    private void Write()
    {
        if (IsReadOnly)
            return;
        if (!_isRead)
            Read();
        if (!_isRead)
            return; // Values that are only in the file would be lost if it were replaced.
        try
        {
            // There is no backup, and small games keep the player's place here.
            Disk.Write(_file, JsonSerializer.SerializeToUtf8Bytes(_values), isFlushed: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{_file} can't be written: {e.Message}");
        }
    }
}
