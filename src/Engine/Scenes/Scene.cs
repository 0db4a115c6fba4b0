using System.Numerics;

namespace Engine;

/// <summary>A tree of objects that is loaded and unloaded as a whole.</summary>
public sealed class Scene(string name, App app)
{
    public string Name { get; } = name;
    public App App { get; } = app;

    /// <summary>Whether the scene's objects are in the game. False while it is still being built, and after it was closed.</summary>
    public bool IsOpen { get; internal set; }

    /// <summary>The point of the scene that is seen in the middle of the screen, in units.</summary>
    public Vector2 ViewCentre { get; set; }

    /// <summary>How much the view is enlarged: 1 is normal.</summary>
    public float ViewZoom { get; set; } = 1;

    /// <summary>Hides and disables all objects of the scene while another one takes its place. They keep their own <see cref="Node.IsHidden"/>.</summary>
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

    internal bool IsUnloading { get; set; }
    internal List<Node> Roots { get; } = [];
    internal Life Life => App.Life;

    public IReadOnlyList<Node> Nodes => Roots;

    public Node Add(string name) => Add(new Node(name));

    /// <summary>Moves an object into the scene, as one of its roots.</summary>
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
