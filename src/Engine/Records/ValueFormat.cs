using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Engine;

/// <summary>Reads and writes values of one type in the JSON of records.</summary>
internal abstract class ValueFormat<T>
{
    /// <summary>The format for values of type <typeparamref name="T"/>; null if records don't save such values.</summary>
    public static readonly ValueFormat<T>? Known = (ValueFormat<T>?)ValueFormats.Create(typeof(T));

    public abstract void Write(Utf8JsonWriter json, T? value);

    /// <param name="json">Stands on the first token of the value, and is left on the last one.</param>
    /// <param name="present">The value that the record's constructor has set; for an item of a list, the type's default.</param>
    public abstract T Read(ref Utf8JsonReader json, T? present);
}

internal static class ValueFormats
{
    public static bool IsSaved(Type type)
    {
        if (ItemOfList(type) is { } item)
            return IsSaved(item);
        return type.IsEnum || IsSimple(type) || type.IsDefined(typeof(SavableAttribute));
    }

    public static object? Create(Type type)
    {
        if (!IsSaved(type))
            return null;
        if (type == typeof(int))
            return new IntFormat();
        if (type == typeof(long))
            return new LongFormat();
        if (type == typeof(float))
            return new FloatFormat();
        if (type == typeof(double))
            return new DoubleFormat();
        if (type == typeof(bool))
            return new BoolFormat();
        if (type == typeof(string))
            return new TextFormat();
        if (type.IsEnum)
            return Make(typeof(EnumFormat<>), type);
        if (type.IsArray)
            return Make(typeof(ArrayFormat<>), type.GetElementType()!);
        if (ItemOfList(type) is { } item)
            return Make(typeof(ListFormat<>), item);
        return Make(typeof(RecordFormat<>), type);
    }

    public static object Make(Type generic, params Type[] arguments) => Make(generic, arguments, []);

    public static object Make(Type generic, Type[] arguments, object?[] values) =>
        Activator.CreateInstance(generic.MakeGenericType(arguments), BindingFlags.Instance | BindingFlags.Public, null, values, null)!;

    private static bool IsSimple(Type type) =>
        type == typeof(int) || type == typeof(long) || type == typeof(float) || type == typeof(double) || type == typeof(bool) || type == typeof(string);

    private static Type? ItemOfList(Type type)
    {
        if (type.IsSZArray)
            return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
    }
}

internal sealed class IntFormat : ValueFormat<int>
{
    public override void Write(Utf8JsonWriter json, int value) => json.WriteNumberValue(value);

    public override int Read(ref Utf8JsonReader json, int present) =>
        json.TryGetInt32(out int whole) ? whole : (int)json.GetDouble(); // Other programs may write 5 as 5.0.
}

internal sealed class LongFormat : ValueFormat<long>
{
    public override void Write(Utf8JsonWriter json, long value) => json.WriteNumberValue(value);

    public override long Read(ref Utf8JsonReader json, long present) => json.TryGetInt64(out long whole) ? whole : (long)json.GetDouble();
}

internal sealed class FloatFormat : ValueFormat<float>
{
    // JSON can't hold NaN or infinity. Saving must not fail because of one such value, so it becomes 0.
    public override void Write(Utf8JsonWriter json, float value) => json.WriteNumberValue(float.IsFinite(value) ? value : 0);

    public override float Read(ref Utf8JsonReader json, float present) => json.GetSingle();
}

internal sealed class DoubleFormat : ValueFormat<double>
{
    public override void Write(Utf8JsonWriter json, double value) => json.WriteNumberValue(double.IsFinite(value) ? value : 0);

    public override double Read(ref Utf8JsonReader json, double present) => json.GetDouble();
}

internal sealed class BoolFormat : ValueFormat<bool>
{
    public override void Write(Utf8JsonWriter json, bool value) => json.WriteBooleanValue(value);

    public override bool Read(ref Utf8JsonReader json, bool present) => json.GetBoolean();
}

internal sealed class TextFormat : ValueFormat<string>
{
    public override void Write(Utf8JsonWriter json, string? value) => json.WriteStringValue(value ?? "");

    public override string Read(ref Utf8JsonReader json, string? present) => json.GetString() ?? "";
}

internal sealed class EnumFormat<T> : ValueFormat<T> where T : struct, Enum
{
    public EnumFormat()
    {
        if (Unsafe.SizeOf<T>() != sizeof(int))
            throw new NotSupportedException($"{typeof(T).Name} must be an enumeration of int to be saved.");
    }

    public override void Write(Utf8JsonWriter json, T value) => json.WriteNumberValue(Unsafe.As<T, int>(ref value));

    public override T Read(ref Utf8JsonReader json, T present)
    {
        int number = json.GetInt32();
        return Unsafe.As<int, T>(ref number);
    }
}
