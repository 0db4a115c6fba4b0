using System.Globalization;
using System.Text.RegularExpressions;
using Korb_Mirel;

namespace Game.Tests;

/// <summary>Compares what the player owns with <c>purse.log</c>, in which the game writes down every change of it.</summary>
internal static partial class PurseLog
{
    private static readonly string[] _counters =
    [
        nameof(GameData.GoldCoinCount), nameof(GameData.SilverCoinCount), nameof(GameData.SilverKeyCount), nameof(GameData.KeyCount),
        nameof(GameData.HintCount), nameof(GameData.SkipCount), nameof(GameData.VideoCount), nameof(GameData.TotalStarCount),
    ];

    /// <summary>Fails if a change is missing in the log, or if the player ever had less than nothing.</summary>
    public static void Check(TestGame game)
    {
        Dictionary<string, int> owned = CountersOf(new GameData());
        bool isWhole = false; // The log of a long game holds only its end.
        foreach (string line in Lines(game))
        {
            Match change = Change().Match(line);
            if (!change.Success)
            {
                (owned, isWhole) = (CountersOf(new GameData()), true); // This line says that a new player begins.
                continue;
            }

            string name = change.Groups["name"].Value;
            if (!owned.ContainsKey(name))
                continue; // The log also has amounts that aren't compared here, such as free spins.
            int amount = Number("amount"), now = Number("now");
            Assert.True(now >= 0 && (!isWhole || owned[name] + amount == now), $"{owned[name]} before: {line}");
            owned[name] = now;

            int Number(string group) => int.Parse(change.Groups[group].Value, CultureInfo.InvariantCulture);
        }

        Assert.All(CountersOf(game.Hub.gameData), counter => Assert.Equal(KeyValuePair.Create(counter.Key, owned[counter.Key]), counter));
    }

    /// <summary>All lines of the log that still exist, the oldest first.</summary>
    public static IEnumerable<string> Lines(TestGame game) => new[] { "purse.old.log", "purse.log" }
        .Select(file => Path.Combine(game.Folder, file)).Where(File.Exists).SelectMany(File.ReadLines);

    private static Dictionary<string, int> CountersOf(GameData data) => _counters.ToDictionary(name => name, name => (int)typeof(GameData).GetField(name)!.GetValue(data)!);

    [GeneratedRegex(@"(?<name>\w+) (?<amount>[+-]\d+) = (?<now>-?\d+):")]
    private static partial Regex Change();
}
