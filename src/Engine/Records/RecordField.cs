using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;

namespace Engine;

/// <summary>One key in a record's JSON, which reads and writes the value that belongs to it.</summary>
internal abstract class RecordField<TRecord>(string key)
{
    public JsonEncodedText Key { get; } = JsonEncodedText.Encode(key);

    public abstract void Write(Utf8JsonWriter json, ref TRecord record);

    public abstract void Read(ref Utf8JsonReader json, ref TRecord record);

    /// <summary>
    /// Returns what saves a field under its key in the record's JSON. An array with <see cref="NumberedKeysAttribute"/> has several keys, such as
    /// <c>Room1Lamps</c> and <c>Room2Lamps</c>.
    /// </summary>
    /// <param name="field">Must be of a type that can be saved.</param>
    public static IEnumerable<RecordField<TRecord>> Of(FieldInfo field)
    {
        if (field.GetCustomAttribute<NumberedKeysAttribute>() is not { } numbered)
            return [(RecordField<TRecord>)ValueFormats.Make(typeof(ValueField<,>), [typeof(TRecord), field.FieldType], [field])];

        var numberedFields = (INumberedFields<TRecord>)ValueFormats.Make(typeof(NumberedFields<,>), typeof(TRecord), field.FieldType.GetElementType()!);
        return numberedFields.Fields(field, numbered);
    }
}

/// <summary>Gives a reference to a field of a record, to read the field or to write it.</summary>
internal delegate ref TValue FieldReference<TRecord, TValue>(ref TRecord record);

internal sealed class ValueField<TRecord, TValue>(FieldInfo field) : RecordField<TRecord>(field.Name)
{
    private readonly ValueFormat<TValue> _format = ValueFormat<TValue>.Known!;
    private readonly FieldReference<TRecord, TValue> _reference = FieldReferences.Find<TRecord, TValue>(field);

    public override void Write(Utf8JsonWriter json, ref TRecord record) => _format.Write(json, _reference(ref record));

    public override void Read(ref Utf8JsonReader json, ref TRecord record)
    {
        ref TValue value = ref _reference(ref record);
        value = _format.Read(ref json, value);
    }
}

/// <summary>A saved key such as <c>Room1Lamps</c>, for one field of one item in an array of records (<see cref="NumberedKeysAttribute"/>).</summary>
internal sealed class ItemField<TRecord, TItem>(string key, FieldReference<TRecord, TItem[]> items, int index, RecordField<TItem> field)
    : RecordField<TRecord>(key)
{
    public override void Write(Utf8JsonWriter json, ref TRecord record) => field.Write(json, ref items(ref record)[index]);

    public override void Read(ref Utf8JsonReader json, ref TRecord record) => field.Read(ref json, ref items(ref record)[index]);
}

internal interface INumberedFields<TRecord>
{
    IEnumerable<RecordField<TRecord>> Fields(FieldInfo array, NumberedKeysAttribute numbered);
}

internal sealed class NumberedFields<TRecord, TItem> : INumberedFields<TRecord> where TItem : new()
{
    public IEnumerable<RecordField<TRecord>> Fields(FieldInfo array, NumberedKeysAttribute numbered)
    {
        FieldReference<TRecord, TItem[]> items = FieldReferences.Find<TRecord, TItem[]>(array);
        RecordField<TItem>[] fields = new RecordFormat<TItem>().Fields;
        for (int i = 0; i < numbered.Count; i++)
        {
            foreach (RecordField<TItem> field in fields)
                yield return new ItemField<TRecord, TItem>($"{numbered.Name}{i + 1}{field.Key.Value}", items, i, field);
        }
    }
}

internal static class FieldReferences
{
    /// <summary>
    /// Makes a delegate that returns a reference to a field. It is generated as instructions, because compiled expressions take twenty times as long to make,
    /// which counts with hundreds of fields.
    /// </summary>
    public static FieldReference<TRecord, TValue> Find<TRecord, TValue>(FieldInfo field)
    {
        var method = new DynamicMethod(field.Name, typeof(TValue).MakeByRefType(), [typeof(TRecord).MakeByRefType()], typeof(TRecord), skipVisibility: true);
        ILGenerator code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        if (!typeof(TRecord).IsValueType)
            code.Emit(OpCodes.Ldind_Ref);
        code.Emit(OpCodes.Ldflda, field);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<FieldReference<TRecord, TValue>>();
    }
}
