namespace Engine;

/// <summary>Leads components through their life: created, enabled, started, each frame, disabled, destroyed.</summary>
internal sealed class Life(App app)
{
    private readonly List<Component> _waitingForStart = [];
    private readonly List<Node> _doomedNodes = [];
    private readonly List<Component> _doomedComponents = [];
    private readonly Stack<List<Component>> _spareLists = new();
    private bool _isOpeningScene;

    public Roll Frames { get; } = new();
    public Roll LateFrames { get; } = new();
    public Roll Steps { get; } = new();

    /// <summary>Creates everything in a scene that is shown, then enables it.</summary>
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

        ForAll(scene.Roots, Create); // What was shown only by the others' creation.
        ForAll(scene.Roots, Enable);
    }

    /// <summary>Brings all in a node to the state that its switches ask for.</summary>
    /// <param name="isNew">Added or copied just now: created and enabled even while its scene is still opening.</param>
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

        GiveBack(components);
    }

    /// <summary>Before a frame: what is new and at work is started.</summary>
    public void StartNew()
    {
        // By index: starting one may bring others.
        for (int i = 0; i < _waitingForStart.Count; i++)
        {
            Component component = _waitingForStart[i];
            if (component.IsStarted || component.IsBeingDestroyed || component.Node.IsBeingDestroyed || component.Stage != LifeStage.Enabled)
                continue;
            component.IsStarted = true;
            app.Guard(component, static c => c.Started());
        }

        _waitingForStart.Clear();
    }

    public void Destroy(Node node)
    {
        if (node.IsBeingDestroyed)
            return;
        node.IsBeingDestroyed = true;
        _doomedNodes.Add(node);
    }

    public void Destroy(Component component)
    {
        if (component.IsBeingDestroyed)
            return;
        component.IsBeingDestroyed = true;
        _doomedComponents.Add(component);
    }

    /// <summary>The end of the frame: what was destroyed goes.</summary>
    public void Sweep()
    {
        for (int i = 0; i < _doomedComponents.Count; i++)
        {
            Component component = _doomedComponents[i];
            DestroyNow(component);
            component.Node.Forget(component);
        }

        _doomedComponents.Clear();
        for (int i = 0; i < _doomedNodes.Count; i++)
            DestroyNow(_doomedNodes[i]);
        _doomedNodes.Clear();
    }

    public void DestroyNow(Node node)
    {
        if (node.IsDestroyed)
            return;
        List<Component> components = Collect(node);
        foreach (Component component in components)
            Disable(component);
        foreach (Component component in components)
            DestroyNow(component);
        GiveBack(components);
        MarkGone(node);
        if (node.Parent != null)
            node.Parent.Forget(node);
        else
            node.Scene?.Roots.Remove(node);
    }

    private static void MarkGone(Node node)
    {
        node.IsDestroyed = true;
        foreach (Node child in node.ChildList)
            MarkGone(child);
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

    /// <summary>It goes at the end of this frame, or has gone.</summary>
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
        GiveBack(components);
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

    /// <summary>Insertion sort keeps the scene's order among equals, and nearly all are equal.</summary>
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

    private void GiveBack(List<Component> list)
    {
        list.Clear();
        _spareLists.Push(list);
    }
}
