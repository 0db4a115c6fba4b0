namespace Engine;

/// <summary>
/// An event without a value, such as a click. Scene files bind calls to it, and code adds listeners. Listeners can be added and removed while they are called;
/// that counts from the next time on. Those that belong to a destroyed object or component are skipped, but not lambdas that use local variables of the method
/// around them.
/// </summary>
public sealed class SceneEvent : SceneEvent<Nothing>
{
    public void Add(Action listener) => Add(listener, _ => listener());

    public void Remove(Action listener) => Remove((Delegate)listener);

    public void Raise() => Raise(default);

    public void RaiseAuthored() => RaiseAuthored(default);
}

/// <summary>Stands for the value of an event that has none.</summary>
public readonly record struct Nothing;

/// <summary>An event with a value, such as the position of a slider. See also <see cref="SceneEvent"/>.</summary>
public class SceneEvent<T> : ISceneEvent
{
    private Listener[] _authored = [];
    private Listener[] _added = [];

    public bool HasListeners => _authored.Length + _added.Length > 0;

    /// <summary>Whether the scene file has bound a call to this event.</summary>
    public bool IsAuthored => _authored.Length > 0;

    Type ISceneEvent.ValueType => typeof(T);

    public void Add(Action<T> listener) => Add(listener, listener);

    public void Remove(Action<T> listener) => Remove((Delegate)listener);

    /// <summary>Removes all listeners that code has added. Calls that the scene file has bound stay.</summary>
    public void RemoveAll() => _added = [];

    public void Raise(T value)
    {
        // Adding and removing replaces the arrays, so these two stay as they are during the calls.
        Listener[] authored = _authored, added = _added;
        Call(authored, value);
        Call(added, value);
    }

    /// <summary>
    /// Makes only the calls that the scene file has bound, and calls no listeners from code. Used when a saved game is restored, to repeat what the event has
    /// changed in the scene.
    /// </summary>
    public void RaiseAuthored(T value) => Call(_authored, value);

    IReadOnlyList<SceneCall> ISceneEvent.Authored => [.. _authored.Select(listener => (SceneCall)listener.Key)];

    void ISceneEvent.AddAuthored(SceneCall call) => _authored = [.. _authored, new Listener(call.Target, call, value => call.Invoke(value))];

    protected void Add(Delegate key, Action<T> call) => _added = [.. _added, new Listener(key.Target, key, call)];

    protected void Remove(Delegate key)
    {
        int last = Array.FindLastIndex(_added, listener => key.Equals(listener.Key));
        if (last >= 0)
            _added = [.. _added[..last], .. _added[(last + 1)..]];
    }

    private static void Call(Listener[] listeners, T value)
    {
        foreach (Listener listener in listeners)
        {
            if (listener.Owner is Component { IsDestroyed: true } or Node { IsDestroyed: true })
                continue;
            listener.Call(value);
        }
    }

    private readonly record struct Listener(object? Owner, object Key, Action<T> Call);
}

/// <summary>Lets scene files bind calls to an event, whatever the type of its value.</summary>
public interface ISceneEvent
{
    /// <summary>Type of the event's value; <see cref="Nothing"/> if it has none.</summary>
    Type ValueType { get; }

    /// <summary>The calls that the scene file has bound to this event.</summary>
    IReadOnlyList<SceneCall> Authored { get; }

    /// <summary>Binds a call to this event, as a scene file says.</summary>
    void AddAuthored(SceneCall call);
}
