using System.Numerics;

namespace Engine;

/// <summary>A tree of objects that is loaded and unloaded as a whole.</summary>
public sealed class Scene(string name, App app)
{
    public string Name { get; } = name;
    public App App { get; } = app;

    /// <summary>Whether the scene's objects take part in the game. False while the scene is still being built, and after it was closed.</summary>
    public bool IsOpen { get; internal set; }

    /// <summary>
    /// The point of the scene that is seen in the middle of the screen, in units. A <see cref="Camera"/> sets this and the zoom in each frame.
    /// </summary>
    public Vector2 ViewCentre { get; set; }

    /// <summary>How much the view is enlarged: 1 is normal.</summary>
    public float ViewZoom { get; set; } = 1;

    /// <summary>
    /// Hides and disables all objects of the scene, while another scene that was loaded on top of it takes its place. The objects keep their own
    /// <see cref="Node.IsHidden"/>. The game sets this.
    /// </summary>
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

    /// <summary>Whether the scene closes at the beginning of the next frame.</summary>
    internal bool IsUnloading { get; set; }
    internal List<Node> Roots { get; } = [];
    internal Life Life => App.Life;

    public IReadOnlyList<Node> Nodes => Roots;

    public Node Add(string name) => Add(new Node(name));

    /// <summary>
    /// Moves an object into the scene, as one of its roots. The numbers of its <see cref="Node.Position"/> stay, so an object that had a parent may jump.
    /// </summary>
    public Node Add(Node node)
    {
        if (node.Parent == null)
            node.Scene?.Roots.Remove(node);
        node.MoveTo(this);
        node.SetParent(null, false);
        return node;
    }

    /// <summary>The first object of this name at any depth, or the one at a path from a root, such as <c>Hall/Door</c>. Null if there is none.</summary>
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
