using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Turns saved records into JSON and back. Later versions of the game must be able to read them, so the rules are strict:
/// <list type="bullet">
/// <item>Keys are the names of the public fields, in the order of their declaration. Enumerations are written as numbers.</item>
/// <item>Null is written as an empty value: a text as "", a list as [], a record with its defaults.</item>
/// <item>Fields of other types, such as dates and records that aren't <see cref="SavableAttribute">savable</see>, are left out.</item>
/// <item>Unknown keys are ignored, but a file with no known key is refused. A field whose key is missing keeps the value that the constructor gave it.</item>
/// </list>
/// <see cref="JsonSerializer"/> doesn't fit: it writes null, and gives an array no more items than an older save has.
/// </summary>
public static class RecordJson
{
    private static readonly JsonWriterOptions _compact = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // Safe, because the texts are never put into a web page.
        SkipValidation = true,
    };

    public static void Write<T>(T record, IBufferWriter<byte> output)
    {
        using var json = new Utf8JsonWriter(output, _compact);
        FormatOf<T>().Write(json, record);
    }

    public static string ToText<T>(T record)
    {
        var output = new ArrayBufferWriter<byte>();
        Write(record, output);
        return Encoding.UTF8.GetString(output.WrittenSpan);
    }

    /// <exception cref="JsonException">The text is damaged, or holds another type of record.</exception>
    public static T Read<T>(ReadOnlySpan<byte> utf8)
    {
        if (utf8.StartsWith(Encoding.UTF8.Preamble))
            utf8 = utf8[Encoding.UTF8.Preamble.Length..];

        try
        {
            var json = new Utf8JsonReader(utf8);
            json.Read();
            T record = FormatOf<T>().Read(ref json, default);
            json.Read(); // Throws if anything follows the record.
            return record;
        }
        catch (Exception trouble) when (trouble is InvalidOperationException or FormatException) // A value doesn't fit its field, or a text isn't valid UTF-8.
        {
            throw new JsonException($"This is no {typeof(T).Name}.", trouble);
        }
    }

    /// <exception cref="JsonException">The text is damaged, or holds another type of record.</exception>
    public static T FromText<T>(string text) => Read<T>(Encoding.UTF8.GetBytes(text));

    private static ValueFormat<T> FormatOf<T>() =>
        ValueFormat<T>.Known ?? throw new ArgumentException($"{typeof(T).Name} isn't marked as savable.");
}
