namespace Engine;

/// <summary>Creates, enables, starts, disables and destroys components, in the order that <see cref="Component"/> describes.</summary>
internal sealed class Life(App app)
{
    private readonly List<Component> _waitingForStart = [];
    private readonly List<Node> _nodesToDestroy = [];
    private readonly List<Component> _componentsToDestroy = [];
    private readonly Stack<List<Component>> _spareLists = new();
    private bool _isOpeningScene;

    public CallList Frames { get; } = new();
    public CallList LateFrames { get; } = new();
    public CallList Steps { get; } = new();

    /// <summary>Opens a scene: creates all components whose objects are shown, then enables them.</summary>
    public void Open(Scene scene)
    {
        scene.IsOpen = true;
        _isOpeningScene = true;
        try
        {
            ForAll(scene.Roots, Create);
        }
        finally
        {
            _isOpeningScene = false;
        }

        ForAll(scene.Roots, Create); // Objects that were shown by components while these were created.
        ForAll(scene.Roots, Enable);
    }

    /// <summary>
    /// Creates and enables a component that was added just now. The object's other components may not be ready: one of them may have added it when it was
    /// created itself.
    /// </summary>
    public void Add(Component component)
    {
        if (component.Node.Scene is not { IsOpen: true })
            return;
        Create(component);
        Enable(component);
    }

    /// <summary>
    /// Calls Created, Enabled or Disabled on the components of an object and of all objects in it, depending on whether they are shown and switched on now.
    /// Must be called whenever that may have changed.
    /// </summary>
    /// <param name="isNew">Whether something was added or copied just now. It is enabled even while its scene is still opening.</param>
    public void Refresh(Node node, bool isNew = false)
    {
        if (node.Scene is not { IsOpen: true })
            return;

        List<Component> components = Collect(node);
        foreach (Component component in components)
        {
            if (!component.IsActive)
                Disable(component);
        }

        foreach (Component component in components)
            Create(component);
        if (!_isOpeningScene || isNew)
        {
            foreach (Component component in components)
                Enable(component);
        }

        ReturnList(components);
    }

    /// <summary>Calls <see cref="Component.Started"/> on all enabled components on which it wasn't called yet, unless they are being destroyed.</summary>
    public void StartNew()
    {
        // By index, because a component that starts may add others.
        for (int i = 0; i < _waitingForStart.Count; i++)
        {
            Component component = _waitingForStart[i];
            if (component.IsStarted || IsBeingDestroyed(component) || component.Stage != LifeStage.Enabled)
                continue;
            component.IsStarted = true;
            app.Guard(component, static c => c.Started());
        }

        _waitingForStart.Clear();
    }

    /// <summary>Marks an object to be destroyed at the end of the frame.</summary>
    public void Destroy(Node node)
    {
        if (node.IsBeingDestroyed)
            return;
        node.IsBeingDestroyed = true;
        _nodesToDestroy.Add(node);
    }

    public void Destroy(Component component)
    {
        if (component.IsBeingDestroyed)
            return;
        component.IsBeingDestroyed = true;
        _componentsToDestroy.Add(component);
    }

    /// <summary>Destroys all marked objects and components. Called at the end of each frame.</summary>
    public void DestroyPending()
    {
        for (int i = 0; i < _componentsToDestroy.Count; i++)
        {
            Component component = _componentsToDestroy[i];
            DestroyNow(component);
            component.Node.Remove(component);
        }

        _componentsToDestroy.Clear();
        for (int i = 0; i < _nodesToDestroy.Count; i++)
            DestroyNow(_nodesToDestroy[i]);
        _nodesToDestroy.Clear();
    }

    /// <summary>Destroys an object with all in it at once.</summary>
    public void DestroyNow(Node node)
    {
        if (node.IsDestroyed)
            return;
        List<Component> components = Collect(node);
        foreach (Component component in components)
            Disable(component);
        foreach (Component component in components)
            DestroyNow(component);
        ReturnList(components);
        MarkDestroyed(node);
        if (node.Parent != null)
            node.Parent.Remove(node);
        else
            node.Scene?.Roots.Remove(node);
    }

    private static void MarkDestroyed(Node node)
    {
        node.IsDestroyed = true;
        foreach (Node child in node.ChildList)
            MarkDestroyed(child);
    }

    private void DestroyNow(Component component)
    {
        if (component.IsDestroyed)
            return;
        Disable(component);
        if (component.Stage != LifeStage.New)
            app.Guard(component, static c => c.Destroyed());
        component.EndLife();
        app.Routines.StopAll(component);
        app.Calls.Cancel(component, null);
        app.Tweens.StopAll(component);
    }

    private void Create(Component component)
    {
        if (component.Stage != LifeStage.New || !component.Node.IsShown || IsBeingDestroyed(component))
            return;
        component.Stage = LifeStage.Created;
        app.Guard(component, static c => c.Created());
    }

    private void Enable(Component component)
    {
        if (component.Stage != LifeStage.Created || !component.IsActive || IsBeingDestroyed(component))
            return;
        component.Stage = LifeStage.Enabled;
        ComponentKind kind = ComponentKind.Of(component);
        if (kind.HasFrame)
            Frames.Add(component);
        if (kind.HasLateFrame)
            LateFrames.Add(component);
        if (kind.HasStep)
            Steps.Add(component);
        app.Guard(component, static c => c.Enabled());
        if (!component.IsStarted)
            _waitingForStart.Add(component);
    }

    private void Disable(Component component)
    {
        if (component.RoutineCount > 0 && !component.Node.IsShown)
            app.Routines.StopAll(component);
        if (component.Stage != LifeStage.Enabled)
            return;
        component.Stage = LifeStage.Created;
        Frames.Remove(component);
        LateFrames.Remove(component);
        Steps.Remove(component);
        app.Guard(component, static c => c.Disabled());
    }

    /// <summary>Whether the component is destroyed, or will be at the end of this frame, be it alone or with an object that holds it.</summary>
    internal static bool IsBeingDestroyed(Component component)
    {
        if (component.IsBeingDestroyed || component.IsDestroyed)
            return true;
        for (Node? at = component.Node; at != null; at = at.Parent)
        {
            if (at.IsBeingDestroyed)
                return true;
        }

        return false;
    }

    private void ForAll(List<Node> roots, Action<Component> act)
    {
        List<Component> components = TakeList();
        foreach (Node root in roots)
            Collect(root, components);
        Sort(components);
        foreach (Component component in components)
            act(component);
        ReturnList(components);
    }

    private List<Component> Collect(Node node)
    {
        List<Component> components = TakeList();
        Collect(node, components);
        Sort(components);
        return components;
    }

    private static void Collect(Node node, List<Component> into)
    {
        foreach (Component component in node.ComponentList)
            into.Add(component);
        foreach (Node child in node.ChildList)
            Collect(child, into);
    }

    /// <summary>
    /// Sorts by <see cref="CreationOrderAttribute"/>, which is 0 for nearly all components. So an insertion sort is fast, and it keeps the scene's order among
    /// equals.
    /// </summary>
    private static void Sort(List<Component> components)
    {
        for (int i = 1; i < components.Count; i++)
        {
            Component moving = components[i];
            int order = ComponentKind.Of(moving).Order;
            int to = i;
            for (; to > 0 && ComponentKind.Of(components[to - 1]).Order > order; to--)
                components[to] = components[to - 1];
            components[to] = moving;
        }
    }

    private List<Component> TakeList() => _spareLists.Count > 0 ? _spareLists.Pop() : [];

    private void ReturnList(List<Component> list)
    {
        list.Clear();
        _spareLists.Push(list);
    }
}
