using System.Text.Json;

namespace Engine;

internal sealed class ArrayFormat<T> : ValueFormat<T[]>
{
    private readonly ValueFormat<T> _item = ValueFormat<T>.Known!;

    public override void Write(Utf8JsonWriter json, T[]? value)
    {
        json.WriteStartArray();
        foreach (T item in value ?? [])
            _item.Write(json, item);
        json.WriteEndArray();
    }

    /// <summary>
    /// Fills the array that the record's constructor has made. It grows if the save has more items, but never gets shorter:
    /// if an older save has fewer items, the others keep the constructor's values.
    /// </summary>
    public override T[] Read(ref Utf8JsonReader json, T[]? present)
    {
        T[] items = present ?? [];
        if (json.TokenType == JsonTokenType.Null)
            return items;

        int count = 0, minLength = items.Length;
        for (json.ExpectList(); json.ReadItem(); count++)
        {
            if (count == items.Length)
                Array.Resize(ref items, Math.Max(4, count * 2));
            items[count] = _item.Read(ref json, default);
        }

        Array.Resize(ref items, Math.Max(count, minLength));
        return items;
    }
}

internal sealed class ListFormat<T> : ValueFormat<List<T>>
{
    private readonly ValueFormat<T> _item = ValueFormat<T>.Known!;

    public override void Write(Utf8JsonWriter json, List<T>? value)
    {
        json.WriteStartArray();
        foreach (T item in value ?? [])
            _item.Write(json, item);
        json.WriteEndArray();
    }

    public override List<T> Read(ref Utf8JsonReader json, List<T>? present)
    {
        List<T> items = present ?? [];
        if (json.TokenType == JsonTokenType.Null)
            return items;

        items.Clear();
        for (json.ExpectList(); json.ReadItem();)
            items.Add(_item.Read(ref json, default));
        return items;
    }
}

internal static class ListReading
{
    public static void ExpectList(this ref Utf8JsonReader json)
    {
        if (json.TokenType != JsonTokenType.StartArray)
            throw new JsonException($"A list was expected, not {json.TokenType}.");
    }

    public static bool ReadItem(this ref Utf8JsonReader json) => json.Read() && json.TokenType != JsonTokenType.EndArray;
}
