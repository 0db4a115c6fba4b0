namespace Quor_Common;

/// <summary>How the parts of a level remember things in its record.</summary>
internal static class LevelRecords
{
    /// <summary>False if it was there already.</summary>
    public static bool AddOnce(this List<int> list, int value)
    {
        if (list.Contains(value))
            return false;
        list.Add(value);
        return true;
    }

    /// <summary>The values kept under a key; the entry is made when it is missing.</summary>
    public static List<int> GetOrAddValues(this List<JSONIntKeyListValue> list, int key)
    {
        JSONIntKeyListValue? entry = list.Find(entry => entry.key == key);
        if (entry == null)
            list.Add(entry = new JSONIntKeyListValue { key = key });
        return entry.values;
    }

    public static bool AddOnce(this List<JSONIntKeyListValue> list, int key, int value) => list.GetOrAddValues(key).AddOnce(value);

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
