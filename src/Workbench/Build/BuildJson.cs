using System.Text.Json;
using System.Text.Json.Serialization;

namespace Workbench.Build;

internal static class BuildJson
{
    private static readonly JsonSerializerOptions _short = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    public static byte[] Write<T>(T value) => JsonSerializer.SerializeToUtf8Bytes(value, _short);

    /// <summary>What an earlier build remembered; nothing if it can't be read.</summary>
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
