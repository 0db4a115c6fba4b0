using System.Numerics;

namespace Engine;

/// <summary>A tree of objects that comes and goes as a whole.</summary>
public sealed class Scene(string name, App app)
{
    public string Name { get; } = name;
    public App App { get; } = app;

    /// <summary>False while it is being built, and after it was left.</summary>
    public bool IsOpen { get; internal set; }

    /// <summary>What the camera looks at, and how much closer than usual.</summary>
    public Vector2 ViewCentre { get; set; }

    public float ViewZoom { get; set; } = 1;

    /// <summary>Hides all of it, for as long as another scene takes its place; every object keeps its own switch.</summary>
    public bool IsAsleep
    {
        get;
        set
        {
            field = value;
            foreach (Node root in Roots.ToList())
                Life.Refresh(root);
        }
    }

    internal bool IsLeaving { get; set; }
    internal List<Node> Roots { get; } = [];
    internal Life Life => App.Life;

    public IReadOnlyList<Node> Nodes => Roots;

    public Node Add(string name) => Add(new Node(name));

    /// <summary>Puts an object into the scene, beside its other roots.</summary>
    public Node Add(Node node)
    {
        node.MoveTo(this);
        node.SetParent(null, false);
        return node;
    }

    public Node? Find(string path)
    {
        int slash = path.IndexOf('/');
        string first = slash < 0 ? path : path[..slash];
        Node? root = Roots.Find(node => node.Name == first);
        return slash < 0 ? root ?? Roots.Select(node => node.FindNode(path)).FirstOrDefault(found => found != null)
            : root?.Child(path[(slash + 1)..]);
    }

    public T? Find<T>() where T : class => Roots.Select(node => node.Find<T>()).FirstOrDefault(found => found != null);

    public IEnumerable<T> FindAll<T>() where T : class => Roots.SelectMany(node => node.FindAll<T>());
}
