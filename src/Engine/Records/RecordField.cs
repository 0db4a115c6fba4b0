using System.Reflection;
using System.Reflection.Emit;
using System.Text.Json;

namespace Engine;

/// <summary>One key of a record's text.</summary>
internal abstract class RecordField<TRecord>(string key)
{
    public JsonEncodedText Key { get; } = JsonEncodedText.Encode(key);

    public abstract void Write(Utf8JsonWriter json, ref TRecord record);

    public abstract void Read(ref Utf8JsonReader json, ref TRecord record);

    /// <summary>The key of a field; several for one with numbered keys.</summary>
    public static IEnumerable<RecordField<TRecord>> Of(FieldInfo field)
    {
        if (field.GetCustomAttribute<NumberedKeysAttribute>() is not { } numbered)
            return [(RecordField<TRecord>)ValueFormats.Make(typeof(ValueField<,>), [typeof(TRecord), field.FieldType], [field])];

        var spread = (ISpread<TRecord>)ValueFormats.Make(typeof(Spread<,>), typeof(TRecord), field.FieldType.GetElementType()!);
        return spread.Fields(field, numbered);
    }
}

/// <summary>Leads to where a field lies in a record, to read it or to write it.</summary>
internal delegate ref TValue FieldPlace<TRecord, TValue>(ref TRecord record);

internal sealed class ValueField<TRecord, TValue>(FieldInfo field) : RecordField<TRecord>(field.Name)
{
    private readonly ValueFormat<TValue> _format = ValueFormat<TValue>.Known!;
    private readonly FieldPlace<TRecord, TValue> _place = FieldPlaces.Find<TRecord, TValue>(field);

    public override void Write(Utf8JsonWriter json, ref TRecord record) => _format.Write(json, _place(ref record));

    public override void Read(ref Utf8JsonReader json, ref TRecord record)
    {
        ref TValue value = ref _place(ref record);
        value = _format.Read(ref json, value);
    }
}

/// <summary>A key for a field of one record in an array: see <see cref="NumberedKeysAttribute"/>.</summary>
internal sealed class ItemField<TRecord, TItem>(string key, FieldPlace<TRecord, TItem[]> items, int index, RecordField<TItem> field)
    : RecordField<TRecord>(key)
{
    public override void Write(Utf8JsonWriter json, ref TRecord record) => field.Write(json, ref items(ref record)[index]);

    public override void Read(ref Utf8JsonReader json, ref TRecord record) => field.Read(ref json, ref items(ref record)[index]);
}

internal interface ISpread<TRecord>
{
    IEnumerable<RecordField<TRecord>> Fields(FieldInfo array, NumberedKeysAttribute numbered);
}

internal sealed class Spread<TRecord, TItem> : ISpread<TRecord> where TItem : new()
{
    public IEnumerable<RecordField<TRecord>> Fields(FieldInfo array, NumberedKeysAttribute numbered)
    {
        FieldPlace<TRecord, TItem[]> items = FieldPlaces.Find<TRecord, TItem[]>(array);
        RecordField<TItem>[] fields = new RecordFormat<TItem>().Fields;
        for (int i = 0; i < numbered.Count; i++)
        {
            foreach (RecordField<TItem> field in fields)
                yield return new ItemField<TRecord, TItem>($"{numbered.Name}{i + 1}{field.Key.Value}", items, i, field);
        }
    }
}

internal static class FieldPlaces
{
    /// <summary>Three instructions of machine-made code: hundreds of fields are ready in a few milliseconds, where compiled expressions took twenty times that.</summary>
    public static FieldPlace<TRecord, TValue> Find<TRecord, TValue>(FieldInfo field)
    {
        var method = new DynamicMethod(field.Name, typeof(TValue).MakeByRefType(), [typeof(TRecord).MakeByRefType()], typeof(TRecord), skipVisibility: true);
        ILGenerator code = method.GetILGenerator();
        code.Emit(OpCodes.Ldarg_0);
        if (!typeof(TRecord).IsValueType)
            code.Emit(OpCodes.Ldind_Ref);
        code.Emit(OpCodes.Ldflda, field);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<FieldPlace<TRecord, TValue>>();
    }
}
