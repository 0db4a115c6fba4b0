using System.Text.Json;
using Engine;
using Korb_Mirel;

namespace Zeph;

// Logs what the player does into a file beside the saves, if the player has allowed it. The file is never sent; players can give it to the game's developers.
public static partial class UtilityClass
{
    private const string EventFile = "events.jsonl";
    private const long MaxEventFileBytes = 1_000_000; // A larger file is deleted before the next event.

    /// <summary>Returns a chapter's title as the names of logged events contain it: in capitals, with underscores for spaces.</summary>
    /// <param name="category">The chapter, from 0.</param>
    public static string GetLevelCategoryName(int category) => GetLevelCategoryProperName((EnumLevelCategory)category).ToUpperInvariant().Replace(' ', '_');

    /// <summary>
    /// Returns the range in which a level's progress lies, as text for a logged event, such as "31_40%". The range from 21 to 30 is spelt "21-30%", as older
    /// logs have it.
    /// </summary>
    /// <param name="progress">In percent.</param>
    public static string ReturnProgressToString(int progress) => progress switch
    {
        >= 0 and <= 10 => "1_10%",
        > 20 and <= 30 => "21-30%",
        > 10 and <= 90 => $"{(progress - 1) / 10 * 10 + 1}_{(progress + 9) / 10 * 10}%",
        _ => "91_100%",
    };

    private static void LogEvent(string name, string value) => LogEvent(name, (UtilityData.analytics_type, value));

    private static void LogLevelEvent(int category, int level, string parameter, string value) =>
        LogEvent($"CATEGORY_{GetLevelCategoryName(category)}_LEVEL_{level}", (parameter, value));

    private static void LogEvent(string name, params (string Name, object Value)[] parameters)
    {
        if (UtilityData.firebaseInstantiated != 1 || !DataManager.Instance.gameData.MayCount)
            return;
        try
        {
            string file = Path.Combine(App.Current.Settings.SaveFolder, EventFile);
            if (new FileInfo(file) is { Exists: true, Length: > MaxEventFileBytes })
                File.Delete(file);
            var entry = new Dictionary<string, object> { ["event"] = name };
            foreach ((string parameter, object value) in parameters)
                entry[parameter] = value;
            File.AppendAllText(file, JsonSerializer.Serialize(entry) + "\n");
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
        {
            Log.Write($"{name} wasn't counted: {trouble.Message}");
        }
    }
}
