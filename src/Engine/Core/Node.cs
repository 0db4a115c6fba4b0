using System.Numerics;

namespace Engine;

/// <summary>An object of a scene: a name, a place, components, and objects within it. See also Node.Place.cs, Node.Copy.cs and Camera.cs.</summary>
public sealed partial class Node
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private bool _isOn = true;

    public Node(string name, Scene? scene = null)
    {
        Name = name;
        Scene = scene;
    }

    public string Name { get; set; }

    /// <summary>Word by which game rules tell kinds of objects apart, such as <c>Player</c>; empty for none.</summary>
    public string Tag { get; set; } = "";

    /// <summary>Layer from 0 to 31 for queries of physics, which can be limited to some layers. Drawing ignores it.</summary>
    public int Layer { get; set; }

    public Scene? Scene { get; internal set; }
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>The same as <see cref="Children"/>, for code that runs each frame: a <c>foreach</c> over an interface allocates memory.</summary>
    internal List<Node> ChildList => _children;

    /// <summary>The same as <see cref="Components"/>, for code that runs each frame: a <c>foreach</c> over an interface allocates memory.</summary>
    internal List<Component> ComponentList => _components;
    public bool IsDestroyed { get; internal set; }

    /// <summary>Whether <see cref="Destroy"/> was called on this very object, not only on a parent. It is destroyed at the end of the frame.</summary>
    internal bool IsBeingDestroyed { get; set; }

    /// <summary>
    /// The object's own switch. The object is shown only if everything that it lies in is switched on, too; <see cref="IsShown"/> tells that.
    /// </summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            Scene?.Life.Refresh(this);
        }
    }

    /// <summary>Whether the object's own switch is off: the opposite of <see cref="IsOn"/>. A scene file sets it with <c>+hidden</c>.</summary>
    public bool IsHidden
    {
        get => !IsOn;
        set => IsOn = !value;
    }

    /// <summary>
    /// Whether the object and everything that it lies in are switched on, in a scene that is open and not <see cref="Scene.IsAsleep">asleep</see>. The object
    /// may still be off the screen, covered or transparent. False once it is destroyed.
    /// </summary>
    public bool IsShown
    {
        get
        {
            if (Scene is not { IsOpen: true, IsAsleep: false } || IsDestroyed)
                return false;
            for (Node? at = this; at != null; at = at.Parent)
            {
                if (!at._isOn)
                    return false;
            }

            return true;
        }
    }

    /// <summary>
    /// Drawing order; the order of the parent is added to it. Objects with a higher order are drawn in front of others, and are touched first.
    /// </summary>
    public int Order { get; set; }

    /// <summary>
    /// The <see cref="Order"/> of this object, added to those of all objects that it lies in. Of two objects in a scene, the one with the higher sum is drawn in
    /// front.
    /// </summary>
    public int DrawingOrder => Order + (Parent?.DrawingOrder ?? 0);

    /// <summary>
    /// Position in the parent's list of children, from 0. With the same <see cref="Order"/>, later children are drawn in front of earlier ones. For an object
    /// without a parent, it is always 0.
    /// </summary>
    public int Index
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
                return;
            parent._children.Remove(this);
            parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
        }
    }

    internal App App => Scene?.App ?? throw new InvalidOperationException($"{Name} is in no scene yet");

    public void Show() => IsOn = true;

    public void Hide() => IsOn = false;

    public T? Get<T>() where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T found && !component.IsDestroyed)
                return found;
        }

        return null;
    }

    /// <summary>The first component of a type in this object or in those within it, hidden ones included.</summary>
    public T? Find<T>() where T : class
    {
        if (Get<T>() is { } own)
            return own;
        foreach (Node child in _children)
        {
            if (child.Find<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>All components of a type in this object and in those within it, hidden ones included.</summary>
    public IEnumerable<T> FindAll<T>() where T : class
    {
        List<T> found = [];
        AddAll(found);
        return found;
    }

    /// <summary>The nearest component of a type in this object, its parent, or further up.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (Node? at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>A child of this object by its name, or an object further down by its path, such as <c>Door/Handle</c>; null if there is none.</summary>
    public Node? Child(string path)
    {
        int slash = path.IndexOf('/');
        string name = slash < 0 ? path : path[..slash];
        Node? child = _children.Find(child => child.Name == name && !child.IsDestroyed);
        return slash < 0 ? child : child?.Child(path[(slash + 1)..]);
    }

    /// <summary>Whether this object is <paramref name="outer"/>, or lies in it at any depth.</summary>
    public bool IsWithin(Node outer)
    {
        for (Node? at = this; at != null; at = at.Parent)
        {
            if (at == outer)
                return true;
        }

        return false;
    }

    /// <summary>
    /// The first object of this name within this one, at any depth and in the order of the tree, hidden ones included. Null if there is none.
    /// </summary>
    public Node? FindNode(string name)
    {
        foreach (Node child in _children)
        {
            if (child.Name == name && !child.IsDestroyed)
                return child;
            if (child.FindNode(name) is { } deeper)
                return deeper;
        }

        return null;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>Adds a component. In an open scene, and if the object is shown, it is created and enabled before this returns.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.Node = this;
        _components.Add(component);
        Scene?.Life.Add(component);
        return component;
    }

    public Node AddChild(string name) => Add(new Node(name));

    /// <summary>
    /// Adds a child, or moves it here from another parent. It keeps its position, now relative to this object. In an open scene, all in it that is shown is
    /// created and enabled before this returns.
    /// </summary>
    public Node Add(Node child)
    {
        child.SetParent(this, false);
        return child;
    }

    /// <summary>Moves the object into another one; null makes it a root of its scene.</summary>
    /// <param name="keepWorldPlace">Whether the object stays where it is in the world. Otherwise it keeps its position, now relative to the new parent.</param>
    public void SetParent(Node? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent && parent != null)
            return;
        if (parent?.IsWithin(this) == true)
            throw new InvalidOperationException($"{Name} can't lie in itself");

        Matrix3x2 world = keepWorldPlace ? World : default;
        (Parent?._children ?? Scene?.Roots)?.Remove(this);
        Parent = parent;
        (parent?._children ?? Scene?.Roots)?.Add(this);
        if (parent?.Scene is { } scene)
            MoveTo(scene);
        MarkMoved();
        if (keepWorldPlace)
            World = world;
        Scene?.Life.Refresh(this, isNew: true);
    }

    /// <summary>Destroys the object with all in it at the end of the frame.</summary>
    public void Destroy() => Scene?.Life.Destroy(this);

    public override string ToString() => Parent == null ? Name : $"{Parent}/{Name}";

    internal void MoveTo(Scene scene)
    {
        if (Scene == scene)
            return;
        Scene = scene;
        foreach (Node child in _children)
            child.MoveTo(scene);
    }

    internal void Remove(Component component) => _components.Remove(component);

    internal void Remove(Node child) => _children.Remove(child);

    private void AddAll<T>(List<T> found) where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T match)
                found.Add(match);
        }

        foreach (Node child in _children)
            child.AddAll(found);
    }
}
