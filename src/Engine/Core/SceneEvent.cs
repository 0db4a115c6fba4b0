namespace Engine;

/// <summary>
/// Something that happens. Its listeners come from the scene's author and from code; <see cref="SceneEvent{T}.RemoveAll"/> drops the latter only.
/// Listeners may add and remove themselves while they are called, and those whose component is gone are passed over.
/// </summary>
public sealed class SceneEvent : SceneEvent<Nothing>
{
    public void Add(Action listener) => Add(listener, _ => listener());

    public void Remove(Action listener) => Remove((Delegate)listener);

    public void Raise() => Raise(default);

    public void RaiseAuthored() => RaiseAuthored(default);
}

/// <summary>The value of an event that has none.</summary>
public readonly record struct Nothing;

/// <summary>Something that happens, with a value, such as a slider's.</summary>
public class SceneEvent<T> : ISceneEvent
{
    private Listener[] _authored = [];
    private Listener[] _added = [];

    public bool HasListeners => _authored.Length + _added.Length > 0;

    /// <summary>The scene itself says what it does.</summary>
    public bool IsAuthored => _authored.Length > 0;

    Type ISceneEvent.ValueType => typeof(T);

    public void Add(Action<T> listener) => Add(listener, listener);

    public void Remove(Action<T> listener) => Remove((Delegate)listener);

    /// <summary>Drops the listeners that code has added. The author's stay.</summary>
    public void RemoveAll() => _added = [];

    public void Raise(T value)
    {
        // The arrays are replaced, never changed: these two stay as they are while they are called.
        Listener[] authored = _authored, added = _added;
        Call(authored, value);
        Call(added, value);
    }

    /// <summary>It has happened before: only what the author made of it comes again.</summary>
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

/// <summary>How a scene file binds an event.</summary>
public interface ISceneEvent
{
    /// <summary><see cref="Nothing"/> when it has no value.</summary>
    Type ValueType { get; }

    IReadOnlyList<SceneCall> Authored { get; }

    /// <summary>The call is passed over when its target is gone.</summary>
    void AddAuthored(SceneCall call);
}
