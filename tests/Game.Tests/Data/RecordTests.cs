using System.Reflection;
using System.Text.Json;
using Engine;
using Korb_Mirel;
using Quor_Common;
using LevelData = Korb_Mirel.LevelData;

namespace Game.Tests.Data;

/// <summary>The form of the players' files. Players have such files from older versions, so the names and the order of their keys must not change.</summary>
public sealed class RecordTests
{
    [Fact]
    public void The_players_record_is_written_with_its_keys_in_the_old_order()
    {
        using var json = JsonDocument.Parse(RecordJson.ToText(new GameData()));
        string[] keys = [.. json.RootElement.EnumerateObject().Select(key => key.Name)];

        Assert.Equal(["CurrentLevel", "GoldCoinCount", "SilverCoinCount"], keys[..3]);
        Assert.Equal("FirstInstallRecord", keys[243]); // Newer keys follow.
        Assert.Equal(1000, json.RootElement.GetProperty("bestTimeCompletions").GetArrayLength());
        Assert.Equal("""{"initialCheck":false,"bestTimeCompletion":0,"lastTimeCompletion":0}""", json.RootElement.GetProperty("bestTimeCompletions")[7].GetRawText());
        Assert.Equal("""{"timeDuration":0,"DateData":0,"MonthData":0,"YearData":0,"SecondData":0,"MinuteData":0,"HourData":0,"initialCheck":false}""", json.RootElement.GetProperty("easyMemoryGameTimeData").GetRawText());
    }

    [Fact]
    public void The_record_of_progress_has_eight_keys_for_each_chapter()
    {
        using var json = JsonDocument.Parse(RecordJson.ToText(new LevelData()));
        string[] keys = [.. json.RootElement.EnumerateObject().Select(key => key.Name)];

        Assert.Equal(2 + 47 * 8, keys.Length);
        Assert.Equal(
            ["FirstTimeLogin", "GoldCoinsSpent", "Quor1CurrentLevel", "Quor1LevelState", "Quor1LevelCompleted", "Quor1LevelStars", "Quor1HintSpent", "Quor1HintRewardGiven", "Quor1LevelSilverCoin", "Quor1LevelSilverKey", "Quor2CurrentLevel"],
            keys[..11]);
        Assert.Equal((416, 921), (json.RootElement.GetProperty("Quor22CurrentLevel").GetInt32(), json.RootElement.GetProperty("Quor47CurrentLevel").GetInt32()));
    }

    [Fact]
    public void Old_saves_get_the_defaults_of_newer_keys()
    {
        GameData read = RecordJson.FromText<GameData>("""{"GoldCoinCount":7,"achievementData":{"allAchievements":[true]}}""");

        Assert.Equal((7, -1, true, 10), (read.GoldCoinCount, read.MiniGameIndex, read.glitterConfirmation, read.HintCount));
        Assert.Equal(5000, read.achievementData.allAchievements.Length);
    }

    /// <summary>
    /// Each line of the file has a saved record and its fields. If a field got another name, players would lose what it holds. Classes may be renamed.
    /// </summary>
    [Fact]
    public void Fields_in_players_saved_games_keep_their_names()
    {
        Type[] files =
        [
            typeof(GameData), typeof(LevelData), typeof(UserData), typeof(VersionData), typeof(ChatData), typeof(MessageList), typeof(QuorGameData),
            typeof(Quor_Common.LevelData), typeof(LevelTimerData), typeof(LevelHintData), typeof(LevelSpotDifference), typeof(LevelHiddenGameHintData),
            typeof(LevelSilverManagerData), typeof(EarnedCoinsPuzzleManagerData),
        ];
        HashSet<string> fields = [.. files.SelectMany(file => FieldsOf(file, file.FullName!))];
        IEnumerable<string> saved = File.ReadLines(Path.Combine(Project.Folder, "tests/Game.Tests/Data/saved-fields.txt"))
            .Select(static line => line.Split('|')).SelectMany(static line => line.Skip(1).Select(field => $"{line[0]}.{field}"));
        Assert.Empty(saved.Except(fields));
    }

    /// <summary>All fields that are saved with a record, also those of the records in it, such as <c>GameData.Orders.Product</c>.</summary>
    private static IEnumerable<string> FieldsOf(Type record, string path)
    {
        foreach (FieldInfo field in record.GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            string name = $"{path}.{field.Name}";
            yield return name;
            Type type = field.FieldType.GetElementType() ?? field.FieldType.GenericTypeArguments.FirstOrDefault() ?? field.FieldType;
            if (!type.IsDefined(typeof(SavableAttribute)))
                continue;
            foreach (string inner in FieldsOf(type, name))
                yield return inner;
        }
    }
}
