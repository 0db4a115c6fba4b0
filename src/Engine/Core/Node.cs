using System.Numerics;

namespace Engine;

/// <summary>An object of a scene: a name, a place, components, and objects within it. See also Node.Place.cs.</summary>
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

    /// <summary>What kind of thing it is, for the rules of a game that go by kinds; or "".</summary>
    public string Tag { get; set; } = "";

    /// <summary>Physics queries choose by it.</summary>
    public int Layer { get; set; }

    public Scene? Scene { get; internal set; }
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>The same lists for what runs each frame: going through an interface costs garbage.</summary>
    internal List<Node> ChildList => _children;
    internal List<Component> ComponentList => _components;
    public bool IsDestroyed { get; internal set; }

    /// <summary>To be destroyed at the end of the frame.</summary>
    internal bool IsBeingDestroyed { get; set; }

    /// <summary>Its own switch. It is shown when everything it lies in is switched on too.</summary>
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

    /// <summary>The opposite of <see cref="IsOn"/>, as scene files have it.</summary>
    public bool IsHidden
    {
        get => !IsOn;
        set => IsOn = !value;
    }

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

    /// <summary>Added to the order of what it lies in. Higher is drawn later and touched first.</summary>
    public int Order { get; set; }

    /// <summary>Its place among its siblings.</summary>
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

    /// <summary>The first in this object or within it, hidden ones included.</summary>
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

    /// <summary>All in this object and within it, hidden ones included.</summary>
    public IEnumerable<T> FindAll<T>() where T : class =>
        _components.OfType<T>().Concat(_children.SelectMany(child => child.FindAll<T>()));

    /// <summary>The nearest in this object or in what it lies in.</summary>
    public T? FindAbove<T>() where T : class
    {
        for (Node? at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }

        return null;
    }

    /// <summary>An object within it, by name or by path: <c>Door/Handle</c>.</summary>
    public Node? Child(string path)
    {
        int slash = path.IndexOf('/');
        string name = slash < 0 ? path : path[..slash];
        Node? child = _children.Find(child => child.Name == name && !child.IsDestroyed);
        return slash < 0 ? child : child?.Child(path[(slash + 1)..]);
    }

    /// <summary>It is the other object, or lies somewhere in it.</summary>
    public bool IsWithin(Node outer)
    {
        for (Node? at = this; at != null; at = at.Parent)
        {
            if (at == outer)
                return true;
        }

        return false;
    }

    /// <summary>The first object within it of that name, at any depth.</summary>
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

    /// <summary>In an open scene the component is created and enabled before this returns.</summary>
    public T Add<T>(T component) where T : Component
    {
        component.Node = this;
        _components.Add(component);
        Scene?.Life.Refresh(this, isNew: true);
        return component;
    }

    public Node AddChild(string name) => Add(new Node(name));

    /// <summary>In an open scene everything in it is created and enabled before this returns.</summary>
    public Node Add(Node child)
    {
        child.SetParent(this, false);
        return child;
    }

    /// <summary>Moves it into another object, where it keeps its place in the world or its place within its parent.</summary>
    public void SetParent(Node? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent && parent != null)
            return;
        for (Node? at = parent; at != null; at = at.Parent)
        {
            if (at == this)
                throw new InvalidOperationException($"{Name} can't lie in itself");
        }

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

    /// <summary>It is gone at the end of the frame.</summary>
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

    internal void Forget(Component component) => _components.Remove(component);

    internal void Forget(Node child) => _children.Remove(child);
}
