namespace Quor_Common;

/// <summary>Extension methods that add to the lists in a level's saved progress (<see cref="LevelData"/>). The caller has to save it afterwards.</summary>
internal static class LevelRecords
{
    /// <summary>Adds a value, unless the list contains it already.</summary>
    /// <returns>Whether it was added.</returns>
    public static bool AddOnce<T>(this List<T> list, T value)
    {
        if (list.Contains(value))
            return false;
        list.Add(value);
        return true;
    }

    /// <summary>Returns the first entry that matches. If there is none, creates one and adds it.</summary>
    public static T GetOrAdd<T>(this List<T> list, Predicate<T> matches, Func<T> create) where T : class
    {
        T? entry = list.Find(matches);
        if (entry == null)
            list.Add(entry = create());
        return entry;
    }

    /// <summary>Returns the values that are saved under a key. If there is no entry for the key, an empty one is added.</summary>
    public static List<int> GetOrAddValues(this List<JSONIntKeyListValue> list, int key) =>
        list.GetOrAdd(entry => entry.key == key, () => new JSONIntKeyListValue { key = key }).values;

    /// <summary>Adds a value to those that are saved under a key, unless it is there already.</summary>
    /// <returns>Whether it was added.</returns>
    public static bool AddOnce(this List<JSONIntKeyListValue> list, int key, int value) => list.GetOrAddValues(key).AddOnce(value);

    /// <summary>Sets the value that is saved under a pair of keys. If there is none yet, it is added.</summary>
    public static void Set(this List<JSONIntKeyJSONListValue> list, int key, int innerKey, int value)
    {
        JSONIntKeyJSONListValue entry = list.GetOrAdd(entry => entry.key == key, () => new JSONIntKeyJSONListValue { key = key });
        entry.listValues.GetOrAdd(pair => pair.key == innerKey, () => new JSONIntKeyIntValue { key = innerKey }).value = value;
    }
}
