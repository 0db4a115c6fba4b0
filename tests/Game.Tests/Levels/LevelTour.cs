using System.Collections.Concurrent;
using Engine;
using Quor_Common;

namespace Game.Tests.Levels;

/// <summary>Plays a level's walkthrough once from beginning to end, and notes what the level did, and which touch made which object appear.</summary>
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
            line.Await(game.Player); // By then, everything has appeared that the touch before leads to.
            if (!game.IsOver)
            {
                HashSet<string> now = [.. ShownIn(game)];
                if (last != null)
                    AddOpener(now.Except(before), last);
                before = now;
            }

            line.Play(game.Player);
            last = line.Tapped ?? last;
            if (game.IsOver)
                continue;
            Progress = game.Find<ProgressManager>().progressValue;
            Flags.UnionWith(SaveManager.LevelData.customSave);
            if (game.Find<LayeredMusic>() is { } music)
                MusicLayers.Add(music.LayerCount);
        }

        IsAtEnd = game.IsOver;
    }

    public Walkthrough Walkthrough { get; }
    public bool IsAtEnd { get; }

    /// <summary>What the progress bar showed last, in percent.</summary>
    public float Progress { get; }

    /// <summary>All flags that the level has saved.</summary>
    public HashSet<string> Flags { get; } = [];

    /// <summary>How many layers of the level's music could be heard at any time, each number once. Empty if its music has no layers.</summary>
    public SortedSet<int> MusicLayers { get; } = [];

    /// <summary>The tour of a level, which is played at the first call. Call it before you start another game, because a process can have only one.</summary>
    public static LevelTour Of(int level) => _tours.GetOrAdd(level, number => new(() => new LevelTour(number))).Value;

    /// <summary>Names of the objects whose touch made this one appear, the latest first.</summary>
    public IEnumerable<string> OpenersOf(Node place) => _openers.GetValueOrDefault(PathOf(place), []);

    private static string PathOf(Node node) => node.Parent == null ? node.Name : $"{PathOf(node.Parent)}/{node.Name}";

    private static IEnumerable<string> ShownIn(BuiltLevel game) => game.Player.App.Scenes.Active.Nodes.SelectMany(node => Shown(node, ""));

    private static IEnumerable<string> Shown(Node node, string outer) => node.IsShown && node.Children.Count > 0
        ? node.Children.SelectMany(child => Shown(child, $"{outer}{node.Name}/")).Prepend(outer + node.Name) : [];

    private void AddOpener(IEnumerable<string> places, string opener)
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
