using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Gives an object of a scene its looks or behaviour. The order of calls: <see cref="Created"/> → <see cref="Enabled"/> → <see cref="Started"/> → each frame →
/// <see cref="Disabled"/> → <see cref="Destroyed"/>. In a new scene, each of the first three is called on all components before the next one is. If an object
/// is hidden when the scene loads, <see cref="Created"/> is called only when it is first shown. Before that, its components' fields are set already, and other
/// code may call their methods.
/// </summary>
public abstract class Component
{
    private bool _isOn = true;
    private CancellationTokenSource? _life;

    /// <summary>The object that this component belongs to.</summary>
    public Node Node { get; internal set; } = null!;

    /// <summary>The component's own switch. The component works while this is on and its object is shown, which <see cref="IsActive"/> tells.</summary>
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

    /// <summary>Whether the component is switched on and its object is shown, with everything that the object lies in.</summary>
    public bool IsActive => _isOn && !IsDestroyed && Node.IsShown;

    /// <summary>Whether the component was destroyed. For a reference that may also be null, call <see cref="Existence.Exists(Component)"/> instead.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>Cancelled when the component is destroyed. Pass it to every call that is awaited.</summary>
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

    /// <summary>
    /// Called once, before the methods below: when the scene opens or the component is added, or if the object is hidden then, when it is first shown. The
    /// scene's other components exist, but <c>Created</c> may not have been called on them yet.
    /// </summary>
    protected internal virtual void Created() { }

    /// <summary>Called each time the component becomes active: it is switched on, and its object is shown.</summary>
    protected internal virtual void Enabled() { }

    /// <summary>
    /// Called once, before the component's first frame. By then, all other components of its scene are enabled that aren't hidden or switched off.
    /// </summary>
    protected internal virtual void Started() { }

    protected internal virtual void EachFrame() { }

    /// <summary>Called each frame before it is drawn, after <see cref="EachFrame"/> of all components, and after routines and tweens.</summary>
    protected internal virtual void EachFrameLate() { }

    /// <summary>Called before each step of physics. Steps have a fixed length, <see cref="Time.Step"/>, so a frame may have none or several.</summary>
    protected internal virtual void EachStep() { }

    protected internal virtual void Disabled() { }

    protected internal virtual void Destroyed() { }

    /// <summary>Called when the window gains or loses the keyboard focus.</summary>
    protected internal virtual void FocusChanged(bool hasFocus) { }

    /// <summary>Called when the window is minimised or restored. In between, frames go on, but no time passes in them.</summary>
    protected internal virtual void PauseChanged(bool isPaused) { }

    /// <summary>Called when the game closes, while all objects still exist.</summary>
    protected internal virtual void Quitting() { }

    /// <summary>
    /// Starts a routine and runs it at once up to its first <c>yield return</c>. It stops when the object is hidden or the component destroyed, and goes on if
    /// the component is only switched off. If the object is hidden now, the routine doesn't start, and is returned as one that has ended.
    /// </summary>
    public Routine Run(IEnumerator<Wait?> steps) => App.Routines.Start(this, steps);

    /// <summary>Stops all routines of this component. A routine that calls this itself still runs up to its next <c>yield return</c>.</summary>
    public void StopRoutines() => App.Routines.StopAll(this);

    /// <summary>Calls an action once after some seconds of game time, even if the object is hidden then, but not if the component is destroyed.</summary>
    public void Later(float seconds, Action call) => App.Calls.Add(this, seconds, 0, call);

    /// <summary>
    /// Like <see cref="Later"/>, but goes on calling until <see cref="CancelCalls"/>: after <paramref name="first"/> seconds, then every
    /// <paramref name="interval"/> seconds. With an interval of 0, it calls only once.
    /// </summary>
    public void Every(float first, float interval, Action call) => App.Calls.Add(this, first, interval, call);

    /// <summary>Cancels planned calls of <see cref="Later"/> and <see cref="Every"/>: those of this action, or all if it is null.</summary>
    public void CancelCalls(Action? call = null) => App.Calls.Cancel(this, call);

    /// <summary>Destroys the component, but not its object, at the end of the frame.</summary>
    public void Destroy() => Node.Scene?.Life.Destroy(this);

    /// <summary>Keeps this object when scenes change. But if another instance was kept before and still exists, this object is destroyed instead.</summary>
    /// <param name="other">The instance that was kept before, which the caller must have remembered; or null.</param>
    /// <returns>Whether this object stays.</returns>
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

/// <summary>Tells whether objects and components still exist. References to destroyed ones aren't null.</summary>
public static class Existence
{
    /// <summary>The component, or null if it is destroyed. Use it for references that were kept for a while, such as across an <c>await</c>.</summary>
    public static T? Alive<T>(this T? component) where T : Component => component is { IsDestroyed: false } ? component : null;

    public static Node? Alive(this Node? node) => node is { IsDestroyed: false } ? node : null;

    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    public static bool Exists([NotNullWhen(true)] this Node? node) => node is { IsDestroyed: false };
}

/// <summary>Components with a lower order are created and enabled before the others of their scene. Without this attribute it is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CreationOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
