using System.Text.Json;
using Engine;
using Korb_Mirel;

namespace Zeph;

/// <summary>
/// Counts what players do, so that the game can be made better. It is written to a file beside the saves and goes nowhere from there.
/// Nothing is counted unless the player has allowed it.
/// </summary>
public static partial class UtilityClass
{
    private const string EventFile = "events.jsonl";
    private const long LargestEventFile = 1_000_000;

    /// <summary>A chapter's title as it stands in the names of events.</summary>
    public static string GetLevelCategoryName(int category) => GetLevelCategoryProperName((EnumLevelCategory)category).ToUpperInvariant().Replace(' ', '_');

    public static string ReturnProgressToString(int progress) => progress switch
    {
        >= 0 and <= 10 => "1_10%",
        > 20 and <= 30 => "21-30%",
        > 10 and <= 90 => $"{(progress - 1) / 10 * 10 + 1}_{(progress + 9) / 10 * 10}%",
        _ => "91_100%",
    };

    private static void Tell(string name, string value) => Tell(name, (UtilityData.analytics_type, value));

    private static void TellLevel(int category, int level, string parameter, string value) =>
        Tell($"CATEGORY_{GetLevelCategoryName(category)}_LEVEL_{level}", (parameter, value));

    private static void Tell(string name, params (string Name, object Value)[] parameters)
    {
        if (UtilityData.firebaseInstantiated != 1 || !DataManager.Instance.gameData.MayCount)
            return;
        try
        {
            string file = Path.Combine(App.Current.Settings.SaveFolder, EventFile);
            if (new FileInfo(file) is { Exists: true, Length: > LargestEventFile })
                File.Delete(file);
            var told = new Dictionary<string, object> { ["event"] = name };
            foreach ((string parameter, object value) in parameters)
                told[parameter] = value;
            File.AppendAllText(file, JsonSerializer.Serialize(told) + "\n");
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{name} wasn't counted: {trouble.Message}");
        }
    }
}
