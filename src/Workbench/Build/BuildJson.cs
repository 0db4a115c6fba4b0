using System.Text.Json;
using System.Text.Json.Serialization;

namespace Workbench.Build;

/// <summary>Reads and writes JSON files: lists for the game, and what a build saves for the next one.</summary>
internal static class BuildJson
{
    private static readonly JsonSerializerOptions _short = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, _short);

    /// <summary>Reads what an earlier build has written. If the file is missing or damaged, returns a new value.</summary>
    public static T ReadOrNew<T>(string file) where T : new()
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllBytes(file)) ?? new T();
        }
        catch (Exception e) when (e is IOException or JsonException)
        {
            return new T();
        }
    }
}
