namespace Engine;

/// <summary>
/// Components of which the same method is called each frame, or in each step of physics. They can be added and removed during the calls; added ones are called
/// from the next time on.
/// </summary>
internal sealed class CallList
{
    private readonly List<Component?> _components = [];
    private int _removedCount;

    public void Add(Component component) => _components.Add(component);

    public void Remove(Component component)
    {
        int i = _components.IndexOf(component);
        if (i < 0)
            return;
        _components[i] = null;
        _removedCount++;
    }

    /// <summary>Calls a method of all components that are started. Those that are added meanwhile wait until the next time.</summary>
    public void Call(App app, Action<Component> call)
    {
        int count = _components.Count;
        for (int i = 0; i < count; i++)
        {
            if (_components[i] is { IsStarted: true } component)
                app.Guard(component, call);
        }

        if (_removedCount == 0)
            return;
        _components.RemoveAll(static component => component == null);
        _removedCount = 0;
    }
}
