using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>Reads and writes a record as a JSON object. Reflection is used only once for each type, to find its fields.</summary>
internal sealed class RecordFormat<T> : ValueFormat<T> where T : new()
{
    private static readonly T _unset = new();

    private readonly Lazy<RecordField<T>[]> _fields = new(FindFields); // Lazy, because a record may hold a list of others of its own type.
    private readonly Lazy<Dictionary<string, RecordField<T>>> _byKey;

    public RecordFormat() => _byKey = new(() => _fields.Value.ToDictionary(field => field.Key.Value));

    public RecordField<T>[] Fields => _fields.Value;

    public override void Write(Utf8JsonWriter json, T? value)
    {
        T record = value ?? _unset;
        json.WriteStartObject();
        foreach (RecordField<T> field in Fields)
        {
            json.WritePropertyName(field.Key);
            field.Write(json, ref record);
        }

        json.WriteEndObject();
    }

    public override T Read(ref Utf8JsonReader json, T? present)
    {
        T record = typeof(T).IsValueType || present is null ? new T() : present;
        if (json.TokenType == JsonTokenType.Null)
            return record;
        if (json.TokenType != JsonTokenType.StartObject)
            throw new JsonException($"A {typeof(T).Name} was expected, not {json.TokenType}.");

        bool isWhole = json.CurrentDepth == 0, hasKeys = false, isKnown = false;
        int next = 0;
        while (json.Read() && json.TokenType != JsonTokenType.EndObject)
        {
            RecordField<T>? field = FieldAt(ref json, ref next);
            json.Read();
            hasKeys = true;
            isKnown |= field != null;
            if (field != null)
                field.Read(ref json, ref record);
            else
                json.Skip();
        }

        // This is the file of another record. If it were accepted, the next save would overwrite it.
        return isKnown || !hasKeys || !isWhole ? record : throw new JsonException($"None of these keys is one of a {typeof(T).Name}.");
    }

    /// <summary>
    /// The record's field for the key at which <paramref name="json"/> stands; null if the record has no such field. Mostly keys come in the order of the
    /// fields, so the next field is tried first.
    /// </summary>
    /// <param name="next">Index of the field after the one that was found last; 0 for the first key. It is updated for the next call.</param>
    private RecordField<T>? FieldAt(ref Utf8JsonReader json, ref int next)
    {
        RecordField<T>[] fields = Fields;
        if (next < fields.Length && json.ValueTextEquals(fields[next].Key.EncodedUtf8Bytes))
            return fields[next++];
        if (!_byKey.Value.TryGetValue(json.GetString()!, out RecordField<T>? field))
            return null;
        next = Array.IndexOf(fields, field) + 1;
        return field;
    }

    private static RecordField<T>[] FindFields()
    {
        var fields = new List<RecordField<T>>();
        for (Type? type = typeof(T); type != null; type = type.BaseType)
        {
            var own = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
                .Where(field => !field.IsInitOnly && ValueFormats.IsSaved(field.FieldType))
                .OrderBy(field => field.MetadataToken) // In the order of their declaration.
                .SelectMany(RecordField<T>.Of);
            fields.InsertRange(0, own);
        }

        return [.. fields];
    }
}
