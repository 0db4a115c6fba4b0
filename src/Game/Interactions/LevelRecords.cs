namespace Quor_Common;

/// <summary>Extension methods that add to the lists in a level's saved progress (<see cref="LevelData"/>). The caller has to save it afterwards.</summary>
internal static class LevelRecords
{
    /// <summary>Adds a value, unless the list contains it already.</summary>
    /// <returns>Whether it was added.</returns>
    public static bool AddOnce(this List<int> list, int value)
    {
        if (list.Contains(value))
            return false;
        list.Add(value);
        return true;
    }

    /// <summary>Returns the values that are saved under a key. If there is no entry for the key, an empty one is added.</summary>
    public static List<int> GetOrAddValues(this List<JSONIntKeyListValue> list, int key)
    {
        JSONIntKeyListValue? entry = list.Find(entry => entry.key == key);
        if (entry == null)
            list.Add(entry = new JSONIntKeyListValue { key = key });
        return entry.values;
    }

    /// <summary>Adds a value to those that are saved under a key, unless it is there already.</summary>
    /// <returns>Whether it was added.</returns>
    public static bool AddOnce(this List<JSONIntKeyListValue> list, int key, int value) => list.GetOrAddValues(key).AddOnce(value);

    /// <summary>Sets the value that is saved under a pair of keys. If there is none yet, it is added.</summary>
    public static void Set(this List<JSONIntKeyJSONListValue> list, int key, int innerKey, int value)
    {
        JSONIntKeyJSONListValue? entry = list.Find(entry => entry.key == key);
        if (entry == null)
            list.Add(entry = new JSONIntKeyJSONListValue { key = key });
        JSONIntKeyIntValue? pair = entry.listValues.Find(pair => pair.key == innerKey);
        if (pair == null)
            entry.listValues.Add(pair = new JSONIntKeyIntValue { key = innerKey });
        pair.value = value;
    }
}
