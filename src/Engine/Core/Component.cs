using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// What an object of a scene can do. Its life: <see cref="Created"/> → <see cref="Enabled"/> → <see cref="Started"/> →
/// each frame → <see cref="Disabled"/> → <see cref="Destroyed"/>.
/// All components of a scene are created, then all enabled, before any is started.
/// One whose object is hidden when the scene loads is created when it is first shown; its fields are set and its methods may be called before.
/// </summary>
public abstract class Component
{
    private bool _isOn = true;
    private CancellationTokenSource? _life;

    /// <summary>The object it belongs to.</summary>
    public Node Node { get; internal set; } = null!;

    /// <summary>Its own switch; it is at work when its object is shown as well.</summary>
    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            Node?.Scene?.Life.Refresh(Node);
        }
    }

    /// <summary>Switched on, and its object shown.</summary>
    public bool IsActive => _isOn && !IsDestroyed && Node.IsShown;

    /// <summary>Destroyed. Ask through <see cref="Existence.Alive"/>.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Cancelled when the component is destroyed. Hand it to everything that is awaited.</summary>
    public CancellationToken Token
    {
        get
        {
            if (_life == null)
            {
                _life = new CancellationTokenSource();
                if (IsDestroyed)
                    _life.Cancel();
            }

            return _life.Token;
        }
    }

    protected App App => Node.App;
    protected Time Time => App.Time;
    protected Scenes Scenes => App.Scenes;

    internal LifeStage Stage { get; set; }
    internal bool IsStarted { get; set; }
    internal bool IsBeingDestroyed { get; set; }
    internal int RoutineCount { get; set; }

    /// <summary>Once, before all else. Other objects of the scene exist, though perhaps not created yet.</summary>
    protected internal virtual void Created() { }

    /// <summary>Each time that it is shown or switched on.</summary>
    protected internal virtual void Enabled() { }

    /// <summary>Once, before its first frame, when the whole scene is created and enabled.</summary>
    protected internal virtual void Started() { }

    protected internal virtual void EachFrame() { }

    /// <summary>After every component had its <see cref="EachFrame"/>.</summary>
    protected internal virtual void EachFrameLate() { }

    /// <summary>At the fixed pace of physics: <see cref="Time.Step"/>.</summary>
    protected internal virtual void EachStep() { }

    protected internal virtual void Disabled() { }

    protected internal virtual void Destroyed() { }

    /// <summary>The window gained or lost the keyboard.</summary>
    protected internal virtual void FocusChanged(bool hasFocus) { }

    /// <summary>The window was minimised or came back.</summary>
    protected internal virtual void PauseChanged(bool isPaused) { }

    /// <summary>The game is about to end.</summary>
    protected internal virtual void Quitting() { }

    /// <summary>Runs a routine. Its first step is done at once. It ends when this object is hidden.</summary>
    public Routine Run(IEnumerator<Wait?> steps) => App.Routines.Start(this, steps);

    /// <summary>Stops all routines of this component; one that calls it still finishes its present step.</summary>
    public void StopRoutines() => App.Routines.StopAll(this);

    /// <summary>Calls after some game time, also while hidden. Ends with the component.</summary>
    public void Later(float seconds, Action call) => App.Calls.Add(this, seconds, 0, call);

    /// <summary>Calls again and again, also while hidden.</summary>
    public void Every(float first, float interval, Action call) => App.Calls.Add(this, first, interval, call);

    /// <summary>Takes back what <see cref="Later"/> and <see cref="Every"/> promised.</summary>
    public void CancelCalls(Action? call = null) => App.Calls.Cancel(this, call);

    public void Destroy() => Node.Scene?.Life.Destroy(this);

    /// <summary>Keeps the object when scenes change. Where there is one of its kind already, it goes instead.</summary>
    /// <returns>Whether it stays.</returns>
    protected bool KeepAsSingleton(Component? other)
    {
        if (other.Exists())
        {
            Node.Destroy();
            return false;
        }

        Scenes.Keep(Node);
        return true;
    }

    internal void EndLife()
    {
        IsDestroyed = true;
        _life?.Cancel();
    }
}

internal enum LifeStage
{
    New,
    Created,
    Enabled,
}

public static class Existence
{
    /// <summary>The component, or null when it is destroyed. Late replies and kept references ask this before they act.</summary>
    public static T? Alive<T>(this T? component) where T : Component => component is { IsDestroyed: false } ? component : null;

    public static Node? Alive(this Node? node) => node is { IsDestroyed: false } ? node : null;

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { IsDestroyed: false };
}

/// <summary>Which components of a scene are created and enabled first; 0 when it is not said.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CreationOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
