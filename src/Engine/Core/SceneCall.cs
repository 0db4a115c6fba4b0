using Engine.SceneFiles;

namespace Engine;

/// <summary>A call that a scene's author has written: whom, which method, and perhaps one constant.</summary>
public sealed class SceneCall
{
    private readonly SceneMethod _method;
    private readonly object? _constant;
    private readonly CallValue _gives;

    internal SceneCall(object target, SceneMethod method, CallValue gives, object? constant = null) =>
        (Target, _method, _gives, _constant) = (target, method, gives, constant);

    /// <summary>An object or a component.</summary>
    public object Target { get; }

    /// <param name="value">What the event tells; a call that has a constant of its own doesn't hand it on.</param>
    public void Invoke(object? value = null)
    {
        if (Target is Component { IsDestroyed: true } or Node { IsDestroyed: true })
            return;
        _method.Call(Target, _gives != CallValue.None, _gives == CallValue.Constant ? _constant : value);
    }

    /// <summary>The same call for a copy of its target.</summary>
    internal SceneCall With(Func<object?, object?> copyOf) => new(copyOf(Target)!, _method, _gives, copyOf(_constant));
}

internal enum CallValue
{
    None,
    Constant,

    /// <summary>The event's own.</summary>
    Event,
}
