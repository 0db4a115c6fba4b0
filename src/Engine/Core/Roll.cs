namespace Engine;

/// <summary>Those who are called each frame. They may join and leave while it is called.</summary>
internal sealed class Roll
{
    private readonly List<Component?> _members = [];
    private int _gaps;

    public void Add(Component component) => _members.Add(component);

    public void Remove(Component component)
    {
        int i = _members.IndexOf(component);
        if (i < 0)
            return;
        _members[i] = null;
        _gaps++;
    }

    /// <summary>Calls all who were there when it began.</summary>
    public void Call(App app, Action<Component> call)
    {
        int count = _members.Count;
        for (int i = 0; i < count; i++)
        {
            if (_members[i] is { IsStarted: true } component)
                app.Guard(component, call);
        }

        if (_gaps == 0)
            return;
        _members.RemoveAll(static member => member == null);
        _gaps = 0;
    }
}
