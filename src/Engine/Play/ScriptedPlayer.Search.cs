// Finds objects by their names or paths, and the points at which they can be touched.
using System.Numerics;
using Engine.SceneFiles;

namespace Engine;

public sealed partial class ScriptedPlayer
{
    private const float UncoverSeconds = 3;

    /// <summary>
    /// A point at which a touch reaches the object, although others may cover parts of it; null if none was found. It is in units from the middle of the
    /// screen, as <see cref="Tap(Vector2)"/> takes it.
    /// </summary>
    public Vector2? TouchPoint(Node node) => App.Pointer.PointOn(node);

    /// <summary>The first object of this name or path, shown or hidden; null if there is none.</summary>
    public Node? Find(string name) => FindAll(name).FirstOrDefault();

    /// <summary>The first object of this name or path that can be touched now; null if there is none.</summary>
    public Node? FindTouchable(string name)
    {
        string[] path = name.Split('/');
        List<Node> shown = FindAll(node => Fits(node, path), areShown: true);
        if (shown.Count > 0)
            App.RefreshDisplay();
        return shown.Find(node => TouchPoint(node) != null);
    }

    /// <summary>All shown objects that handle a press, click or drag, including those that are covered by others.</summary>
    public IEnumerable<Node> Touchable()
    {
        App.RefreshDisplay();
        return App.Scenes.Open.Where(scene => !scene.IsAsleep).SelectMany(scene => scene.FindAll<Component>())
            .Where(Pointer.HandlesTouch).Select(part => part.Node).Distinct();
    }

    /// <summary>
    /// A point on the screen, in units from its middle, at which a touch reaches the object of this name or path. If covered, its position. Throws if none is
    /// shown.
    /// </summary>
    public Vector2 PointOf(string name)
    {
        App.RefreshDisplay();
        Node node = FindAll(name).FirstOrDefault(node => node.IsShown) ?? throw new InvalidOperationException($"no {name} to be seen");
        return TouchPoint(node) ?? node.ToScreen(node.WorldPosition);
    }

    /// <summary>
    /// Returns a point of an object, as <see cref="PointOf"/> does. If the object can be touched, but something covers it, first waits for up to three seconds:
    /// a close-up may be about to close.
    /// </summary>
    public Vector2 UncoveredPointOf(string name)
    {
        Vector2 point = PointOf(name);
        if (!FindAll(name).First(node => node.IsShown).FindAll<Area>().Any(area => area is { IsActive: true, Touch: true }))
            return point;
        double end = App.Time.RealNow + UncoverSeconds;
        while (FindTouchable(name) == null && App.Time.RealNow < end && !App.HasQuit)
            Frame();
        return PointOf(name);
    }

    /// <summary>All objects of a name or path, hidden ones included.</summary>
    public IEnumerable<Node> FindAll(string name)
    {
        string[] path = name.Split('/');
        return FindAll(node => Fits(node, path));
    }

    /// <summary>Why an object can't be touched now, for messages: there is none, another one covers it, or it is hidden.</summary>
    private string WhyNot(string name)
    {
        Node[] all = [.. FindAll(name)];
        if (all.Length == 0)
            return $"there is none{Spelling.Hint(name.Split('/')[^1], FindAll(static _ => true).Select(node => node.Name))}";
        if (Array.Find(all, node => node.IsShown) is { } shown)
            return $"{App.Pointer.At(PlaceOf(shown))} lies over it";
        return App.Pointer.HandlerAt(PlaceOf(all[0])) is { } other ? $"it is hidden, and {other} waits in its place" : "it is hidden";

        static Vector2 PlaceOf(Node node) => node.ToScreen(node.WorldPosition);
    }

    /// <summary>All objects for which a condition is true: those of the topmost scene first, each before those in it.</summary>
    /// <param name="areShown">Whether to leave out hidden objects. In a level, most are hidden, so this is faster.</param>
    private List<Node> FindAll(Func<Node, bool> isWanted, bool areShown = false)
    {
        List<Node> found = [];
        for (int i = App.Scenes.OpenList.Count - 1; i >= 0; i--)
            Search(App.Scenes.OpenList[i].Roots);
        return found;

        void Search(List<Node> nodes)
        {
            foreach (Node node in nodes)
            {
                if (areShown && !node.IsShown)
                    continue;
                if (isWanted(node))
                    found.Add(node);
                Search(node.ChildList);
            }
        }
    }

    private static bool Fits(Node? node, ReadOnlySpan<string> path)
    {
        if (node?.Name != path[^1])
            return false;
        for (path = path[..^1]; path.Length > 0 && node != null; node = node.Parent)
        {
            if (node.Parent?.Name == path[^1])
                path = path[..^1];
        }

        return path.Length == 0;
    }
}
