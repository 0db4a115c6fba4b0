using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Engine.SceneFiles;

/// <summary>Reads the plain values of scene files, such as texts, numbers and colours.</summary>
internal static class Literals
{
    private static readonly CultureInfo _culture = CultureInfo.InvariantCulture;

    /// <summary>Reads a value of this type, such as <c>yes</c>, <c>-2.5</c>, <c>1,2</c> for a vector, or <c>#ff0000</c>. Null if the text is none.</summary>
    public static object? Read(Type type, string text)
    {
        if (type == typeof(string))
            return Words.Unquote(text);
        if (type == typeof(bool))
            return text switch { "yes" => true, "no" => false, _ => null };
        if (type.IsEnum)
            return ReadEnum(type, text);
        if (type == typeof(Vector2))
            return Numbers(text) switch { [float x, float y] => new Vector2(x, y), [float both] => new Vector2(both), _ => null };
        if (type == typeof(Vector3))
            return Numbers(text) is [float x3, float y3, float z3] ? new Vector3(x3, y3, z3) : null;
        return type == typeof(SKColor) ? ReadColour(text) : ReadNumber(type, text);
    }

    private static object? ReadNumber(Type type, string text)
    {
        const NumberStyles Integer = NumberStyles.AllowLeadingSign, Decimal = NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint;
        if (type == typeof(int))
            return int.TryParse(text, Integer, _culture, out int number) ? number : null;
        if (type == typeof(float))
            return float.TryParse(text, Decimal, _culture, out float number) ? number : null;
        if (type == typeof(double))
            return double.TryParse(text, Decimal, _culture, out double number) ? number : null;
        if (type == typeof(long))
            return long.TryParse(text, Integer, _culture, out long number) ? number : null;
        if (type == typeof(short))
            return short.TryParse(text, Integer, _culture, out short number) ? number : null;
        return type == typeof(byte) && byte.TryParse(text, Integer, _culture, out byte small) ? small : null;
    }

    private static object? ReadEnum(Type type, string text)
    {
        string[] known = Enum.GetNames(type);
        string[] names = text.Split(',', StringSplitOptions.TrimEntries);
        return names.All(known.Contains) && (names.Length == 1 || type.IsDefined(typeof(FlagsAttribute), false)) ? Enum.Parse(type, text) : null;
    }

    private static float[]? Numbers(string text)
    {
        string[] parts = text.Split(',');
        float[] numbers = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            if (ReadNumber(typeof(float), parts[i].Trim()) is not float number)
                return null;
            numbers[i] = number;
        }

        return numbers;
    }

    /// <summary>Reads <c>#rrggbb</c>, or <c>#rrggbbaa</c> with the alpha at its end. Null if the text is no such colour.</summary>
    private static SKColor? ReadColour(string text)
    {
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, _culture, out uint value))
            return null;
        if (text.Length == 7)
            value = value << 8 | 0xff;
        return new SKColor((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
    }
}
