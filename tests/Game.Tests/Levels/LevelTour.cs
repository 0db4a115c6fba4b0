using System.Collections.Concurrent;
using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>The walkthrough, played once from beginning to end. Whoever was on the tour knows which touches lead to what.</summary>
public sealed class LevelTour
{
    private static readonly ConcurrentDictionary<int, Lazy<LevelTour>> _tours = new();

    private readonly Dictionary<string, List<string>> _openers = [];

    private LevelTour(int level)
    {
        Walkthrough = Walkthrough.Of(level);
        using var game = new BuiltLevel(level);
        HashSet<string> before = [.. ShownIn(game)];
        string? last = null;
        foreach (WalkthroughLine line in Walkthrough.Lines)
        {
            line.Await(game.Player); // By now all has come that the touch before it brings.
            if (!game.IsOver)
            {
                HashSet<string> now = [.. ShownIn(game)];
                if (last != null)
                    Learn(now.Except(before), last);
                before = now;
            }

            line.Play(game.Player);
            last = line.Tapped ?? last;
            if (game.IsOver)
                continue;
            Progress = game.Find<ProgressManager>().progressValue;
            Flags.UnionWith(SaveManager.LevelData.customSave);
            if (game.Find<LayeredMusic>() is { } music)
                MusicHeard.Add(music.LayerCount);
        }

        IsAtEnd = game.IsOver;
    }

    public Walkthrough Walkthrough { get; }
    public bool IsAtEnd { get; }

    /// <summary>What the bar showed last, in percent.</summary>
    public float Progress { get; }

    /// <summary>All that the level's script and puzzles have remembered.</summary>
    public HashSet<string> Flags { get; } = [];

    /// <summary>How many layers of music there were at any time. Empty if the level's music doesn't grow.</summary>
    public SortedSet<int> MusicHeard { get; } = [];

    /// <summary>Must come before another game begins: there is one in a process.</summary>
    public static LevelTour Of(int level) => _tours.GetOrAdd(level, number => new(() => new LevelTour(number))).Value;

    /// <summary>What was touched to make a place appear, the latest first.</summary>
    public IEnumerable<string> OpenersOf(Node place) => _openers.GetValueOrDefault(PathOf(place), []);

    private static string PathOf(Node node) => node.Parent == null ? node.Name : $"{PathOf(node.Parent)}/{node.Name}";

    private static IEnumerable<string> ShownIn(BuiltLevel game) => game.Player.App.Scenes.Active.Nodes.SelectMany(node => Shown(node, ""));

    private static IEnumerable<string> Shown(Node node, string outer) => node.IsShown && node.Children.Count > 0
        ? node.Children.SelectMany(child => Shown(child, $"{outer}{node.Name}/")).Prepend(outer + node.Name) : [];

    private void Learn(IEnumerable<string> places, string opener)
    {
        foreach (string place in places)
        {
            if (!_openers.TryGetValue(place, out List<string>? known))
                _openers[place] = known = [];
            known.Remove(opener);
            known.Insert(0, opener);
        }
    }
}
