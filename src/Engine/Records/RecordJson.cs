using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// The text form of all saved records. Saved games are read by later versions of the game, so the rules are strict:
/// <list type="bullet">
/// <item>Keys are the public fields, spelled and ordered as in the source. Enumerations are numbers.</item>
/// <item>What is unset is written as its empty form: a text as "", a list as [], a record with its defaults.</item>
/// <item>Dates, and records that aren't <see cref="SavableAttribute">savable</see>, are left out.</item>
/// <item>Unknown keys are passed over; for a missing one, the value that the constructor gave stays.</item>
/// </list>
/// <see cref="JsonSerializer"/> would write null for what is unset, and give an array no more items than an older save has.
/// </summary>
public static class RecordJson
{
    private static readonly JsonWriterOptions _compact = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // These texts never stand in a web page.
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

    /// <exception cref="JsonException">The text is damaged, or of another record.</exception>
    public static T Read<T>(ReadOnlySpan<byte> utf8)
    {
        if (utf8.StartsWith(Encoding.UTF8.Preamble))
            utf8 = utf8[Encoding.UTF8.Preamble.Length..];

        try
        {
            var json = new Utf8JsonReader(utf8);
            json.Read();
            T record = FormatOf<T>().Read(ref json, default);
            json.Read(); // Complains when anything follows.
            return record;
        }
        catch (InvalidOperationException trouble) // A value of another kind, or a text that isn't Unicode.
        {
            throw new JsonException($"This is no {typeof(T).Name}.", trouble);
        }
    }

    /// <exception cref="JsonException">The text is damaged, or of another record.</exception>
    public static T FromText<T>(string text) => Read<T>(Encoding.UTF8.GetBytes(text));

    private static ValueFormat<T> FormatOf<T>() =>
        ValueFormat<T>.Known ?? throw new ArgumentException($"{typeof(T).Name} isn't marked as savable.");
}
